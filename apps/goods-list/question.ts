import type { Id } from '../../api/records/common';
import type { GoodsCateVO } from '../../api/records/discovery';
import type { RouteParams } from '../../core/routes';
import { parseJson } from '../../core/util/text';
import type { GuestLine } from '../../tykit/biz/cart/guestCart';
import { type Filters, questionOf as filterFields } from '../../tykit/biz/goods/filters';
import { type SortType, sortFlagOf } from '../../tykit/biz/goods/sort';
import type { Question } from '../../tykit/biz/listing/state';

/** What the screen is opened for. */
export type Wish = {
  selectedCate: GoodsCateVO;
  queryString?: string;
  cateUuid: string;
  storeIds?: string[];
  /** What a camera search found, which may be nothing. */
  searchIdList: readonly string[] | null;
  /** Exactly these goods. */
  goodsIds: readonly string[] | null;
};

export const NO_CATEGORY: GoodsCateVO = { cateId: 0, cateName: '分类' };

type Params = RouteParams['GoodsList'];

/** Links carry lists as JSON. */
function idsOf(ids: Id[] | string | undefined): Id[] {
  const list = typeof ids === 'string' ? parseJson<Id[]>(ids) : ids;
  return Array.isArray(list) ? list : [];
}

export const wishOf = ({ cateId, cateName, storeId, search, ...params }: Params): Wish => ({
  selectedCate: cateId ? { cateId, cateName } : NO_CATEGORY,
  queryString: params.queryString,
  cateUuid: params.cateUuid || search?.cateUuid2 || '',
  storeIds: storeId ? String(storeId).split(',') : undefined,
  searchIdList: params.searchIdList ?? null,
  goodsIds: params.goodsIds ?? null,
});

export const chosenIn = ({ brandIds, labelIds }: Params): Partial<Filters> => ({
  selectedBrandIds: idsOf(brandIds),
  selectedLabelIds: idsOf(labelIds),
});

type Narrowed = Wish & {
  filters: Filters;
  sortType: SortType;
  /** 0: the rows are SKUs. */
  goodsShowType: number;
  dtoListParam: readonly GuestLine[];
};

/** No goods have it: it stands for a search that found nothing. */
const NOTHING = ['1234567890'];

/** What the server is asked. */
export function questionOf({ selectedCate, queryString, storeIds, searchIdList, ...state }: Narrowed): Question {
  const found = searchIdList && (searchIdList.length ? searchIdList : NOTHING);
  const goodsIds = state.goodsIds ?? found;
  return {
    list: state.goodsShowType === 0 ? 'skuList' : 'spuList',
    params: {
      ...filterFields(state.filters),
      keywords: queryString,
      cateId: selectedCate.cateId || null,
      cateUuid: state.cateUuid,
      sortFlag: sortFlagOf(state.sortType, queryString),
      esGoodsInfoDTOList: state.dtoListParam,
      cateAggFlag: true,
      ...(storeIds && { storeIds }),
      ...(goodsIds && { goodsIds }),
    },
  };
}
