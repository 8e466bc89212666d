import { Relax } from '~/core/state/store';
import { isDistributor } from '~/tykit/biz/account/loggedIn';
import { BrandIndex } from '~/tykit/biz/goods/BrandIndex';
import { FilterDrawer } from '~/tykit/biz/goods/FilterDrawer';
import type { FilteredListingStore } from './store';

interface OwnProps {
  hasBottom: boolean;
}

export const GoodsListFilterDrawer = Relax<FilteredListingStore, OwnProps>()(
  [
    'filters',
    'brandList',
    'cateList',
    'goodsLabels',
    'goodsProps',
    'iepSwitch',
    'outOfStockFlag',
    'fromThirdCate',
    'isByKindOnly',
    'resoldTo',
    'handleFilterChange',
    'showAllBrand',
    'closeShade',
  ],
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

export const GoodsListBrandIndex = Relax<FilteredListingStore, OwnProps>()(
  ['list', 'recommendList', 'chosenBrandIds', 'confirmBrands', 'openShade', 'closeShade'],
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
