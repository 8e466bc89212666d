import type { MarketingPluginLabelVO } from '~/api/records/goods';

export type { MarketingPluginLabelVO };

/** The server's codes for the activities, special prices and promotions that apply to goods. */
export const MarketingTypeEnum = {
  FullReduction: 0,
  FullFold: 1,
  FullGift: 2,
  /** A fixed price for several items together. */
  FinalPrice: 3,
  SecondHalfPrice: 4,
  FlashSale: 5,
  FullCoupon: 7,
  /** Another item at a special price (换购). */
  Preferential: 8,
  Groupon: 101,
  Presale: 102,
  /** Sold by appointment only. */
  Reserve: 103,
  /** Resold by a distributor. */
  Distribution: 104,
  Coupon: 106,
  MemberLevelPrice: 107,
  MemberPrice: 108,
  EnterprisePrice: 109,
  SnapUp: 111,
  SnapSale: 111,
  PayMemberLevelPrice: 112,
  NewPrice: 114,
} as const;

export type MarketingType = (typeof MarketingTypeEnum)[keyof typeof MarketingTypeEnum];

export type Labels = readonly MarketingPluginLabelVO[] | null;

/** A SKU's labels by type, one for each type. */
export type MarketingMap = { readonly [type: number]: MarketingPluginLabelVO | undefined };

const { Preferential, ...indexed } = MarketingTypeEnum;
const INDEXED = new Set<number | undefined>(Object.values(indexed));

/** Activities that replace the special prices of members and enterprises. */
const SPECIAL = [
  MarketingTypeEnum.FlashSale,
  MarketingTypeEnum.SnapUp,
  MarketingTypeEnum.Groupon,
  MarketingTypeEnum.Presale,
  MarketingTypeEnum.Reserve,
  MarketingTypeEnum.Distribution,
];

/** Promotions that depend on the whole order, sorted as they are displayed. */
const FULL: (number | undefined)[] = [
  MarketingTypeEnum.FullReduction,
  MarketingTypeEnum.FullFold,
  MarketingTypeEnum.FullGift,
  MarketingTypeEnum.FinalPrice,
  MarketingTypeEnum.SecondHalfPrice,
  Preferential,
  MarketingTypeEnum.FullCoupon,
];

/** Labels that are not promotions from which a buyer could choose for a line of the cart. */
const NOT_CHOSEN: number[] = [
  MarketingTypeEnum.Coupon,
  MarketingTypeEnum.Distribution,
  MarketingTypeEnum.EnterprisePrice,
  MarketingTypeEnum.MemberPrice,
  MarketingTypeEnum.MemberLevelPrice,
  MarketingTypeEnum.PayMemberLevelPrice,
  MarketingTypeEnum.FullCoupon,
];

/** Maps each type to its last label. Labels of mark-up purchases are left out. */
export function getMarketings(labels?: Labels): MarketingMap {
  return Object.fromEntries(
    (labels ?? []).filter((label) => INDEXED.has(label.marketingType)).map((label) => [label.marketingType, label]),
  );
}

/** The first label of the type. */
export const getMarketing = (labels: Labels | undefined, type: MarketingType): MarketingPluginLabelVO | null =>
  labels?.find((label) => label.marketingType === type) ?? null;

export function getMarketingMulit(
  labels: Labels = [],
  types: MarketingType | readonly MarketingType[],
): MarketingPluginLabelVO[] {
  const wanted: (number | undefined)[] = [types].flat();
  return (labels ?? []).filter((label) => wanted.includes(label.marketingType));
}

export const getMarketingFull = (labels?: Labels): MarketingPluginLabelVO[] =>
  (labels ?? [])
    .filter((label) => FULL.includes(label.marketingType))
    .sort((a, b) => FULL.indexOf(a.marketingType) - FULL.indexOf(b.marketingType));

export const isExist = (map: MarketingMap, type: MarketingType): boolean => map[type] !== undefined;

export const isExistSomeMarketing = (labels: Labels | undefined, types: readonly MarketingType[]): boolean =>
  getMarketingMulit(labels, types).length > 0;

/**
 * Whether goods are in a flash sale or a presale, or sold by appointment. Only their page shows these terms, and in the
 * cart such goods would cost more or could not be ordered. So lists open the page instead of adding them to the cart.
 */
export const isSoldApart = (labels: Labels | undefined): boolean =>
  isExistSomeMarketing(labels, [
    MarketingTypeEnum.FlashSale,
    MarketingTypeEnum.SnapUp,
    MarketingTypeEnum.Presale,
    MarketingTypeEnum.Reserve,
  ]);

export const isExistSpecialMarketing = (map: MarketingMap): boolean => SPECIAL.some((type) => isExist(map, type));

export const filterMarketing = (type: number): boolean => NOT_CHOSEN.includes(type);
