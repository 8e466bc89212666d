import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { type ApiResponse, NETWORK_FAILURE, succeeded } from '~/core/request/answer';
import { parseJson } from '~/core/util/text';

/** A category of the tree, which has three levels. A recommended entry can also be a brand. */
export interface Category {
  cateId?: Id;
  cateName?: string;
  cateImg?: string;
  /** 0: the category is shown. */
  isDefault?: number | string;
  goodsCateList?: readonly Category[];
  /** The id of a brand. On a group it means that the group holds brands. */
  brandId?: Id;
  brandName?: string;
  logo?: string;
}

/** Parses the tree that an answer holds as JSON text. An unreadable tree counts as a network failure. */
export function treeIn<Entry>(answer: ApiResponse<string | undefined>): ApiResponse<readonly Entry[]> {
  if (!succeeded(answer)) return answer as ApiResponse<never>;
  const tree = parseJson<Entry[]>(answer.context || '[]');
  return Array.isArray(tree) ? { ...answer, context: tree } : NETWORK_FAILURE;
}

/** The mall's tree of categories, without hidden ones. */
export async function askCategories(): Promise<ApiResponse<readonly Category[]>> {
  const answer = treeIn<Category>(await ask('GET /goods/allGoodsCates'));
  return { ...answer, context: answer.context?.filter(({ isDefault }) => String(isDefault) === '0') };
}
