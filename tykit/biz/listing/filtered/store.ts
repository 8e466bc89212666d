import type { Id } from '~/api/records/common';
import type { FilterOptions } from '~/api/records/discovery';
import type { GoodsPropVO } from '~/api/records/goods';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import type { Actor } from '~/core/state/store';
import { pause } from '~/core/util/pause';
import { groupBrands } from '~/tykit/biz/goods/brands';
import { clearFilters, type Filters, inSortOrder, NO_FILTERS } from '~/tykit/biz/goods/filters';
import { settingOf } from '~/tykit/biz/goods/settings';
import { checkIepAuth } from '~/tykit/biz/statistics/services';
import { ListingActor, type ListingState } from '../state';
import { ListingStore } from '../store';
import { FilterActor, type FilterState, NO_CATEGORY } from './state';

type State = ListingState & FilterState;

/** The list itself is asked for before what only stands around it. */
const LATER = 50;

/** A list of goods that can be narrowed. `Own` is what one list keeps besides, as a rule what it is opened for. */
export class FilteredListingStore<Own extends object = object> extends ListingStore<FilterState & Own> {
  #starting: Promise<void> | undefined;

  override bindActor(): Actor<object>[] {
    return [new ListingActor(), new FilterActor()];
  }
  #keep(values: Partial<State>): void {
    this.set(values as Partial<State & Own>);
  }

  /** Another search begins. It begins afresh, but another category keeps the labels, the stock and the prices. */
  protected begin(wish: Partial<State>, chosen: Partial<Filters> = {}): void {
    const filters = wish.selectedCate?.cateId ? clearFilters(this.state().get('filters')) : NO_FILTERS;
    this.#keep({ ...wish, filters: { ...filters, ...chosen }, drawFilter: true, tabName: '' });
  }

  /** Another category begins another search. */
  setCateId = (cateId: Id, cateName?: string): void =>
    this.begin({ selectedCate: cateId ? { cateId, cateName } : NO_CATEGORY, queryString: '' });

  /** The list is in front. What it stands on is loaded once; everything else is as the buyer left it. */
  enter = async (): Promise<void> => {
    void this.setDtoListParam();
    void this.basicRules();
    if (!this.state().get('initialEnd')) {
      this.#starting ??= this.#start().finally(() => {
        this.#starting = undefined;
      });
      await this.#starting;
    }
    await pause(LATER);
    this.#loadRest();
  };

  #start(): Promise<void> {
    return this.layOut(({ goodsShowType = 0, imageShowType, goodsPropertyVOS }) => {
      const { listView, drawFilter } = this.state().toObject();
      this.#keep({
        goodsShowType,
        // By the time of a late answer the buyer may have chosen a layout, and the goods told their properties.
        listView: listView ?? imageShowType === 0,
        ...(drawFilter && { goodsProps: this.#ordered(goodsPropertyVOS) }),
      });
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

  _initVAS = async (): Promise<void> => this.#keep({ iepSwitch: await checkIepAuth() });
  findGoodsOutOfStockFlag = async (): Promise<void> => {
    const flag = await settingOf('GET /goods/out-of-stock/flag');
    if (flag) this.#keep({ outOfStockFlag: Boolean(flag.outOfStockShow) });
  };

  /** The first answer says by what the goods can be narrowed. */
  handleDataReached = (answer: ApiResponse<FilterOptions>): void => {
    if (!succeeded(answer) || !this.state().get('drawFilter')) return;
    const { brandMap, brands, cateList, goodsLabelVOList, goodsPropertyVOS } = answer.context;
    this.#keep({
      ...groupBrands(brandMap),
      brandList: brands ?? [],
      cateList: cateList ?? [],
      goodsLabels: goodsLabelVOList ?? [],
      goodsProps: this.#ordered(goodsPropertyVOS),
      drawFilter: false,
    });
  };

  handleFilterChange = (filters: Filters): void => this.#keep({ filters, tabName: '' });
  showAllBrand = (chosenBrandIds: Filters['selectedBrandIds']): void =>
    this.#keep({ chosenBrandIds, tabName: 'allBrand' });
  confirmBrands = (selectedBrandIds: Filters['selectedBrandIds']): void =>
    this.#keep({ filters: { ...this.state().get('filters'), selectedBrandIds }, tabName: 'goodsFilter' });
}
