import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { FilteredListing } from '~/tykit/biz/listing/filtered/FilteredListing';
import { type GoodsListStore, goodsListQL } from '../store';
import { GoodsListHeader } from './GoodsListHeader';

const coverTabs = (visible: boolean) => msg.emit('app:bottomVisible', { key: 'GoodsList', visible });

export const GoodsListContainer = Relax<GoodsListStore, { hasBottom: boolean }>()(
  { question: goodsListQL },
  ({ hasBottom, relaxProps: { question } }) => (
    <FilteredListing
      hasBottom={hasBottom}
      header={<GoodsListHeader hasBottom={hasBottom} />}
      question={question}
      onChooser={coverTabs}
    />
  ),
);
