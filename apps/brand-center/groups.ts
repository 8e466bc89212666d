import type { AnswerTo } from '~/api/records';
import { type BrandGroup, RECOMMENDED_BRANDS } from '~/tykit/biz/goods/brands';

const TITLES: Record<string, string> = { recommend_brand: RECOMMENDED_BRANDS, other_brand: '#' };

/** The recommended brands first, the others in the server's order. */
export function groupsOf({ all_brand, ...answer }: AnswerTo<'GET /goods/brandCenter?likeBrandName'>): BrandGroup[] {
  const groups = Object.entries(answer).map(([key, list = []]) => ({ title: TITLES[key] ?? key, list }));
  const isRecommended = ({ title }: BrandGroup) => title === RECOMMENDED_BRANDS;
  return [...groups.filter(isRecommended), ...groups.filter((group) => !isRecommended(group))];
}
