import type { Id } from '~/api/records/common';
import type { RouteParams } from '~/core/routes';
import { Actor } from '~/core/state/store';
import { parseJson } from '~/core/util/text';
import type { Filters } from '~/tykit/biz/goods/filters';
import { questionQL } from '~/tykit/biz/listing/filtered/question';
import { NO_CATEGORY } from '~/tykit/biz/listing/filtered/state';
import { FilteredListingStore } from '~/tykit/biz/listing/filtered/store';

type Params = RouteParams['GoodsList'];

/** What the screen is opened for, besides words and a category. */
type Wish = {
  storeIds?: string[];
  /** What a camera search found, which may be nothing. */
  searchIdList: readonly string[] | null;
  /** Exactly these goods. */
  goodsIds: readonly string[] | null;
  showGoBack: boolean;
};

class WishActor extends Actor<Wish> {
  defaultState(): Wish {
    return { storeIds: undefined, searchIdList: null, goodsIds: null, showGoBack: false };
  }
}

/** Links carry lists as JSON. */
function idsOf(ids: Id[] | string | undefined): Id[] {
  const list = typeof ids === 'string' ? parseJson<Id[]>(ids) : ids;
  return Array.isArray(list) ? list : [];
}

const chosenIn = ({ brandIds, labelIds }: Params): Partial<Filters> => ({
  selectedBrandIds: idsOf(brandIds),
  selectedLabelIds: idsOf(labelIds),
});

/** No goods have it: it stands for a search that found nothing. */
const NOTHING = ['1234567890'];

export const goodsListQL = questionQL<Wish>(({ storeIds, searchIdList, ...wish }) => {
  const found = searchIdList && (searchIdList.length ? searchIdList : NOTHING);
  const goodsIds = wish.goodsIds ?? found;
  return { params: { ...(storeIds && { storeIds }), ...(goodsIds && { goodsIds }) } };
});

export class GoodsListStore extends FilteredListingStore<Wish> {
  /** What the route asked for last. */
  #asked: Params | undefined;

  override bindActor() {
    return [...super.bindActor(), new WishActor()];
  }

  /** The screen is in front. Without parameters, or with the very ones of the last time, everything is as the buyer left it. */
  init = (params?: Params): Promise<void> => {
    if (params && params !== this.#asked) this.#ask(params);
    return this.enter();
  };

  #ask(params: Params): void {
    const { cateId, cateName, storeId, search } = params;
    this.#asked = params;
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
