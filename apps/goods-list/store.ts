import { ask } from '../../api/ask';
import type { FilterOptions, ListedSku } from '../../api/records/discovery';
import type { GoodsPropVO } from '../../api/records/goods';
import { type ApiResponse, succeeded } from '../../core/request/answer';
import type { RouteParams } from '../../core/routes';
import { QL, type StateMap, Store } from '../../core/state/store';
import { isEnterpriseCustomer, isLoginOrNotOpen } from '../../tykit/biz/account/loggedIn';
import { guestLines } from '../../tykit/biz/cart/guestCart';
import { groupBrands } from '../../tykit/biz/goods/brands';
import { commentConfig } from '../../tykit/biz/goods/evaluateWebapi';
import { clearFilters, type Filters, inSortOrder, NO_FILTERS } from '../../tykit/biz/goods/filters';
import { loadDisplayField, settingOf } from '../../tykit/biz/goods/settings';
import { nextSort, type SortName } from '../../tykit/biz/goods/sort';
import { checkIepAuth } from '../../tykit/biz/statistics/services';
import { chosenIn, type Question, questionOf, wishOf } from './question';
import { type FilterState, GoodsListFilterActor, GoodsListGoodsActor, type GoodsState, type Shade } from './state';

type Params = RouteParams['GoodsList'];

/** The list itself is asked for before what only stands around it. */
const LATER = 50;

/** What the server is to be asked, made of the whole state; absent until it can be. */
export const questionQL = QL('question', [
  [],
  (state: StateMap<GoodsState & FilterState>): Question | undefined => {
    const { dtoListParam, initialEnd, ...rest } = state.toObject();
    return dtoListParam && initialEnd ? questionOf({ ...rest, dtoListParam }) : undefined;
  },
]);

export class GoodsListStore extends Store<GoodsState & FilterState> {
  /** What the route asked for last. */
  #asked: Params | undefined;
  #starting: Promise<void> | undefined;

  override bindActor() {
    return [new GoodsListGoodsActor(), new GoodsListFilterActor()];
  }

  /** The screen is in front. Without parameters, or with the very ones of the last time, everything is as the buyer left it. */
  init = async (params?: Params): Promise<void> => {
    if (params && params !== this.#asked) this.#ask(params);
    void this.setDtoListParam();
    void this.basicRules();
    if (this.state().get('initialEnd')) await this.fetchEnterpriseCheckUserFn();
    else {
      this.#starting ??= this.#start().finally(() => {
        this.#starting = undefined;
      });
      await this.#starting;
    }
    setTimeout(this.#loadRest, LATER);
  };

