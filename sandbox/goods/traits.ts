/** Special traits of goods. Those that change a price are factors of the usual one. */
export interface Traits {
  /** 1: virtual goods, 2: e-coupons. */
  goodsType?: 1 | 2;
  /** The address of a video. */
  video?: string;
  soldOut?: true;
  offShelf?: true;
  notForSale?: true;
  /** The most and the fewest pieces of an order. */
  limit?: number;
  startSaleNum?: number;
  buyCycle?: true;
  /** Points to be paid on top of the price. */
  buyPoint?: number;
  /** The points mall gives it for points alone. */
  exchange?: true;
  wholesale?: true;
  fresh?: true;
  /** Kilos or cubic metres of one piece, if its freight depends on them. */
  weight?: number;
  cubage?: number;
  enterprise?: number;
  member?: number;
  paidMember?: number;
  newcomer?: number;
  /** The reason why only some customers may buy it. */
  restricted?: string;
  /** The distributor's share of the price. */
  commission?: number;
  /** Indexes in its store's list of promotions. */
  promotions?: number[];
  activity?: { kind: 'flashSale' | 'snapUp' | 'presale' | 'deposit' | 'appointment' | 'groupon'; price: number };
}

/** Each trait goes to every n-th of the goods. The n are odd, because an even n would always meet the same brands. */
export function traitsOf(number: number): Traits {
  const every = (step: number, first: number) => number % step === first;
  const activity = (kind: NonNullable<Traits['activity']>['kind'], price: number) => ({ activity: { kind, price } });
  return {
    promotions: [3, 5, 7].flatMap((step, place) => (number % step === 0 ? place : [])),
    ...(every(41, 17) && { soldOut: true }),
    ...(every(23, 4) && { limit: 5 }),
    ...(every(43, 6) && { startSaleNum: 3 }),
    ...(every(97, 5) && { buyPoint: 200 }),
    ...(every(47, 21) && { exchange: true }),
    ...(every(3, 0) && { enterprise: 0.88 }),
    ...(every(5, 1) && { member: 0.95 }),
    ...(every(11, 3) && { paidMember: 0.92 }),
    ...(every(7, 2) && { commission: 0.08 }),
    ...(every(29, 7) && activity('flashSale', 0.7)),
    ...(every(37, 9) && activity('groupon', 0.8)),
    ...(every(83, 8) && activity('snapUp', 0.75)),
    ...(every(89, 11) && activity('presale', 0.9)),
    ...(every(101, 13) && activity('appointment', 0.85)),
  };
}
