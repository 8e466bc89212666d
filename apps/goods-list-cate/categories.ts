import { ask } from '../../api/ask';
import type { Id } from '../../api/records/common';
import type { GoodsCateVO } from '../../api/records/discovery';
import { succeeded } from '../../core/request/answer';
import type { RouteParams } from '../../core/routes';
import { parseJson } from '../../core/util/text';

/** A category with those below it, of which there are three levels. */
export interface Category extends GoodsCateVO {
  goodsCateList?: readonly Category[];
  parentId?: Id;
  secondCateId?: Id;
}
export type CardGoods = Partial<RouteParams['GoodsListCate']>;

/** The categories of the goods that a welfare-point card buys. Absent when no tree came. */
export async function loadCategories({ activityCustomerId = '', ruleId = '' }: CardGoods) {
  const scope = { cateAggFlag: true, isGoods: false, pointsUsageFlag: false } as const;
  const answer = await ask('POST /goods/selectOptionsByFudianScope', {
    body: { activityCustomerId, ruleId, ...scope },
  });
  const tree = succeeded(answer) ? parseJson<Category[]>(answer.context || '[]') : undefined;
  return Array.isArray(tree) ? (tree as readonly Category[]) : undefined;
}

/** Whether two categories belong together. When neither says where it belongs, ids that begin alike tell. */
export function isSameFamily(one: Category, other: Category): boolean {
  for (const key of ['parentId', 'secondCateId'] as const)
    if (one[key] && other[key]) return String(one[key]) === String(other[key]);
  const [id, otherId] = [String(one.cateId), String(other.cateId)];
  const begin = Math.floor((id.length * 2) / 3);
  return id.length === otherId.length && id.slice(0, begin) === otherId.slice(0, begin);
}

/** A name on a round button: two lines of two characters, and whether there is more of it. */
export function shortName(name = ''): { text: string; isCut: boolean } {
  const characters = [...name];
  const text = [characters.slice(0, 2), characters.slice(2, 4)].map((line) => line.join('')).filter(Boolean);
  return { text: text.join('\n'), isCut: characters.length > 4 };
}
