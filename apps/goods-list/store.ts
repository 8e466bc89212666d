import type { FilterOptions } from '../../api/records/discovery';
import type { GoodsPropVO } from '../../api/records/goods';
import { type ApiResponse, succeeded } from '../../core/request/answer';
import type { RouteParams } from '../../core/routes';
import { QL, type StateMap } from '../../core/state/store';
import { groupBrands } from '../../tykit/biz/goods/brands';
import { clearFilters, type Filters, inSortOrder, NO_FILTERS } from '../../tykit/biz/goods/filters';
import { settingOf } from '../../tykit/biz/goods/settings';
import { ListingActor, type ListingState, type Question } from '../../tykit/biz/listing/state';
import { ListingStore } from '../../tykit/biz/listing/store';
import { checkIepAuth } from '../../tykit/biz/statistics/services';
import { chosenIn, questionOf, wishOf } from './question';
import { type FilterState, GoodsListFilterActor } from './state';

type Params = RouteParams['GoodsList'];

/** The list itself is asked for before what only stands around it. */
const LATER = 50;

/** What the server is to be asked, made of the whole state; absent until it can be. */
export const questionQL = QL('question', [
  [],
  (state: StateMap<ListingState & FilterState>): Question | undefined => {
    const { dtoListParam, initialEnd, ...rest } = state.toObject();
    return dtoListParam && initialEnd ? questionOf({ ...rest, dtoListParam }) : undefined;
  },
]);

export class GoodsListStore extends ListingStore<FilterState> {
  /** What the route asked for last. */
  #asked: Params | undefined;
  #starting: Promise<void> | undefined;

  override bindActor() {
    return [new ListingActor(), new GoodsListFilterActor()];
  }

  /** The screen is in front. Without parameters, or with the very ones of the last time, everything is as the buyer left it. */
  init = async (params?: Params): Promise<void> => {
    if (params && params !== this.#asked) this.#ask(params);
    void this.setDtoListParam();
    void this.basicRules();
    if (!this.state().get('initialEnd')) {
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
    const display = await this.loadDisplay();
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

  _initVAS = async (): Promise<void> => this.set({ iepSwitch: await checkIepAuth() });
  findGoodsOutOfStockFlag = async (): Promise<void> => {
    const flag = await settingOf('GET /goods/out-of-stock/flag');
    if (flag) this.set({ outOfStockFlag: Boolean(flag.outOfStockShow) });
  };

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
}
