import { noop, Relax } from '../../../core/state/store';
import { SortBar } from '../../../tykit/biz/goods/SortBar';
import { SortMenu } from '../../../tykit/biz/goods/SortMenu';
import type { GoodsListStore } from '../store';

const shades = { sort: 'goodsSort', filter: 'goodsFilter' } as const;

export const GoodsListSortBar = Relax<GoodsListStore>()(
  { tabName: 'tabName', sortType: 'sortType', setSort: noop, toggleShade: noop },
  ({ relaxProps: { tabName, sortType, setSort, toggleShade } }) => (
    <SortBar
      sortType={sortType}
      open={tabName === shades.sort ? 'sort' : tabName ? 'filter' : undefined}
      setSort={setSort}
      toggle={(panel) => toggleShade(shades[panel])}
    />
  ),
);

export const GoodsListSortMenu = Relax<GoodsListStore>()(
  { sortType: 'sortType', isShow: 'isShow', setSort: noop, closeShade: noop },
  ({ relaxProps: { sortType, isShow, setSort, closeShade } }) => (
    <SortMenu type={sortType.type} isShow={isShow} setSort={setSort} onClose={closeShade} />
  ),
);
