import type { GoodsBrandVO, GoodsCateVO, OfferedLabelVO } from '~/api/records/discovery';
import type { GoodsPropVO } from '~/api/records/goods';
import { Actor } from '~/core/state/store';
import type { BrandGroups } from '~/tykit/biz/goods/brands';
import { type Filters, NO_FILTERS } from '~/tykit/biz/goods/filters';

export const NO_CATEGORY: GoodsCateVO = { cateId: 0, cateName: '分类' };

/** The state that a list of goods has in addition when it can be filtered. */
export type FilterState = BrandGroups & {
  selectedCate: GoodsCateVO;
  cateUuid: string;
  /** The list was opened from a category of the third level, which has none below it. */
  fromThirdCate: boolean;
  filters: Filters;
  /** The brands that are ticked when the panel with all brands opens. */
  chosenBrandIds: Filters['selectedBrandIds'];
  /** The next answer brings the filter options. */
  drawFilter: boolean;

  brandList: readonly GoodsBrandVO[];
  cateList: readonly GoodsCateVO[];
  goodsLabels: readonly OfferedLabelVO[];
  goodsProps: readonly GoodsPropVO[];
  /** The mall has enterprise prices. */
  iepSwitch: boolean;
  /** Sold-out goods can be hidden. */
  outOfStockFlag: boolean;
  /** The only filters are categories and brands. */
  isByKindOnly: boolean;
  /** The goods are for distributors: to share with friends, or to put into their shops. */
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
