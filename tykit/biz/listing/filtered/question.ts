import { QL, type Query, type StateMap } from '~/core/state/store';
import type { GuestCartItem } from '~/tykit/biz/cart/guestCart';
import { questionOf as filterFields } from '~/tykit/biz/goods/filters';
import { sortFlagOf } from '~/tykit/biz/goods/sort';
import type { ListingState, Question } from '../state';
import type { FilterState } from './state';

type Whole<Own> = ListingState & FilterState & Own;

/** The parameters that all filtered lists send. */
const paramsOf = (state: Whole<object>, lines: readonly GuestCartItem[]) => ({
  ...filterFields(state.filters),
  keywords: state.queryString,
  cateId: state.selectedCate.cateId || null,
  cateUuid: state.cateUuid,
  sortFlag: sortFlagOf(state.sortType, state.queryString),
  esGoodsInfoDTOList: lines,
  cateAggFlag: true,
});

/**
 * The request for the list, derived from the whole state; absent until everything it needs is known. `ownOf` adds the
 * parameters and the address of this list, and returns nothing while these are unknown.
 */
export const questionQL = <Own = object>(
  ownOf: (state: Whole<Own>) => Partial<Question> | undefined,
): Query<Question | undefined> =>
  QL('question', [
    [],
    (map: StateMap<Whole<Own>>): Question | undefined => {
      const state = map.toObject();
      const part = state.initialEnd && state.dtoListParam ? ownOf(state) : undefined;
      if (!part || !state.dtoListParam) return undefined;
      return {
        // 0: the rows are SKUs.
        list: state.goodsShowType === 0 ? 'skuList' : 'spuList',
        ...part,
        params: { ...paramsOf(state, state.dtoListParam), ...part.params },
      };
    },
  ]);
