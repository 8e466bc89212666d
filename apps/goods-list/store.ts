import type { Id } from '~/api/records/common';
import type { RouteParams } from '~/core/routes';
import { Actor } from '~/core/state/store';
import { parseJson } from '~/core/util/text';
import type { Filters } from '~/tykit/biz/goods/filters';
import { questionQL } from '~/tykit/biz/listing/filtered/question';
import { NO_CATEGORY } from '~/tykit/biz/listing/filtered/state';
import { FilteredListingStore } from '~/tykit/biz/listing/filtered/store';

type Params = RouteParams['GoodsList'];

/** The filters that the route sets, besides words and a category. */
type RouteFilters = {
  storeIds?: string[];
  /** The goods that a camera search has found. The list may be empty. */
  searchIdList: readonly string[] | null;
  /** Shows exactly these goods. */
  goodsIds: readonly string[] | null;
  showGoBack: boolean;
};

class RouteFiltersActor extends Actor<RouteFilters> {
  defaultState(): RouteFilters {
    return { storeIds: undefined, searchIdList: null, goodsIds: null, showGoBack: false };
  }
}

/** Ids as a list: links carry them as JSON. */
function idsOf(ids: Id[] | string | undefined): Id[] {
  const list = typeof ids === 'string' ? parseJson<Id[]>(ids) : ids;
  return Array.isArray(list) ? list : [];
}

const chosenIn = ({ brandIds, labelIds }: Params): Partial<Filters> => ({
  selectedBrandIds: idsOf(brandIds),
  selectedLabelIds: idsOf(labelIds),
});

/** An id that no goods have, so that a camera search without results shows an empty list. */
const NOTHING = ['1234567890'];

export const goodsListQL = questionQL<RouteFilters>(({ storeIds, searchIdList, ...route }) => {
  const resultIds = searchIdList && (searchIdList.length ? searchIdList : NOTHING);
  const goodsIds = route.goodsIds ?? resultIds;
  return { params: { ...(storeIds && { storeIds }), ...(goodsIds && { goodsIds }) } };
});

export class GoodsListStore extends FilteredListingStore<RouteFilters> {
  /** The last parameters of the route. */
  #params: Params | undefined;

  override bindActor() {
    return [...super.bindActor(), new RouteFiltersActor()];
  }

  /** Runs whenever the screen comes to the front. Without new parameters the list stays as the buyer left it. */
  init = (params?: Params): Promise<void> => {
    if (params && params !== this.#params) this.#ask(params);
    return this.enter();
  };

  #ask(params: Params): void {
    const { cateId, cateName, storeId, search } = params;
    this.#params = params;
    this.set({
      storeIds: storeId ? String(storeId).split(',') : undefined,
      searchIdList: params.searchIdList ?? null,
      goodsIds: params.goodsIds ?? null,
      showGoBack: Boolean(params.showGoBack),
    });
    this.begin(
      {
        selectedCate: cateId ? { cateId, cateName } : NO_CATEGORY,
        queryString: params.queryString,
        cateUuid: params.cateUuid || search?.cateUuid2 || '',
        fromThirdCate: params.level === 'level3',
      },
      chosenIn(params),
    );
  }
}
