import type { FudianActivityCustomerVO } from '../api/records/checkout';
import { cents, sum } from './amounts';
import { type Goods, type Sku, shops, skuOf } from './goods/catalogue';
import { known } from './goods/known';
import { type Area, held, type Mall, pageOf, refuse } from './mall';
import type { Customer } from './people';
import { writeTime } from './time';

const DAY = 86_400_000;

/** A payment by a card, or a refund to it. */
interface Use {
  /** 0 payment, 1 refund of a cancelled order, 2 refund of a return. */
  businessType: 0 | 1 | 2;
  /** The number of the return or, without one, of the order. */
  businessId: string;
  orderId: string;
  /** Yuan by SKU id; negative for refunds. */
  bySku: Record<string, number>;
  time: number;
}

/** A card with welfare points from an employer. Field names are the server's. */
interface WelfareCard {
  activityCustomerId: number;
  activityId: number;
  ruleId: number;
  activityName: string;
  organizationName: string;
  /** 1: for special purposes. */
  activityType: 0 | 1;
  activityTimeBegin: number;
  activityTimeEnd: number;
  activityAmount: number;
  /** 0 all goods; otherwise the kind of `scopeIds`: 1 categories, 2 stores, 3 SKUs. */
  ruleType: 0 | 1 | 2 | 3;
  scopeIds: (string | number)[];
  uses: Use[];
}

const EMPLOYER = '杭州云栖科技有限公司';
const ownShops = shops.filter(({ companyType }) => companyType === 0).map(({ storeId }) => storeId);

const makeCard = (
  mall: Mall,
  card: Pick<WelfareCard, 'activityCustomerId' | 'activityName' | 'activityAmount'> &
    Partial<WelfareCard> & { days: number },
): WelfareCard => {
  const { days, ...rest } = card;
  const activityId = rest.activityCustomerId - 450;
  return {
    activityId,
    ruleId: activityId * 10,
    organizationName: EMPLOYER,
    activityType: 0,
    activityTimeBegin: mall.now() - 20 * DAY,
    activityTimeEnd: mall.now() + days * DAY,
    ruleType: 0,
    scopeIds: [],
    uses: [],
    ...rest,
  };
};

const cards = held((mall) => {
  const first = [
    makeCard(mall, {
      activityCustomerId: 501,
      activityName: '新春关怀福点',
      days: 40,
      activityAmount: 60,
      ruleType: 2,
      scopeIds: ownShops,
    }),
    makeCard(mall, {
      activityCustomerId: 502,
      activityName: '健步节专项福点',
      activityType: 1,
      days: 10,
      activityAmount: 500,
      ruleType: 1,
      scopeIds: [skuOf(known.severalSpecs).goods.category.cateId],
    }),
  ];
  return new Map([['c1001', first]]);
});

const cardsOf = (mall: Mall, { customerId }: Pick<Customer, 'customerId'>) => cards(mall).get(customerId) ?? [];
const amountOf = ({ bySku }: Pick<Use, 'bySku'>) => sum(Object.values(bySku));
const spentOn = ({ uses }: WelfareCard) => sum(uses.map(amountOf));
const leftOn = (card: WelfareCard) => cents(card.activityAmount - spentOn(card));
/** 1 usable, 2 used up, 3 expired. */
const statusOf = (mall: Mall, card: WelfareCard): 1 | 2 | 3 => {
  if (leftOn(card) <= 0) return 2;
  return card.activityTimeEnd > mall.now() ? 1 : 3;
};

/** A card for all goods has no `scopeIds` of its own. The record then lists the SKUs that were asked about. */
const record = (
  mall: Mall,
  { uses, ...card }: WelfareCard,
  goodsInfoIds?: readonly string[],
): FudianActivityCustomerVO => {
  const left = leftOn({ ...card, uses });
  const hasExpired = statusOf(mall, { ...card, uses }) === 3;
  return {
    ...card,
    ...(card.ruleType === 0 && { scopeIds: [...(goodsInfoIds ?? [])] }),
    activityTimeBegin: writeTime(card.activityTimeBegin),
    activityTimeEnd: writeTime(card.activityTimeEnd),
    usedAmount: cents(card.activityAmount - left),
    expiredAmount: hasExpired ? left : 0,
    waitAmount: hasExpired ? 0 : left,
    balance: left,
  };
};

