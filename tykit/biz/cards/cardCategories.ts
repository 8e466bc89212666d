import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { GoodsCateVO } from '~/api/records/discovery';
import { succeeded } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { parseJson } from '~/core/util/text';

/** A category with those below it, of which there are three levels. */
export interface CardCategory extends GoodsCateVO {
  goodsCateList?: readonly CardCategory[];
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
  const tree = succeeded(answer) ? parseJson<CardCategory[]>(answer.context || '[]') : undefined;
  return Array.isArray(tree) ? (tree as readonly CardCategory[]) : undefined;
}
