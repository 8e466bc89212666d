import type { Id } from '~/api/records/common';
import type { RouteParams } from '~/core/routes';
import { Actor, QL, type StateMap } from '~/core/state/store';
import { sortFlagOf } from '~/tykit/biz/goods/sort';
import { ListingActor, type ListingState, type Question } from '~/tykit/biz/listing/state';
import { ListingStore } from '~/tykit/biz/listing/store';

type Own = {
  storeId: Id;
  /** A category of the store itself; null for all of its goods. */
  selectedCate: { storeCateId: [Id] | null; cateName: string | null };
};

class StoreGoodsQueryActor extends Actor<Own> {
  defaultState(): Own {
    return { storeId: '', selectedCate: { storeCateId: null, cateName: null } };
  }
}

/** The list's request; undefined until the mall's settings have loaded. */
export const questionQL = QL('question', [
  [],
  (state: StateMap<ListingState & Own>): Question | undefined => {
    const { dtoListParam, initialEnd, goodsShowType, ...query } = state.toObject();
    if (!dtoListParam || !initialEnd) return undefined;
    return {
      list: goodsShowType === 0 ? 'skuList' : 'spuList',
      params: {
        storeId: query.storeId,
        storeCateIds: query.selectedCate.storeCateId,
        keywords: query.queryString,
        sortFlag: sortFlagOf(query.sortType, query.queryString),
        esGoodsInfoDTOList: dtoListParam,
      },
    };
  },
]);

export class StoreGoodsListStore extends ListingStore<Own> {
  override bindActor() {
    return [new ListingActor(), new StoreGoodsQueryActor()];
  }

  /** Runs whenever the screen comes to the front. Without `queryString` the last search stays, an empty one ends it. */
  init = async (params: Partial<RouteParams['StoreGoodsList']>): Promise<void> => {
    const { storeId = '', storeCateId, cateName = null, queryString } = params;
    this.set({
      storeId,
      selectedCate: storeCateId ? { storeCateId: [storeCateId], cateName } : { storeCateId: null, cateName: null },
      ...(queryString !== undefined && { queryString }),
    });
    void this.setDtoListParam();
    void this.getMenuList();
    void this.basicRules();
    await this.layOut(({ goodsShowType = 0, imageShowType }) =>
      this.set({ goodsShowType, listView: imageShowType === 0 }),
    );
  };
}
