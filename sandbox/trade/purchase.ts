import type { PurchaseSnapshot, TradeBuyCycleVO, TradeMarketing } from '~/api/records/checkout';
import type { TradeItemVO } from '~/api/records/trade';
import { cents, split, sum } from '../amounts';
import { checkBuyable } from '../goods/buyable';
import { type Sku, skuOf } from '../goods/catalogue';
import { takenLevel } from '../goods/offers';
import { type Level, type Promotion, promotionById, promotionsOf } from '../goods/promotions';
import { priceOf, type Viewer } from '../goods/record';
import type { Shop } from '../goods/shops';
import { delivers, type Place } from '../goods/stock';
import { held, type Mall, refuse } from '../mall';
import type { Customer } from '../people';

interface PurchaseItem {
  skuId: string;
  num: number;
  /** Yuan per piece, if this way of buying has its own price. */
  price?: number;
  /** Flags of the line, such as `isBookingSaleGoods`. */
  marks?: Partial<TradeItemVO>;
}

/** The goods that a buyer is about to order. Each way of buying writes it. Each request works the prices out anew. */
export interface Purchase {
  items: PurchaseItem[];
  promotions?: readonly TradeMarketing[];
  place?: Place;
  /** Fields that this way of buying adds to the checkout's snapshot. */
  kind?: Omit<Partial<PurchaseSnapshot>, 'tradeConfirmItems'>;
  /** The name of this way of buying, if it has special terms: see `wayOfBuying`. */
  way?: string;
  /** The plan of periodic deliveries. */
  cycle?: TradeBuyCycleVO;
  /** Gift cards may pay for the goods. */
  takesGiftCards?: boolean;
  /** The pick-up card that pays for the goods. */
  pickUpCardId?: number;
  /** Delivery is free. */
  isSentFree?: boolean;
  /** The ordered lines are removed from the cart. */
  fromCart?: boolean;
}

const purchases = held(() => new Map<string, Purchase>());

/** Stores the customer's purchase. It replaces the one before. */
export function preparePurchase(
  mall: Mall,
  me: Customer,
  purchase: Purchase,
  /** Stores whose goods the buyer collects himself. The address doesn't matter for them. */
  fetchedFrom: readonly number[] = [],
): void {
  if (!purchase.items.length) refuse('K000009', '请选择商品');
  for (const { skuId, num } of purchase.items) {
    const sku = skuOf(skuId);
    const place = fetchedFrom.includes(sku.goods.shop.storeId) ? undefined : purchase.place;
    checkBuyable({ mall, me, place }, sku, num);
    const { startSaleNum = 1 } = sku.goods.traits;
    if (num < startSaleNum) refuse('K050026', `该商品${startSaleNum}${sku.goods.unit}起售`, { errorData: [skuId] });
  }
  const offers = (purchase.promotions ?? []).flatMap(({ preferentialSkuIds = [] }) => preferentialSkuIds);
  for (const skuId of offers) checkBuyable({ mall, me, place: purchase.place }, skuOf(skuId), 1);
  purchases(mall).set(me.customerId, purchase);
}

/** Refuses an address to which some of the goods aren't delivered. */
export function checkReach(skuIds: readonly string[], place?: Place): void {
  const far = skuIds.map(skuOf).find((sku) => !delivers(sku, place));
  if (far) refuse('K050053', `${far.goods.name}不支持配送到该地址`);
}

/** SKU ids that each buyer saw last in a checkout. A change of address is checked for these. */
const inView = held(() => new Map<string, readonly string[]>());
export const show = (mall: Mall, me: Customer, items: readonly Pick<PurchaseItem, 'skuId'>[]): void =>
  void inView(mall).set(
    me.customerId,
    items.map(({ skuId }) => skuId),
  );
export const shownTo = (mall: Mall, me: Customer): readonly string[] => inView(mall).get(me.customerId) ?? [];

