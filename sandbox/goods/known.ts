/** SKUs that tests, pictures and journeys may count on, by what is special about them. Each is its goods' first SKU. */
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
  /** Can be appointed now, sold two days later. */
  appointment: '9009001',
  /** Sold by the batch in two colours and three sizes, cheaper from 10 and from 50 pieces. */
  wholesale: '9010001',
  /** Costs money and points. */
  pointsPrice: '9011001',
  /** 200 SKUs: 20 colours, 10 models. */
  manySkus: '9012001',
  /** Cheaper for approved enterprise customers. */
  enterprisePrice: '9013001',
  /** Cheaper for members. */
  memberPrice: '9014001',
  /** Shown, but may not be sold. */
  notForSale: '9015001',
  /** From an outside goods source. */
  outsideSource: '9016001',
  /** Taken off the shelves: found by its id, in no list. */
  offShelf: '9017001',
  /** Can be bought by a group at a lower price. */
  groupon: '9018001',
  /** A film ticket: virtual goods, without address or freight. */
  virtual: '9019001',
  /** Milk that can be delivered periodically. */
  buyCycle: '9020001',
  /** Sold by a store whose contract has ended. */
  closedStore: '9021001',
  /** Takes part in an amount-off and an exchange-purchase promotion of its store and in one more, of which one is chosen. */
  promotions: '9022001',
  /** A mug in two colours that the points mall gives for points; its points goods are `p9023001` and `p9023002`. */
  pointsGoods: '9023001',
  /** A guitar with a film. */
  video: '9024001',
  /** A rice cooker in a running snap-up. */
  snapUp: '9025001',
  /** Only companies may buy it, and its page says so. */
  restrictedSale: '9026001',
  /** Cherries that are not sent to the first customer's second address. */
  fresh: '9027001',
  /** Cheaper for newcomers, who find a pack of coupons there. */
  newcomerPrice: '9028001',
  /** A voucher whose number and password come as soon as it is paid. */
  eCoupon: '9029001',
  /** Ten kilos of rice, whose delivery is paid by their weight. */
  heavy: '9030001',
  /** A tent, whose delivery is paid by its volume. */
  bulky: '9031001',
} as const;

export type Known = keyof typeof known;
