import type { StoreCateVO } from '~/api/records/stores';

export interface Branch extends StoreCateVO {
  children: StoreCateVO[];
}

/** The two levels that are shown. Only the number 0 marks the upper one; otherwise ids in numbers and in text are equal. */
export const branchesOf = (categories: readonly StoreCateVO[]): Branch[] =>
  categories
    .filter(({ cateParentId }) => cateParentId === 0)
    .map((top) => ({
      ...top,
      children: categories.filter(({ cateParentId }) => String(cateParentId) === String(top.storeCateId)),
    }));
