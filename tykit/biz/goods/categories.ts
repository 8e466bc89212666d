import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { type ApiResponse, NETWORK_FAILURE, succeeded } from '~/core/request/answer';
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

/** The tree that an answer holds as a text. One that can't be read is no answer. */
export function treeIn<Entry>(answer: ApiResponse<string | undefined>): ApiResponse<readonly Entry[]> {
  if (!succeeded(answer)) return answer as ApiResponse<never>;
  const tree = parseJson<Entry[]>(answer.context || '[]');
  return Array.isArray(tree) ? { ...answer, context: tree } : NETWORK_FAILURE;
}

/** The mall's tree of categories, as far as it is shown. */
export async function askCategories(): Promise<ApiResponse<readonly Category[]>> {
  const answer = treeIn<Category>(await ask('GET /goods/allGoodsCates'));
  return { ...answer, context: answer.context?.filter(({ isDefault }) => String(isDefault) === '0') };
}
