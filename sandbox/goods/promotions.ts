import { catalogue, type Goods, type Sku, shops } from './catalogue';

/** A level of a promotion. Its threshold is an amount in yuan (`fullAmount`) or a number of pieces. */
export interface Level {
  fullAmount?: number;
  fullCount?: number;
  reduction?: number;
  discount?: number;
  number?: number;
  choiceCount?: number;
  /** SKU ids of gifts, and prices of exchange goods by SKU id. */
  gifts?: string[];
  /** The buyer may take only one of the gifts. */
  isOneGift?: true;
  exchange?: Record<string, number>;
  /** Ids of coupons that the buyer gets after receiving his order. */
  coupons?: string[];
}
export interface Promotion {
  marketingId: number;
  /** 0 amount off, 1 discount, 2 gift, 3 fixed price, 4 cheaper second piece, 7 coupons back, 8 exchange purchase. */
  marketingType: 0 | 1 | 2 | 3 | 4 | 7 | 8;
  /** 0: thresholds are amounts, 1: they are numbers of pieces. */
  subType: 0 | 1;
  storeId: number;
  marketingDesc: string;
  levels: Level[];
}

type Plan = Omit<Promotion, 'marketingId' | 'storeId'>;

const amountOff: Plan = {
  marketingType: 0,
  subType: 0,
  marketingDesc: '满199减40，满399减100',
  levels: [
    { fullAmount: 199, reduction: 40 },
    { fullAmount: 399, reduction: 100 },
  ],
};
/** Each store also has one of these promotions. */
const others = (gifts: string[]): Plan[] => [
  {
    marketingType: 1,
    subType: 1,
    marketingDesc: '满2件9折，满3件8折',
    levels: [
      { fullCount: 2, discount: 0.9 },
      { fullCount: 3, discount: 0.8 },
    ],
  },
  {
    marketingType: 2,
    subType: 0,
    marketingDesc: '满299元赠好礼',
    levels: [
      { fullAmount: 299, gifts: gifts.slice(0, 1) },
      { fullAmount: 599, gifts: gifts.slice(1), isOneGift: true },
    ],
  },
  { marketingType: 4, subType: 1, marketingDesc: '满2件 第2件5折', levels: [{ number: 2, discount: 5 }] },
  { marketingType: 3, subType: 1, marketingDesc: '3件199元', levels: [{ choiceCount: 3, fullAmount: 199 }] },
];
const exchange = (...goods: Sku[]): Plan => {
  const offers = (count: number) =>
    Object.fromEntries(goods.slice(0, count).map(({ goodsInfoId, price }) => [goodsInfoId, Math.ceil(price / 2)]));
  return {
    marketingType: 8,
    subType: 0,
    marketingDesc: '满99元可换购',
    levels: [
      { fullAmount: 99, exchange: offers(1) },
      { fullAmount: 299, exchange: offers(2) },
    ],
  };
};

/** The store that gives coupons back, in place of one of its other promotions. */
export const GENEROUS = 1107;
const couponsBack: Plan = {
  marketingType: 7,
  subType: 0,
  marketingDesc: '满199元返券',
  levels: [
    { fullAmount: 199, coupons: [`back10-${GENEROUS}`] },
    { fullAmount: 399, coupons: [`back10-${GENEROUS}`, `back30-${GENEROUS}`] },
  ],
};

/** These promotions apply in addition to the one that a line takes part in. */
export const isExtra = ({ marketingType }: Pick<Promotion, 'marketingType'>): boolean =>
  marketingType === 7 || marketingType === 8;

/** The server's codes for kinds of rules: first by amount, then by pieces. */
const ruleKinds: Partial<Record<Promotion['marketingType'], [number, number]>> = {
  0: [0, 1],
  1: [2, 3],
  2: [4, 5],
  3: [6, 6],
  4: [7, 7],
  8: [10, 11],
};
export const ruleKindOf = ({ marketingType, subType }: Promotion): number | undefined =>
  ruleKinds[marketingType]?.[subType];

/** The promotions of each store. Its cheapest goods serve as gifts and exchange goods. */
const byStore = new Map<number, Promotion[]>(
  shops.map(({ storeId }) => {
    const [gift, second, third] = catalogue.goods
      .filter(
        ({ shop, traits }) => shop.storeId === storeId && !Object.keys(traits).some((trait) => trait !== 'promotions'),
      )
      .flatMap(({ skus }) => skus.slice(0, 1))
      .sort((a, b) => a.price - b.price);
    const plans =
      gift && second && third
        ? [
            amountOff,
            ...(storeId === GENEROUS
              ? [couponsBack]
              : others([gift, second, third].map(({ goodsInfoId }) => goodsInfoId)).filter(
                  (_, at) => at === storeId % 4,
                )),
            exchange(second, third),
          ]
        : [];
    return [storeId, plans.map((plan, at) => ({ ...plan, marketingId: storeId * 10 + at, storeId }))];
  }),
);

export const promotionById = new Map(
  [...byStore.values()].flat().map((promotion) => [promotion.marketingId, promotion]),
);

const FIXED_PRICE = 3;
const EXCHANGE = 8;

/** Goods sold in bundles don't count towards exchange purchases. */
export const isBundle = ({ marketingType }: Promotion): boolean => marketingType === FIXED_PRICE || marketingType === 4;

/** A fixed price for several pieces must be lower than their normal price. */
const isWorthIt = ({ marketingType, levels }: Promotion, { skus }: Goods): boolean =>
  marketingType !== FIXED_PRICE ||
  levels.every(({ fullAmount = 0, choiceCount = 1 }) => skus.every(({ price }) => price * choiceCount > fullAmount));

/** The promotions that goods take part in. Goods with an activity, a wholesale price or points have none. */
export function promotionsOf(goods: Goods): Promotion[] {
  const { shop, traits } = goods;
  if (traits.activity || traits.wholesale || traits.buyPoint) return [];
  const promotions = (byStore.get(shop.storeId) ?? []).filter(
    (promotion, place) => traits.promotions?.includes(place) && isWorthIt(promotion, goods),
  );
  const open = promotions.filter((promotion) => !isExtra(promotion));
  const neverCounts = open.length > 0 && open.every(isBundle);
  return promotions.filter(({ marketingType }) => !neverCounts || marketingType !== EXCHANGE);
}
