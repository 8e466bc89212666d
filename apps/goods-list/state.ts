import type { GoodsBrandVO, GoodsCateVO, ListedSku, OfferedLabelVO } from '../../api/records/discovery';
import type { GoodsPropVO } from '../../api/records/goods';
import type { FlashSaleGoodsVO } from '../../api/records/promotions';
import { Actor } from '../../core/state/store';
import type { SpuContext } from '../../tykit/biz/choose/spu/spuContext';
import type { BrandGroups } from '../../tykit/biz/goods/brands';
import { type Filters, NO_FILTERS } from '../../tykit/biz/goods/filters';
import type { HoverNavItem } from '../../tykit/biz/goods/HoverNavMenu';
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
  isEnterpriseCustomer: boolean;
  loadingStatus: boolean;
  /** There is nothing yet of what is asked for now. */
  isFirstLoading: boolean;
  /** The visitor's cart, with which the server works out prices; the list waits until it is known. */
  dtoListParam: readonly GuestLine[] | null;

  /** The goods whose chooser is open, or was last. */
  chosenSpu: SpuContext;
  wholesaleVisible: boolean;
  retailVisible: boolean;
  /** A chooser's goods are on their way. */
  isOpening: boolean;
  isFlashFlag: boolean;
  flashsaleGoods: FlashSaleGoodsVO;
  flashSaleGoodsVOS: readonly FlashSaleGoodsVO[];

  checkedSku?: ListedSku;
  /** Above 0: distributors have shops. */
  shopOpenFlag: number;

  isMenuBoxFlag: boolean;
  menuList: readonly HoverNavItem[];
};

export class GoodsListGoodsActor extends Actor<GoodsState> {
  defaultState(): GoodsState {
    return {
      listView: null,
      goodsShowType: 0,
      displayField: [],
      isShow: false,
      isEnterpriseCustomer: false,
      loadingStatus: true,
      isFirstLoading: true,
      dtoListParam: null,
      chosenSpu: {},
      wholesaleVisible: false,
      retailVisible: false,
      isOpening: false,
      isFlashFlag: false,
      flashsaleGoods: {},
      flashSaleGoodsVOS: [],
      checkedSku: undefined,
      shopOpenFlag: 0,
      isMenuBoxFlag: false,
      menuList: [],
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
