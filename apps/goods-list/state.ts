import type { GoodsBrandVO, GoodsCateVO, OfferedLabelVO } from '../../api/records/discovery';
import type { GoodsPropVO } from '../../api/records/goods';
import { Actor } from '../../core/state/store';
import type { BrandGroups } from '../../tykit/biz/goods/brands';
import { type Filters, NO_FILTERS } from '../../tykit/biz/goods/filters';
import { NO_CATEGORY, type Wish } from './question';

export type FilterState = Omit<Wish, 'queryString'> &
  BrandGroups & {
    filters: Filters;
    /** Brands that are ticked when the panel with all of them opens. */
    chosenBrandIds: Filters['selectedBrandIds'];
    /** The next answer says by what the goods can be narrowed. */
    drawFilter: boolean;
    showGoBack: boolean;
    /** Opened from a category of the third level, below which there are no others. */
    fromThirdCate: boolean;

    brandList: readonly GoodsBrandVO[];
    cateList: readonly GoodsCateVO[];
    goodsLabels: readonly OfferedLabelVO[];
    goodsProps: readonly GoodsPropVO[];
    /** The mall has prices for enterprises. */
    iepSwitch: boolean;
    /** Goods that are sold out can be left out. */
    outOfStockFlag: boolean;
  };

export class GoodsListFilterActor extends Actor<FilterState> {
  defaultState(): FilterState {
    return {
      selectedCate: NO_CATEGORY,
      cateUuid: '',
      storeIds: undefined,
      searchIdList: null,
      goodsIds: null,
      filters: NO_FILTERS,
      chosenBrandIds: [],
      drawFilter: true,
      showGoBack: false,
      fromThirdCate: false,
      list: [],
      recommendList: [],
      brandList: [],
      cateList: [],
      goodsLabels: [],
      goodsProps: [],
      iepSwitch: false,
      outOfStockFlag: true,
    };
  }
}
