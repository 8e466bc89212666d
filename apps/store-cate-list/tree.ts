import type { StoreCateVO } from '~/api/records/stores';
import { isSameId } from '~/core/util/sameId';

export interface Branch extends StoreCateVO {
  children: StoreCateVO[];
}

/** The two levels of categories. Upper ones have the number 0 as parent; other ids may be numbers or texts. */
export const branchesOf = (categories: readonly StoreCateVO[]): Branch[] =>
  categories
    .filter(({ cateParentId }) => cateParentId === 0)
    .map((top) => ({
      ...top,
      children: categories.filter(({ cateParentId }) => isSameId(cateParentId, top.storeCateId)),
    }));
