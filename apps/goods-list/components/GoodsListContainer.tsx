import { msg } from '../../../core/msg';
import { noop, Relax } from '../../../core/state/store';
import { Listing } from '../../../tykit/biz/listing/Listing';
import { type GoodsListStore, questionQL } from '../store';
import { GoodsListBrandIndex, GoodsListFilterDrawer } from './GoodsListFilters';
import { GoodsListHeader } from './GoodsListHeader';

const coverTabs = (visible: boolean) => msg.emit('app:bottomVisible', { key: 'GoodsList', visible });

/** The list with what it can be narrowed by. */
export const GoodsListContainer = Relax<GoodsListStore, { hasBottom: boolean }>()(
  { tabName: 'tabName', drawFilter: 'drawFilter', question: questionQL, handleDataReached: noop, init: noop },
  ({ hasBottom, relaxProps: { tabName, drawFilter, question, handleDataReached, init } }) => (
    <Listing
      hasFilter
      header={<GoodsListHeader hasBottom={hasBottom} />}
      question={question}
      needsOptions={drawFilter}
      onOptions={handleDataReached}
      onRetry={() => void init()}
      onChooser={coverTabs}
    >
      {/* Stays below the panel with all brands, so that nothing is lost when that one is left again. */}
      {(tabName === 'goodsFilter' || tabName === 'allBrand') && <GoodsListFilterDrawer hasBottom={hasBottom} />}
      {tabName === 'allBrand' && <GoodsListBrandIndex hasBottom={hasBottom} />}
    </Listing>
  ),
);
