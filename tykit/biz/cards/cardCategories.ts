import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { GoodsCateVO } from '~/api/records/discovery';
import type { RouteParams } from '~/core/routes';
import { treeIn } from '../goods/categories';

/** A category with its subcategories. There are three levels. */
export interface CardCategory extends GoodsCateVO {
  goodsCateList?: readonly CardCategory[];
  parentId?: Id;
  secondCateId?: Id;
}
export type CardGoods = Partial<RouteParams['GoodsListCate']>;

/** The categories of the goods that a welfare-point card can buy. */
export async function loadCategories({ activityCustomerId = '', ruleId = '' }: CardGoods) {
  const scope = { cateAggFlag: true, isGoods: false, pointsUsageFlag: false } as const;
  const body = { activityCustomerId, ruleId, ...scope };
  return treeIn<CardCategory>(await ask('POST /goods/selectOptionsByFudianScope', { body }));
}
