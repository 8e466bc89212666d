import type { Brand, BrandAnswer } from './webapi';

export interface BrandGroup {
  title: string;
  list: Brand[];
}

const RECOMMENDED = '推荐品牌';
const TITLES: Record<string, string> = { recommend_brand: RECOMMENDED, other_brand: '#' };

export const isRecommended = (group?: BrandGroup): boolean => group?.title === RECOMMENDED;

/** The recommended brands first, the others in the server's order. */
export function groupsOf({ all_brand, ...answer }: BrandAnswer): BrandGroup[] {
  const groups = Object.entries(answer).map(([key, list]) => ({ title: TITLES[key] ?? key, list }));
  return [...groups.filter(isRecommended), ...groups.filter((group) => !isRecommended(group))];
}

/** Of a group's title and of each brand below it. The jumps rely on them. */
export const TITLE_HEIGHT = 49;
export const ROW_HEIGHT = 48;

/** Where each group begins, and how high it is. */
export function layoutOf(groups: readonly BrandGroup[]): { offset: number; length: number }[] {
  let end = 0;
  return groups.map(({ list }) => {
    const offset = end;
    const length = TITLE_HEIGHT + list.length * ROW_HEIGHT;
    end += length;
    return { offset, length };
  });
}
