import type { FudianActivityCustomerVO } from '../api/records/checkout';
import { cents, sum } from './amounts';
import { type Goods, type Sku, shops, skuOf } from './goods/catalogue';
import { known } from './goods/known';
import { type Area, held, type Mall, pageOf, refuse } from './mall';
import type { Customer } from './people';
import { writeTime } from './time';

const DAY = 86_400_000;

/** What a card has paid, or got back. */
interface Use {
  /** 0 paid an order, 1 the order was called off, 2 goods were returned. */
  businessType: 0 | 1 | 2;
  /** The return, where there is one. */
  businessId: string;
  orderId: string;
  /** What it took from the card; less than nothing for what came back. */
  amount: number;
  time: number;
}

/** A card with welfare points that an employer gives for some goods; the names of its fields are the server's. */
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
  /** 0: for all goods. Otherwise what `scopeIds` are: 1 categories, 2 stores, 3 SKUs. */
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
  const { days, ...given } = card;
  const activityId = given.activityCustomerId - 450;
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
    ...given,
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
const taken = ({ uses }: WelfareCard) => sum(uses.map(({ amount }) => amount));
const leftOn = (card: WelfareCard) => cents(card.activityAmount - taken(card));
/** 1 can be used, 2 used up, 3 expired. */
const statusOf = (mall: Mall, card: WelfareCard): 1 | 2 | 3 => {
  if (leftOn(card) <= 0) return 2;
  return card.activityTimeEnd > mall.now() ? 1 : 3;
};

/** For some goods of an order a card for all goods names just these. */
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

/** Whether a customer's card buys some goods; a card that isn't his buys none. */
export function isForWelfareCard(mall: Mall, me: Customer | undefined, id: unknown, goods: Goods): boolean {
  const card = me && cardsOf(mall, me).find(({ activityCustomerId }) => activityCustomerId === Number(id));
  return card !== undefined && isFor(card, goods);
}

interface Wanted {
  activityCustomerId: unknown;
  skuId: string;
  skuUsePirce: number;
}
/** Has a card pay some goods of an order, as far as it can. */
export function spendCard(mall: Mall, me: Customer, orderId: string, use: Wanted): void {
  const { activityCustomerId: id, skuUsePirce: amount } = use;
  const card = cardsOf(mall, me).find(({ activityCustomerId }) => activityCustomerId === Number(id));
  if (!card || card.activityTimeEnd < mall.now()) return refuse('K080300', '福点已失效，请重新选择');
  if (!covers(card, skuOf(use.skuId)) || amount < 0) return refuse('K080303', '福点不适用于该商品，请重新选择');
  if (amount > leftOn(card)) return refuse('K080301', '福点余额不足，请重新选择');
  const before = card.uses.find((one) => one.orderId === orderId);
  if (before) before.amount = cents(before.amount + amount);
  else card.uses.push({ businessType: 0, businessId: orderId, orderId, amount, time: mall.now() });
}

const takenBy = ({ uses }: WelfareCard, order: string) =>
  sum(uses.filter(({ orderId }) => orderId === order).map(({ amount }) => amount));
/** Gives back a part of what an order has taken. Tells which card got how much. */
export function refundToCards(
  mall: Mall,
  me: Pick<Customer, 'customerId'>,
  orderId: string,
  { amount, returnId }: { amount: number; returnId: string },
) {
  let left = amount;
  return cardsOf(mall, me).flatMap((card) => {
    const returnPrice = cents(Math.min(left, takenBy(card, orderId)));
    left = cents(left - returnPrice);
    if (returnPrice <= 0) return [];
    card.uses.push({ businessType: 2, businessId: returnId, orderId, amount: -returnPrice, time: mall.now() });
    return [{ activityName: card.activityName, fudianCode: `FD${card.activityCustomerId}`, returnPrice }];
  });
}
/** Gives back what an order that was called off has taken. */
export function returnToCards(mall: Mall, me: Pick<Customer, 'customerId'>, orderId: string): void {
  for (const card of cardsOf(mall, me)) {
    const amount = -takenBy(card, orderId);
    if (amount) card.uses.push({ businessType: 1, businessId: orderId, orderId, amount, time: mall.now() });
  }
}

const usableOf = (mall: Mall, me: Customer) => cardsOf(mall, me).filter((card) => statusOf(mall, card) === 1);
/** What a customer's cards can still pay. */
export const welfarePoints = (mall: Mall, me: Customer): number => sum(usableOf(mall, me).map(leftOn));

const own = (mall: Mall, me: Customer, id: unknown): WelfareCard =>
  cardsOf(mall, me).find(({ activityCustomerId }) => activityCustomerId === Number(id)) ??
  refuse('K080300', '福点不存在');

function movementsOf({ activityAmount, uses }: WelfareCard) {
  let left = activityAmount;
  return uses
    .map(({ businessType, businessId, amount, time }) => {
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
      const found = inStatus(cardStatus).map((card) => record(mall, card, accessType === 1 ? goodsInfoIds : undefined));
      return {
        fudianActivityCustomerVOPage: pageOf(found, page),
        waitAmount: welfarePoints(mall, me),
        waitNum: inStatus(1).length,
        usedNum: inStatus(2).length,
        expiredNum: inStatus(3).length,
      };
    },
    'POST /fudianconsumerecord/page': ({ mall, me, body }) => ({
      fudianConsumeRecordVOPage: pageOf(movementsOf(own(mall, me, body.activityCustomerId)), body),
    }),
    'POST /fudianactivitycustomer/fudian-card-goods': ({ mall, me, body }) => ({
      fudianCardVO: record(mall, own(mall, me, body.activityCustomerId)),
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
              ...{ amount: Number(amount), time: mall.now() },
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
    const use = (card: WelfareCard | undefined, amount: number, number: string, daysAgo: number) =>
      card?.uses.push({
        ...{ businessType: 0, businessId: number, orderId: number, amount, time: mall.now() - daysAgo * DAY },
      });
    use(more[1], 100, 'O202612161733', 14);
    use(more[2], 35.5, 'O202612161733', 14);
    use(more[0], 20, 'O202612161733', 14);
    const [first] = more[0]?.uses ?? [];
    if (first)
      more[0]?.uses.push({
        ...first,
        businessType: 2,
        businessId: 'R202612220008',
        amount: -8,
        time: mall.now() - 9 * DAY,
      });
    cards(mall).set(me.customerId, [...cardsOf(mall, me), ...more]);
  },
};