  #ask(params: Params): void {
    // Another search begins afresh; another category keeps what was chosen in the drawer.
    const filters = params.cateId ? clearFilters(this.state().get('filters')) : NO_FILTERS;
    this.#asked = params;
    this.set({
      ...wishOf(params),
      filters: { ...filters, ...chosenIn(params) },
      showGoBack: Boolean(params.showGoBack),
      fromThirdCate: params.level === 'level3',
      drawFilter: true,
      tabName: '',
    });
  }

  async #start(): Promise<void> {
    this.isSkeletonShow(true);
    const [display] = await Promise.all([
      settingOf('GET /config/goodsDisplayDefault'),
      this.initDisplayField(),
      this.fetchEnterpriseCheckUserFn(),
    ]);
    if (!display) return this.isSkeletonShow(false);
    this.set({
      goodsShowType: display.goodsShowType ?? 0,
      listView: display.imageShowType === 0,
      goodsProps: this.#ordered(display.goodsPropertyVOS),
      initialEnd: true,
    });
  }

  /** What could not be had the last time may be there now. */
  #loadRest = (): void => {
    void this.getMenuList();
    void this._initVAS();
    void this.findGoodsOutOfStockFlag();
  };

  #ordered(properties: readonly GoodsPropVO[] = []): readonly GoodsPropVO[] {
    return this.state().get('fromThirdCate') ? inSortOrder(properties) : properties;
  }

  setDtoListParam = async (): Promise<void> => {
    this.set({ dtoListParam: await guestLines() });
  };

  initDisplayField = async (): Promise<void> => this.set({ displayField: await loadDisplayField() });

  /** Somebody has logged in or out over the list: it goes on with that customer's prices. */
  changeCustomer = (): void => {
    this.set({ isCustomer: isLoginOrNotOpen() });
    void this.fetchEnterpriseCheckUserFn();
  };
  fetchEnterpriseCheckUserFn = async (): Promise<void> =>
    this.set({ isEnterpriseCustomer: await isEnterpriseCustomer() });

  basicRules = async (): Promise<void> => {
    const rules = await commentConfig();
    if (rules) this.set({ isShow: Boolean(rules.evaluate) });
  };
  getMenuList = async (): Promise<void> => {
    const menu = await settingOf('GET /hoverNavMobile/:usePageType', { usePageType: 1 });
    if (menu) this.set({ menuList: menu.hoverNavMobileVO?.navItems ?? [] });
  };
  _initVAS = async (): Promise<void> => this.set({ iepSwitch: await checkIepAuth() });
  findGoodsOutOfStockFlag = async (): Promise<void> => {
    const flag = await settingOf('GET /goods/out-of-stock/flag');
    if (flag) this.set({ outOfStockFlag: Boolean(flag.outOfStockShow) });
  };
  getDistribute = async (): Promise<void> => {
    const { context } = await ask('GET /distribute/setting-invitor');
    const setting = context?.distributionSettingSimVO;
    if (setting) this.set({ shopOpenFlag: setting.shopOpenFlag ?? 0 });
  };

  isSkeletonShow = (isLoading: boolean): void => this.set({ loadingStatus: isLoading });
  isSkeletonShowLoading = (isLoading: boolean): void => this.set({ isFirstLoading: isLoading });
  changeLayout = (): void => this.set({ listView: !this.state().get('listView') });
  handClick = (isOpen: boolean): void => this.set({ isMenuBoxFlag: isOpen });

  /** The first answer says by what the goods can be narrowed. */
  handleDataReached = (answer: ApiResponse<FilterOptions>): void => {
    if (!succeeded(answer) || !this.state().get('drawFilter')) return;
    const { brandMap, brands, cateList, goodsLabelVOList, goodsPropertyVOS } = answer.context;
    this.set({
      ...groupBrands(brandMap),
      brandList: brands ?? [],
      cateList: cateList ?? [],
      goodsLabels: goodsLabelVOList ?? [],
      goodsProps: this.#ordered(goodsPropertyVOS),
      drawFilter: false,
    });
  };

  openShade = (name: Shade): void => this.set({ tabName: name });
  closeShade = (): void => this.set({ tabName: '' });
  /** The second tap on the same key closes the panel again. */
  toggleShade = (name: Shade): void =>
    this.state().get('tabName') === name ? this.closeShade() : this.openShade(name);

  setSort = (type: SortName): void =>
    this.transaction(() => {
      this.set({ sortType: nextSort(this.state().get('sortType'), type) });
      this.closeShade();
    });

  handleFilterChange = (filters: Filters): void =>
    this.transaction(() => {
      this.set({ filters });
      this.closeShade();
    });

  showAllBrand = (brandIds: Filters['selectedBrandIds']): void =>
    this.transaction(() => {
      this.set({ chosenBrandIds: brandIds });
      this.openShade('allBrand');
    });
  confirmBrands = (selectedBrandIds: Filters['selectedBrandIds']): void =>
    this.transaction(() => {
      this.set({ filters: { ...this.state().get('filters'), selectedBrandIds } });
      this.openShade('goodsFilter');
    });

  /** Few buyers share goods: whether there are shops to add them to is asked when somebody does. */
  share = (sku: ListedSku): void => {
    void this.getDistribute();
    this.set({ checkedSku: sku });
  };
  endSharing = (): void => this.set({ checkedSku: undefined });
}