const isFor = ({ ruleType, scopeIds }: WelfareCard, { category, shop, skus }: Goods): boolean =>
  ruleType === 0 ||
  (ruleType === 3
    ? skus.some(({ goodsInfoId }) => scopeIds.includes(goodsInfoId))
    : scopeIds.includes(ruleType === 1 ? category.cateId : shop.storeId));
const covers = (card: WelfareCard, sku: Sku): boolean =>
  card.ruleType === 3 ? card.scopeIds.includes(sku.goodsInfoId) : isFor(card, sku.goods);

/** Whether the card is the customer's and can pay for the goods. */
export function isForWelfareCard(mall: Mall, me: Customer | undefined, id: unknown, goods: Goods): boolean {
  const card = me && cardsOf(mall, me).find(({ activityCustomerId }) => activityCustomerId === Number(id));
  return card !== undefined && isFor(card, goods);
}

interface Wanted {
  activityCustomerId: unknown;
  skuId: string;
  skuUsePirce: number;
}
/** Pays for some goods of an order with a card. */
export function spendCard(mall: Mall, me: Customer, orderId: string, use: Wanted): void {
  const { activityCustomerId: id, skuUsePirce: amount } = use;
  const card = cardsOf(mall, me).find(({ activityCustomerId }) => activityCustomerId === Number(id));
  if (!card || card.activityTimeEnd < mall.now()) return refuse('K080300', '福点已失效，请重新选择');
  if (!covers(card, skuOf(use.skuId)) || amount < 0) return refuse('K080303', '福点不适用于该商品，请重新选择');
  if (amount > leftOn(card)) return refuse('K080301', '福点余额不足，请重新选择');
  const before = card.uses.find((one) => one.orderId === orderId);
  const { bySku } = before ?? { bySku: {} as Use['bySku'] };
  bySku[use.skuId] = cents((bySku[use.skuId] ?? 0) + amount);
  if (!before) card.uses.push({ businessType: 0, businessId: orderId, orderId, bySku, time: mall.now() });
}

/** Yuan that a card has paid for an order, by SKU, without refunds. */
function takenBy({ uses }: WelfareCard, order: string): [skuId: string, amount: number][] {
  const orderUses = uses.filter(({ orderId }) => orderId === order);
  const skuIds = [...new Set(orderUses.flatMap(({ bySku }) => Object.keys(bySku)))];
  return skuIds.map((skuId) => [skuId, sum(orderUses.map(({ bySku }) => bySku[skuId] ?? 0))]);
}
/** Refunds returned goods to the cards that had paid for them. Returns the amount for each card. */
export function refundToCards(
  mall: Mall,
  me: Pick<Customer, 'customerId'>,
  orderId: string,
  { lines, returnId }: { lines: readonly { skuId: string; fudianCardPrice: number }[]; returnId: string },
) {
  const due = new Map<string, number>();
  for (const { skuId, fudianCardPrice } of lines) due.set(skuId, cents((due.get(skuId) ?? 0) + fudianCardPrice));
  return cardsOf(mall, me).flatMap((card) => {
    const bySku: Use['bySku'] = {};
    for (const [skuId, amount] of takenBy(card, orderId)) {
      const back = Math.min(due.get(skuId) ?? 0, amount);
      due.set(skuId, cents((due.get(skuId) ?? 0) - back));
      bySku[skuId] = -back;
    }
    const returnPrice = -amountOf({ bySku });
    if (returnPrice <= 0) return [];
    card.uses.push({ businessType: 2, businessId: returnId, orderId, bySku, time: mall.now() });
    return [{ activityName: card.activityName, fudianCode: `FD${card.activityCustomerId}`, returnPrice }];
  });
}
/** Refunds a cancelled order to its cards. */
export function returnToCards(mall: Mall, me: Pick<Customer, 'customerId'>, orderId: string): void {
  for (const card of cardsOf(mall, me)) {
    const bySku = Object.fromEntries(takenBy(card, orderId).map(([skuId, amount]) => [skuId, -amount]));
    if (amountOf({ bySku })) card.uses.push({ businessType: 1, businessId: orderId, orderId, bySku, time: mall.now() });
  }
}

