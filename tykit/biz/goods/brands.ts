import type { Id } from '~/api/records/common';
import type { GoodsBrandVO } from '~/api/records/discovery';
import type { RowGroup } from '~/tykit/list/GroupedList';
import { has, toggled } from './filters';

export type BrandGroup<B extends GoodsBrandVO = GoodsBrandVO> = RowGroup<B>;

/** The title of the brands that the operator recommends, where they come before the others. */
export const RECOMMENDED_BRANDS = '推荐品牌';

/** All brands by initial, and the brands that the operator recommends. */
export type BrandGroups = {
  list: readonly BrandGroup[];
  recommendList: readonly BrandGroup[];
};
export type BrandTab = keyof BrandGroups;

const RECOMMENDED = '推荐';
const OTHERS = '其他';

/** Reads the server's groups. Brands without an initial come last, under "#". */
export function groupBrands(brandMap?: { [initial: string]: GoodsBrandVO[] }): BrandGroups {
  const groups = Object.entries(brandMap ?? {}).map(([title, list]) => ({ title, list }));
  const named = (wanted: string) => groups.filter(({ title }) => title === wanted);
  return {
    list: [
      ...groups.filter(({ title }) => title !== RECOMMENDED && title !== OTHERS),
      ...named(OTHERS).map(({ list }) => ({ title: '#', list })),
    ],
    recommendList: named(RECOMMENDED),
  };
}

/** The ticked brands of both lists. A brand can be in both. */
export type BrandChoice = Readonly<Record<BrandTab, readonly Id[]>>;

const idsOf = (groups: readonly BrandGroup[]) => groups.flatMap(({ list }) => list.map(({ brandId }) => brandId));

export function chosenAmong({ list, recommendList }: BrandGroups, brandIds: readonly Id[]): BrandChoice {
  const chosen = (groups: readonly BrandGroup[]) => idsOf(groups).filter((id) => has(brandIds, id));
  return { list: chosen(list), recommendList: chosen(recommendList) };
}

/** Brands are chosen from one list at a time: a tap in one list clears the ticks in the other. */
export const tick = (choice: BrandChoice, tab: BrandTab, brandId: Id): BrandChoice => ({
  list: [],
  recommendList: [],
  [tab]: toggled(choice[tab], brandId),
});

export const brandIdsOf = ({ list, recommendList }: BrandChoice): Id[] => [...new Set([...recommendList, ...list])];

export const nameOf = ({ brandName = '', nickName }: GoodsBrandVO): string =>
  nickName ? `${brandName}  (${nickName})` : brandName;
