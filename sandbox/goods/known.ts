/** SKUs for tests, pictures and journeys, named after their special trait. Each is the first SKU of its goods. */
export const known = {
  /** Green tea in one form: nothing special, always in stock. */
  plain: '9001001',
  /** A running shoe in three colours and six sizes. */
  severalSpecs: '9002001',
  /** Kiwi fruit that is sold out. */
  noStock: '9003001',
  /** At most 2 for each order. */
  purchaseLimit: '9004001',
  /** At least 5 for each order. */
  startSaleNum: '9005001',
  /** Headphones in a running flash sale, 2 to 5 pieces a buyer. */
  flashSale: '9006001',
  /** In a running presale, paid in full. */
  presale: '9007001',
  /** In a running presale, paid as a deposit and the rest. */
  deposit: '9008001',
  /** Appointments are possible now. It is sold two days later. */
  appointment: '9009001',
  /** Sold by the batch in two colours and three sizes, cheaper from 10 and from 50 pieces. */
  wholesale: '9010001',
  /** Costs money and points. */
  pointsPrice: '9011001',
  /** 200 SKUs: 20 colours and 10 models. */
  manySkus: '9012001',
  /** Cheaper for approved enterprise customers. */
  enterprisePrice: '9013001',
  /** Cheaper for members. */
  memberPrice: '9014001',
  /** Shown, but can't be bought. */
  notForSale: '9015001',
  /** From an outside goods source. */
  outsideSource: '9016001',
  /** Taken off sale: found by its id, in no list. */
  offShelf: '9017001',
  /** Cheaper when bought in a group. */
  groupon: '9018001',
  /** A film ticket: virtual goods, without address or freight. */
  virtual: '9019001',
  /** Milk that can be delivered periodically. */
  buyCycle: '9020001',
  /** Sold by a store whose contract has ended. */
  closedStore: '9021001',
  /** Takes part in three promotions of its store: amount off, one more to choose instead, and an exchange purchase. */
  promotions: '9022001',
  /** A mug in two colours that can also be had for points. Its points goods are `p9023001` and `p9023002`. */
  pointsGoods: '9023001',
  /** A guitar with a video. */
  video: '9024001',
  /** A rice cooker in a running snap-up. */
  snapUp: '9025001',
  /** Only companies may buy it. Its page says so. */
  restrictedSale: '9026001',
  /** Cherries. They can't be delivered to the first customer's second address. */
  fresh: '9027001',
  /** Cheaper for newcomers. Its page offers them a pack of coupons. */
  newcomerPrice: '9028001',
  /** A voucher. Its number and password are issued as soon as it is paid. */
  eCoupon: '9029001',
  /** Ten kilos of rice, with freight by weight. */
  heavy: '9030001',
  /** A tent, with freight by volume. */
  bulky: '9031001',
} as const;

export type Known = keyof typeof known;
