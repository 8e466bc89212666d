import type { CustomerLevelRightsVO, PayingMemberPriceVO } from '~/api/records/membership';

const NUMERALS = '一二三四五六七八九十';

/** The name of a price option: its duration, or else its number in the list. */
export const optionName = ({ priceNum }: PayingMemberPriceVO, at: number): string =>
  priceNum ? `${priceNum}个月` : `方案${NUMERALS[at] ?? at + 1}`;

/** The rights of an option. Their descriptions come in a separate answer, in the same order. */
export const rightsOf = (
  { payingMemberRightsRelVOS = [] }: PayingMemberPriceVO,
  descriptions: readonly CustomerLevelRightsVO[] = [],
): Partial<CustomerLevelRightsVO>[] => payingMemberRightsRelVOS.map((right, at) => ({ ...right, ...descriptions[at] }));