export const purchaseOf = (mall: Mall, me: Customer): Purchase =>
  purchases(mall).get(me.customerId) ?? refuse('K050006', '订单信息已失效，请重新下单');
export const dropPurchase = (mall: Mall, me: Customer): boolean => purchases(mall).delete(me.customerId);

export function lineOf(
  viewer: Viewer,
  sku: Sku,
  { num, price = priceOf(viewer, sku, num), marks }: Omit<PurchaseItem, 'skuId'>,
) {
  const { goods } = sku;
  const { thirdPlatformType, storeId } = goods.shop;
  return {
    skuId: sku.goodsInfoId,
    skuName: goods.name,
    pic: goods.pictures[0] ?? '',
    specDetails: sku.specText,
    unit: goods.unit,
    num,
    price,
    levelPrice: price,
    splitPrice: cents(price * num * (marks?.buyCycleNum ?? 1)),
    buyPoint: goods.traits.buyPoint ?? 0,
    cateId: goods.category.cateId,
    storeId,
    marketingIds: [] as number[],
    marketingLevelIds: [] as number[],
    pluginType: 0,
    startSaleNum: goods.traits.startSaleNum,
    ...(thirdPlatformType !== undefined && { thirdPlatformType, providerId: String(storeId) }),
    ...marks,
  };
}
export type Line = ReturnType<typeof lineOf>;

/** Yuan that a promotion's level takes off the lines. */
export function reduction({ marketingType }: Promotion, level: Level, lines: Pick<Line, 'num' | 'price'>[]): number {
  const amount = sum(lines.map(({ num, price }) => num * price));
  const prices = lines.flatMap(({ num, price }) => Array<number>(num).fill(price)).sort((a, b) => b - a);
  switch (marketingType) {
    case 0:
      return Math.min(amount, level.reduction ?? 0);
    case 1:
      return cents(amount - cents(amount * (level.discount ?? 1)));
    case 3: {
      // Packs are made from the most expensive pieces on. A pack never costs more than its pieces.
      const count = level.choiceCount ?? 1;
      const packs = Array.from({ length: Math.floor(prices.length / count) }, (_, at) =>
        sum(prices.slice(at * count, (at + 1) * count)),
      );
      return sum(packs.map((pieces) => Math.max(0, pieces - (level.fullAmount ?? 0))));
    }
    case 4: {
      const cheaper = prices.slice(prices.length - Math.floor(prices.length / (level.number ?? 2)));
      return sum(cheaper.map((price) => cents(price * (1 - (level.discount ?? 10) / 10))));
    }
    default:
      return 0;
  }
}

/** Whether a promotion that the buyer has chosen no longer applies to his goods. */
export const isStale = ({ marketingId, skuIds }: TradeMarketing): boolean => {
  const promotion = promotionById.get(Number(marketingId));
  return !promotion || skuIds.some((skuId) => !promotionsOf(skuOf(skuId).goods).includes(promotion));
};

