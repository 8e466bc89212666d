import type { Id } from '~/api/records/common';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { parseJson } from '~/core/util/text';

/** A category of the tree, which has three levels; among recommendations also a brand. */
export interface Category {
  cateId?: Id;
  cateName?: string;
  cateImg?: string;
  /** 0: it is shown. */
  isDefault?: number | string;
  goodsCateList?: readonly Category[];
  /** A brand's; on a group it says that the group holds brands. */
  brandId?: Id;
  brandName?: string;
  logo?: string;
}

/** The mall's tree of categories, as far as it is shown; absent when the answer holds none. */
export function categoriesIn(answer: ApiResponse<string | undefined>): Category[] | undefined {
  const tree = succeeded(answer) && parseJson<Category[]>(answer.context || '[]');
  return Array.isArray(tree) ? tree.filter(({ isDefault }) => String(isDefault) === '0') : undefined;
}
