import type { GoodsBrandVO, GoodsCateVO, ListedSku, OfferedLabelVO } from '../../api/records/discovery';
import type { GoodsPropVO } from '../../api/records/goods';
import type { HoverNavItem } from '../../api/records/system';
import { Actor } from '../../core/state/store';
import { isLoginOrNotOpen } from '../../tykit/biz/account/loggedIn';
import type { BrandGroups } from '../../tykit/biz/goods/brands';
import { type Filters, NO_FILTERS } from '../../tykit/biz/goods/filters';
import { type SortType, UNSORTED } from '../../tykit/biz/goods/sort';
import { type GuestLine, NO_CATEGORY, type Wish } from './question';

/** The panels over the list, of which one is open at a time. */
export type Shade = 'goodsSort' | 'goodsFilter' | 'allBrand';

export type GoodsState = {
  /** True: rows with small pictures, false: cards with large ones; null until the mall's way is known. */
  listView: boolean | null;
  /** 0: every row is a SKU; otherwise goods. */
  goodsShowType: number;
  /** What the rows tell, by the places of the columns. */
  displayField: readonly number[];
  /** The mall shows evaluations. */
  isShow: boolean;
  /** Somebody is logged in. */
  isCustomer: boolean;
  isEnterpriseCustomer: boolean;
  loadingStatus: boolean;
  /** There is nothing yet of what is asked for now. */
  isFirstLoading: boolean;
  /** The visitor's cart, with which the server works out prices; the list waits until it is known. */
  dtoListParam: readonly GuestLine[] | null;

  checkedSku?: ListedSku;
  /** Above 0: distributors have shops. */
  shopOpenFlag: number;

  isMenuBoxFlag: boolean;
  /** Absent until it is known. */
  menuList?: readonly HoverNavItem[];
};

export class GoodsListGoodsActor extends Actor<GoodsState> {
  defaultState(): GoodsState {
    return {
      listView: null,
      goodsShowType: 0,
      displayField: [],
      isShow: false,
      isCustomer: isLoginOrNotOpen(),
      isEnterpriseCustomer: false,
      loadingStatus: true,
      isFirstLoading: true,
      dtoListParam: null,
      checkedSku: undefined,
      shopOpenFlag: 0,
      isMenuBoxFlag: false,
      menuList: undefined,
    };
  }
}

export type FilterState = Wish &
  BrandGroups & {
    /** The open panel; empty for none. */
    tabName: Shade | '';
    sortType: SortType;
    filters: Filters;
    /** Brands that are ticked when the panel with all of them opens. */
    chosenBrandIds: Filters['selectedBrandIds'];
    /** How the mall shows goods is known: the list can be asked for. */
    initialEnd: boolean;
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
      queryString: '',
      cateUuid: '',
      storeIds: undefined,
      searchIdList: null,
      goodsIds: null,
      tabName: '',
      sortType: UNSORTED,
      filters: NO_FILTERS,
      chosenBrandIds: [],
      initialEnd: false,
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
