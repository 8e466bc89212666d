import type { Id } from '~/api/records/common';
import type { FilterOptions } from '~/api/records/discovery';
import type { GoodsPropVO } from '~/api/records/goods';
import { succeeded } from '~/core/request/answer';
import type { Actor } from '~/core/state/store';
import { pause } from '~/core/util/pause';
import { groupBrands } from '~/tykit/biz/goods/brands';
import { clearFilters, type Filters, inSortOrder, NO_FILTERS } from '~/tykit/biz/goods/filters';
import { settingOf } from '~/tykit/biz/goods/settings';
import { checkIepAuth } from '~/tykit/biz/statistics/services';
import type { Reached } from '~/tykit/list/pages';
import { ListingActor, type ListingState } from '../state';
import { ListingStore } from '../store';
import { FilterActor, type FilterState, NO_CATEGORY } from './state';

type State = ListingState & FilterState;

/** The requests for everything around the list wait so many milliseconds, so that the list's own goes first. */
const LATER = 50;

/** A list of goods that can be filtered. `Own` is the state of one particular list, mostly what it was opened with. */
export class FilteredListingStore<Own extends object = object> extends ListingStore<FilterState & Own> {
  #starting: Promise<void> | undefined;

  override bindActor(): Actor<object>[] {
    return [new ListingActor(), new FilterActor()];
  }
  /** Sets values of the state that all filtered lists have in common. */
  #setCommon(values: Partial<State>): void {
    this.set(values as Partial<State & Own>);
  }

  /** Starts another search without filters. If it opens a category, the filters for labels, stock and price stay. */
  protected begin(start: Partial<State>, chosen: Partial<Filters> = {}): void {
    const filters = start.selectedCate?.cateId ? clearFilters(this.state().get('filters')) : NO_FILTERS;
    this.#setCommon({ ...start, filters: { ...filters, ...chosen }, drawFilter: true, tabName: '' });
  }

  /** Starts another search, in this category. */
  setCateId = (cateId: Id, cateName?: string): void =>
    this.begin({ selectedCate: cateId ? { cateId, cateName } : NO_CATEGORY, queryString: '' });

  /**
   * Runs when the list comes to the front. Its settings are loaded unless they are known; all else stays as the buyer
   * left it.
   */
  enter = async (): Promise<void> => {
    void this.setDtoListParam();
    void this.basicRules();
    if (this.state().get('listView') === null) {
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
      this.#setCommon({
        goodsShowType,
        // A late answer must not replace a layout that the buyer has chosen, or properties that came with the goods.
        listView: listView ?? imageShowType === 0,
        ...(drawFilter && { goodsProps: this.#ordered(goodsPropertyVOS) }),
      });
    });
  }

  /** Asked on each visit, so that a request that failed the last time is made up for. */
  #loadRest = (): void => {
    void this.getMenuList();
    void this._initVAS();
    void this.findGoodsOutOfStockFlag();
  };

  #ordered(properties: readonly GoodsPropVO[] = []): readonly GoodsPropVO[] {
    return this.state().get('fromThirdCate') ? inSortOrder(properties) : properties;
  }

  _initVAS = async (): Promise<void> => this.#setCommon({ iepSwitch: await checkIepAuth() });
  findGoodsOutOfStockFlag = async (): Promise<void> => {
    const flag = await settingOf('GET /goods/out-of-stock/flag');
    if (flag) this.#setCommon({ outOfStockFlag: Boolean(flag.outOfStockShow) });
  };

  /** Takes the filter options from the first answer that has them. */
  handleDataReached = (answer: Reached<FilterOptions>): void => {
    if (!succeeded(answer) || answer.lacksOptions || !this.state().get('drawFilter')) return;
    const { brandMap, brands, cateList, goodsLabelVOList, goodsPropertyVOS } = answer.context;
    this.#setCommon({
      ...groupBrands(brandMap),
      brandList: brands ?? [],
      cateList: cateList ?? [],
      goodsLabels: goodsLabelVOList ?? [],
      goodsProps: this.#ordered(goodsPropertyVOS),
      drawFilter: false,
    });
  };

  handleFilterChange = (filters: Filters): void => this.#setCommon({ filters, tabName: '' });
  showAllBrand = (chosenBrandIds: Filters['selectedBrandIds']): void =>
    this.#setCommon({ chosenBrandIds, tabName: 'allBrand' });
  confirmBrands = (selectedBrandIds: Filters['selectedBrandIds']): void =>
    this.#setCommon({ filters: { ...this.state().get('filters'), selectedBrandIds }, tabName: 'goodsFilter' });
}
