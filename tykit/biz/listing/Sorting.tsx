import { Relax } from '~/core/state/store';
import { SortBar } from '../goods/SortBar';
import { SortMenu } from '../goods/SortMenu';
import type { ListingStore } from './store';

export const GoodsListSortBar = Relax<ListingStore, { hasFilter?: boolean }>()(
  ['tabName', 'sortType', 'setSort', 'toggleShade'],
  ({ hasFilter, relaxProps: { tabName, sortType, setSort, toggleShade } }) => (
    <SortBar
      sortType={sortType}
      open={tabName === 'goodsSort' ? 'sort' : tabName && tabName !== 'goodsCate' ? 'filter' : undefined}
      setSort={setSort}
      onMenu={() => toggleShade('goodsSort')}
      onFilter={hasFilter ? () => toggleShade('goodsFilter') : undefined}
    />
  ),
);

export const GoodsListSortMenu = Relax<ListingStore>()(
  ['sortType', 'isShow', 'setSort', 'closeShade'],
  ({ relaxProps: { sortType, isShow, setSort, closeShade } }) => (
    <SortMenu type={sortType.type} isShow={isShow} setSort={setSort} onClose={closeShade} />
  ),
);