const usableOf = (mall: Mall, me: Customer) => cardsOf(mall, me).filter((card) => statusOf(mall, card) === 1);
/** Yuan left on the customer's usable cards. */
export const welfarePoints = (mall: Mall, me: Customer): number => sum(usableOf(mall, me).map(leftOn));

const ownCard = (mall: Mall, me: Customer, id: unknown): WelfareCard =>
  cardsOf(mall, me).find(({ activityCustomerId }) => activityCustomerId === Number(id)) ??
  refuse('K080300', '福点不存在');

function movementsOf({ activityAmount, uses }: WelfareCard) {
  let left = activityAmount;
  return uses
    .map(({ businessType, businessId, bySku, time }) => {
      const amount = amountOf({ bySku });
      const beforeBalance = left;
      left = cents(left - amount);
      const tradeTime = writeTime(time);
      return { businessType, businessId, beforeBalance, afterBalance: left, tradeBalance: Math.abs(amount), tradeTime };
    })
    .reverse();
}

export const welfareCards: Area = {
  customers: {
    'POST /fudianactivitycustomer/page': ({ mall, me, body }) => {
      const { cardStatus = 1, accessType, goodsInfoIds, ...page } = body;
      const all = cardsOf(mall, me);
      const inStatus = (status: number) => all.filter((card) => statusOf(mall, card) === status);
      const rows = inStatus(cardStatus).map((card) => record(mall, card, accessType === 1 ? goodsInfoIds : undefined));
      return {
        fudianActivityCustomerVOPage: pageOf(rows, page),
        waitAmount: welfarePoints(mall, me),
        waitNum: inStatus(1).length,
        usedNum: inStatus(2).length,
        expiredNum: inStatus(3).length,
      };
    },
    'POST /fudianconsumerecord/page': ({ mall, me, body }) => ({
      fudianConsumeRecordVOPage: pageOf(movementsOf(ownCard(mall, me, body.activityCustomerId)), body),
    }),
    'POST /fudianactivitycustomer/fudian-card-goods': ({ mall, me, body }) => ({
      fudianCardVO: record(mall, ownCard(mall, me, body.activityCustomerId)),
    }),
    'POST /fudianactivitycustomer/checkUserFudianCard': ({ mall, me, body }) => {
      for (const { activityCustomerId, fudianCardItemCommitList } of body.fudianCardCommitList) {
        const card = usableOf(mall, me).find((one) => one.activityCustomerId === Number(activityCustomerId));
        const amount = sum(fudianCardItemCommitList.map(({ skuUsePirce }) => skuUsePirce));
        if (!card || amount > leftOn(card)) refuse('K080041', '福点抵扣金额发生变化，请重新选择');
      }
    },
  },
  controls: {
    'spend welfare points': {
      title: '福点在别处被使用（activityCustomerId，amount）',
      needs: ['activityCustomerId', 'amount'],
      run: (mall, { activityCustomerId, amount = '10' }) => {
        for (const card of [...cards(mall).values()].flat())
          if (card.activityCustomerId === Number(activityCustomerId))
            card.uses.push({
              ...{ businessType: 0, businessId: 'O202612240017', orderId: 'O202612240017' },
              ...{ bySku: { [known.plain]: Number(amount) }, time: mall.now() },
            });
      },
    },
  },
  liveIn: (mall, me) => {
    const more = [
      makeCard(mall, { activityCustomerId: 503, activityName: '全员普惠福点', days: 60, activityAmount: 120 }),
      makeCard(mall, { activityCustomerId: 504, activityName: '中秋团圆福点', days: 5, activityAmount: 100 }),
      makeCard(mall, { activityCustomerId: 505, activityName: '国庆出游福点', days: -3, activityAmount: 80 }),
    ];
    cards(mall).set(me.customerId, [...cardsOf(mall, me), ...more]);
  },
};
