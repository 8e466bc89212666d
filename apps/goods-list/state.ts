import { Map as ImmutableMap, type MapOf } from 'immutable';
import type { FlashSaleGoodsVO } from '../../api/records/promotions';
import { Action, Actor } from '../../core/state/store';
import type { SpuContext } from '../../tykit/biz/choose/spu/spuContext';
import type { BrandGroups } from '../../tykit/biz/goods/brands';
import { type Filters, NO_FILTERS } from '../../tykit/biz/goods/filters';
import type { HoverNavItem } from '../../tykit/biz/goods/HoverNavMenu';
import type { Brand, Category, GoodsLabel, GoodsProperty, ListedSku } from '../../tykit/biz/goods/records';
import { type SortType, UNSORTED } from '../../tykit/biz/goods/sort';
import { type GuestLine, NO_CATEGORY, type Wish } from './question';

/** The framework makes immutable collections of an actor's defaults. In one already, values stay what they are. */
const plain = <State extends object>(state: State) => ImmutableMap(Object.entries(state)) as unknown as State;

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
  defaultState() {
    return plain<GoodsState>({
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
    });
  }
  override sets = {
    'goodSkeleton:show': 'loadingStatus',
    'goodSkeleton:show:isFirstLoading': 'isFirstLoading',
    'goodsActor:changeImageShowType': 'listView',
    'goodsActor:changeGoodsShowType': 'goodsShowType',
    'goods-list:display:field2': 'displayField',
    'goods:isShow': 'isShow',
    'goodsActor:isEnterpriseCustomer': 'isEnterpriseCustomer',
    'change:dtoListParam': 'dtoListParam',
    'goodsActor:changeWholesaleVisible': 'wholesaleVisible',
    'goodsActor:changeRetailVisible': 'retailVisible',
    'goodsActor:setSpuContext': 'chosenSpu',
    'goodsActor:isOpening': 'isOpening',
    'goods-list:saveCheckedSku': 'checkedSku',
    shopOpenFlag: 'shopOpenFlag',
    'goodsActor:changeFlag': 'isMenuBoxFlag',
    'goodsActor:nav': 'menuList',
  } as const;

  @Action('goodsActor:changeLayout')
  changeLayout(state: MapOf<GoodsState>) {
    return state.update('listView', (isSmall) => !isSmall);
  }
  @Action('goodsActor:changeFlashFlag')
  changeFlashFlag(state: MapOf<GoodsState>, sale: Partial<GoodsState>) {
    return state.merge(sale);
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

    brandList: readonly Brand[];
    cateList: readonly Category[];
    goodsLabels: readonly GoodsLabel[];
    goodsProps: readonly GoodsProperty[];
    /** The mall has prices for enterprises. */
    iepSwitch: boolean;
    /** Goods that are sold out can be left out. */
    outOfStockFlag: boolean;
  };

export class GoodsListFilterActor extends Actor<FilterState> {
  defaultState() {
    return plain<FilterState>({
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
    });
  }
  override sets = {
    'goods-list:openShade': 'tabName',
    'goods-list:setSort': 'sortType',
    'goods-list:filterChange': 'filters',
    'goods-list:initChosen': 'chosenBrandIds',
    'goods-list:initialEnd': 'initialEnd',
    'goods-list:setIepSwitch': 'iepSwitch',
    'goods:init:outOfStockFlag': 'outOfStockFlag',
  } as const;

  /** Lists are replaced, never joined: what an earlier search chose does not pile up. */
  @Action('goods-list:searchParams')
  searchParams(state: MapOf<FilterState>, changes: Partial<FilterState>) {
    return Object.entries(changes).reduce((next, [key, value]) => next.set(key as never, value as never), state);
  }
}
