import type { GoodsBrandVO, GoodsCateVO, OfferedLabelVO } from '~/api/records/discovery';
import type { GoodsPropVO } from '~/api/records/goods';
import { Actor } from '~/core/state/store';
import type { BrandGroups } from '~/tykit/biz/goods/brands';
import { type Filters, NO_FILTERS } from '~/tykit/biz/goods/filters';

export const NO_CATEGORY: GoodsCateVO = { cateId: 0, cateName: '分类' };

/** What a list of goods keeps besides when it can be narrowed. */
export type FilterState = BrandGroups & {
  selectedCate: GoodsCateVO;
  cateUuid: string;
  /** Opened from a category of the third level, below which there are no others. */
  fromThirdCate: boolean;
  filters: Filters;
  /** Brands that are ticked when the panel with all of them opens. */
  chosenBrandIds: Filters['selectedBrandIds'];
  /** The next answer says by what the goods can be narrowed. */
  drawFilter: boolean;

  brandList: readonly GoodsBrandVO[];
  cateList: readonly GoodsCateVO[];
  goodsLabels: readonly OfferedLabelVO[];
  goodsProps: readonly GoodsPropVO[];
  /** The mall has prices for enterprises. */
  iepSwitch: boolean;
  /** Goods that are sold out can be left out. */
  outOfStockFlag: boolean;
  /** They can be narrowed by categories and brands alone. */
  isByKindOnly: boolean;
  /** Goods that distributors share, or put into their shops. */
  resoldTo?: 'friends' | 'shop';
};

export class FilterActor extends Actor<FilterState> {
  defaultState(): FilterState {
    return {
      selectedCate: NO_CATEGORY,
      cateUuid: '',
      fromThirdCate: false,
      filters: NO_FILTERS,
      chosenBrandIds: [],
      drawFilter: true,
      list: [],
      recommendList: [],
      brandList: [],
      cateList: [],
      goodsLabels: [],
      goodsProps: [],
      iepSwitch: false,
      outOfStockFlag: true,
      isByKindOnly: false,
      resoldTo: undefined,
    };
  }
}
