import { noop, Relax } from '../../../../core/state/store';
import { isDistributor } from '../../account/loggedIn';
import { BrandIndex } from '../../goods/BrandIndex';
import { FilterDrawer } from '../../goods/FilterDrawer';
import type { FilteredListingStore } from './store';

interface OwnProps {
  hasBottom: boolean;
}

export const ListingFilterDrawer = Relax<FilteredListingStore, OwnProps>()(
  {
    filters: 'filters',
    brandList: 'brandList',
    cateList: 'cateList',
    goodsLabels: 'goodsLabels',
    goodsProps: 'goodsProps',
    iepSwitch: 'iepSwitch',
    outOfStockFlag: 'outOfStockFlag',
    fromThirdCate: 'fromThirdCate',
    resoldTo: 'resoldTo',
    handleFilterChange: noop,
    showAllBrand: noop,
    closeShade: noop,
  },
  ({ hasBottom, relaxProps: { fromThirdCate, handleFilterChange, showAllBrand, closeShade, cateList, ...offer } }) => (
    <FilterDrawer
      {...offer}
      hasBottom={hasBottom}
      cateList={fromThirdCate ? [] : cateList}
      isDistributor={isDistributor()}
      onApply={handleFilterChange}
      onAllBrands={showAllBrand}
      onClose={closeShade}
    />
  ),
);

export const ListingBrandIndex = Relax<FilteredListingStore, OwnProps>()(
  {
    list: 'list',
    recommendList: 'recommendList',
    chosenBrandIds: 'chosenBrandIds',
    confirmBrands: noop,
    openShade: noop,
    closeShade: noop,
  },
  ({ hasBottom, relaxProps: { list, recommendList, chosenBrandIds, confirmBrands, openShade, closeShade } }) => (
    <BrandIndex
      groups={{ list, recommendList }}
      brandIds={chosenBrandIds}
      hasBottom={hasBottom}
      onConfirm={confirmBrands}
      onCancel={() => openShade('goodsFilter')}
      onClose={closeShade}
    />
  ),
);
