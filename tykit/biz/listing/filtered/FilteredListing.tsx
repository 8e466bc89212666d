import type { ComponentProps } from 'react';
import { Relax } from '~/core/state/store';
import { Listing } from '../Listing';
import { GoodsListBrandIndex, GoodsListFilterDrawer } from './panels';
import type { FilteredListingStore } from './store';

type ListingProps = ComponentProps<typeof Listing>;

interface FilteredListingProps
  extends Pick<
    ListingProps,
    'header' | 'question' | 'isPay' | 'onChooser' | 'renderRow' | 'sorting' | 'noMoreStyle' | 'children'
  > {
  /** Something else than the screen's edge is below. */
  hasBottom?: boolean;
}

/** A list of goods with all that it can be narrowed by. */
export const FilteredListing = Relax<FilteredListingStore, FilteredListingProps>()(
  ['tabName', 'drawFilter', 'handleDataReached', 'enter'],
  ({ hasBottom = false, children, relaxProps: { tabName, drawFilter, handleDataReached, enter }, ...props }) => (
    <Listing {...props} hasFilter needsOptions={drawFilter} onOptions={handleDataReached} onRetry={() => void enter()}>
      {children}
      {/* Stays below the panel with all brands, so that nothing is lost when that one is left again. */}
      {(tabName === 'goodsFilter' || tabName === 'allBrand') && <GoodsListFilterDrawer hasBottom={hasBottom} />}
      {tabName === 'allBrand' && <GoodsListBrandIndex hasBottom={hasBottom} />}
    </Listing>
  ),
);
