import type { CustomerLevelRightsVO, PayingMemberPriceVO } from '~/api/records/membership';

const NUMERALS = '一二三四五六七八九十';

/** What a price option is called: for how long it holds, or else its place in the list. */
export const optionName = ({ priceNum }: PayingMemberPriceVO, at: number): string =>
  priceNum ? `${priceNum}个月` : `方案${NUMERALS[at] ?? at + 1}`;

/** The rights of an option. What each of them is comes by itself, in the same order. */
export const rightsOf = (
  { payingMemberRightsRelVOS = [] }: PayingMemberPriceVO,
  told: readonly CustomerLevelRightsVO[] = [],
): Partial<CustomerLevelRightsVO>[] => payingMemberRightsRelVOS.map((right, at) => ({ ...right, ...told[at] }));
