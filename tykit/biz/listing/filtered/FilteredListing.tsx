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
  /** Another bar stands below the list, so that the panels need not keep clear of the screen's edge. */
  hasBottom?: boolean;
}

/** A list of goods with its filters. */
export const FilteredListing = Relax<FilteredListingStore, FilteredListingProps>()(
  ['tabName', 'drawFilter', 'handleDataReached', 'enter'],
  ({ hasBottom = false, children, relaxProps: { tabName, drawFilter, handleDataReached, enter }, ...props }) => (
    <Listing {...props} hasFilter needsOptions={drawFilter} onOptions={handleDataReached} onRetry={() => void enter()}>
      {children}
      {/* Stays mounted below the panel with all brands, so that the typed filters are kept when that panel closes. */}
      {(tabName === 'goodsFilter' || tabName === 'allBrand') && <GoodsListFilterDrawer hasBottom={hasBottom} />}
      {tabName === 'allBrand' && <GoodsListBrandIndex hasBottom={hasBottom} />}
    </Listing>
  ),
);