function priceStore(viewer: Viewer, purchase: Purchase, shop: Shop) {
  const tradeItems = purchase.items
    .map((item) => ({ item, sku: skuOf(item.skuId) }))
    .filter(({ sku }) => sku.goods.shop === shop)
    .map(({ item, sku }) => lineOf(viewer, sku, item));
  const gifts: Line[] = [];
  const preferential: Line[] = [];
  const discountsPrice: { amount: number; type: number }[] = [];
  const choices = (purchase.promotions ?? []).filter((one) => !isStale(one));
  const tradeConfirmMarketingList = choices.flatMap((choice) => {
    const promotion = promotionById.get(Number(choice.marketingId)) as Promotion;
    if (promotion.storeId !== shop.storeId) return [];
    const lines = tradeItems.filter(({ skuId }) => choice.skuIds.includes(skuId));
    const level = takenLevel(
      promotion,
      choice.marketingLevelId,
      sum(lines.map(({ num, price }) => num * price)),
      lines.reduce((all, { num }) => all + num, 0),
    );
    if (!level) return [];
    const { marketingId, marketingType } = promotion;
    const marketingLevelId = marketingId * 10 + promotion.levels.indexOf(level);
    const marks = { marketingIds: [marketingId], marketingLevelIds: [marketingLevelId] };
    for (const line of lines) {
      line.marketingIds.push(marketingId);
      line.marketingLevelIds.push(marketingLevelId);
    }
    // Without a choice the buyer gets the gifts of the level; if he may take only one, the first.
    const { gifts: offered = [], isOneGift } = level;
    const usual = isOneGift ? offered.slice(0, 1) : offered;
    const giftIds = choice.giftSkuIds?.filter((skuId) => offered.includes(skuId)) ?? usual;
    gifts.push(...giftIds.map((skuId) => lineOf(viewer, skuOf(skuId), { num: 1, price: 0, marks })));
    for (const skuId of choice.preferentialSkuIds ?? []) {
      const price = level.exchange?.[skuId];
      if (price !== undefined) preferential.push(lineOf(viewer, skuOf(skuId), { num: 1, price, marks }));
    }
    const amount = reduction(promotion, level, lines);
    const shares = split(
      amount,
      lines.map(({ splitPrice }) => splitPrice),
    );
    for (const [at, line] of lines.entries()) line.splitPrice = cents(line.splitPrice - (shares[at] ?? 0));
    if (amount) discountsPrice.push({ amount, type: marketingType });
    return [{ ...choice, marketingId, marketingLevelId, marketingType, marketingDesc: promotion.marketingDesc }];
  });
  const goodsPrice = sum(
    [...tradeItems, ...preferential].map(({ num, price, buyCycleNum = 1 }: TradeItemVO) => num * price * buyCycleNum),
  );
  return {
    supplier: {
      storeId: shop.storeId,
      supplierId: shop.storeId,
      storeName: shop.storeName,
      isSelf: shop.companyType === 0,
      freightTemplateType: 0,
    },
    tradeItems,
    gifts,
    preferential,
    tradePrice: {
      goodsPrice,
      totalTax: 0,
      deliveryPrice: 0,
      totalPrice: sum([...tradeItems, ...preferential].map(({ splitPrice }) => splitPrice)),
    },
    discountsPrice,
    tradeConfirmMarketingList,
    ...(purchase.cycle && { tradeBuyCycleVO: purchase.cycle }),
  };
}
export type StoreBlock = ReturnType<typeof priceStore>;

/** The purchase at current prices: one block per store. The `splitPrice` of a block's lines add up to its amount. */
export function pricePurchase(mall: Mall, me: Customer, purchase: Purchase) {
  const viewer = { mall, me, place: purchase.place };
  const goods = purchase.items.map(({ skuId }) => skuOf(skuId).goods);
  const blocks = [...new Set(goods.map(({ shop }) => shop))].map((shop) => priceStore(viewer, purchase, shop));
  const all = (amount: (block: StoreBlock) => number) => sum(blocks.map(amount));
  // A purchase of both tickets and card coupons has both flags.
  const hasOnlyVirtual = (type: 1 | 2) =>
    goods.every(({ traits }) => traits.goodsType) && goods.some(({ traits }) => traits.goodsType === type);
  return {
    tradeConfirmItems: blocks,
    couponCodes: [],
    goodsTotalPrice: all(({ tradePrice }) => tradePrice.goodsPrice),
    totalTaxPrice: 0,
    discountsTotalPrice: all(({ discountsPrice }) => sum(discountsPrice.map(({ amount }) => amount))),
    totalPrice: all(({ tradePrice }) => tradePrice.totalPrice),
    totalBuyPoint: all(({ tradeItems }) => sum(tradeItems.map(({ buyPoint, num }) => buyPoint * num))),
    orderTagVO: { virtualFlag: hasOnlyVirtual(1), electronicCouponFlag: hasOnlyVirtual(2) },
    ...purchase.kind,
  };
}
