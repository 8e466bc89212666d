import { cents, sum } from './amounts';
import { type Sku, shops, skuOf } from './goods/catalogue';
import { known } from './goods/known';
import { type Area, type Asked, held, type Mall, pageOf, refuse } from './mall';
import type { Customer } from './people';
import { writeTime } from './time';

const DAY = 86_400_000;

/** A card with welfare points that an employer gives for some goods; the names of its fields are the server's. */
interface WelfareCard {
  activityCustomerId: number;
  activityId: number;
  activityName: string;
  /** 1: for special purposes. */
  activityType: 0 | 1;
  activityTimeBegin: number;
  activityTimeEnd: number;
  activityAmount: number;
  usedAmount: number;
  /** What `scopeIds` are: 0 SKUs, 1 categories, 2 stores. */
  ruleType: 0 | 1 | 2;
  scopeIds: (string | number)[];
  /** What orders have taken from it. */
  uses: { orderId: string; amount: number }[];
}

const cards = held((mall) => {
  const since = { activityTimeBegin: mall.now() - 20 * DAY, usedAmount: 0 };
  const first: WelfareCard[] = [
    {
      ...since,
      activityCustomerId: 501,
      activityId: 51,
      activityName: '新春关怀福点',
      activityType: 0,
      activityTimeEnd: mall.now() + 40 * DAY,
      activityAmount: 60,
      ruleType: 2,
      scopeIds: shops.filter(({ companyType }) => companyType === 0).map(({ storeId }) => storeId),
      uses: [],
    },
    {
      ...since,
      activityCustomerId: 502,
      activityId: 52,
      activityName: '健步节专项福点',
      activityType: 1,
      activityTimeEnd: mall.now() + 10 * DAY,
      activityAmount: 500,
      ruleType: 1,
      scopeIds: [skuOf(known.severalSpecs).goods.category.cateId],
      uses: [],
    },
  ];
  return new Map([['c1001', first]]);
});

const cardsOf = (mall: Mall, { customerId }: Pick<Customer, 'customerId'>) => cards(mall).get(customerId) ?? [];
const leftOn = ({ activityAmount, uses }: WelfareCard) =>
  cents(activityAmount - uses.reduce((all, { amount }) => all + amount, 0));

const record = ({ uses, ...card }: WelfareCard) => {
  const left = leftOn({ ...card, uses });
  return {
    ...card,
    activityTimeBegin: writeTime(card.activityTimeBegin),
    activityTimeEnd: writeTime(card.activityTimeEnd),
    usedAmount: cents(card.activityAmount - left),
    expiredAmount: 0,
    waitAmount: left,
    balance: left,
  };
};

const covers = ({ ruleType, scopeIds }: WelfareCard, { goodsInfoId, goods }: Sku): boolean =>
  scopeIds.includes([goodsInfoId, goods.category.cateId, goods.shop.storeId][ruleType] ?? '');

interface Use {
  activityCustomerId: unknown;
  skuId: string;
  skuUsePirce: number;
}
/** Has a card pay some goods of an order, as far as it can. */
export function spendCard(mall: Mall, me: Customer, orderId: string, use: Use): void {
  const { activityCustomerId: id, skuUsePirce: amount } = use;
  const card = cardsOf(mall, me).find(({ activityCustomerId }) => activityCustomerId === Number(id));
  if (!card || card.activityTimeEnd < mall.now()) return refuse('K080300', '福点已失效，请重新选择');
  if (!covers(card, skuOf(use.skuId)) || amount < 0) return refuse('K080303', '福点不适用于该商品，请重新选择');
  if (amount > leftOn(card)) return refuse('K080301', '福点余额不足，请重新选择');
  card.uses.push({ orderId, amount });
}
/** Gives back a part of what an order has taken. Tells which card got how much. */
export function refundToCards(mall: Mall, me: Pick<Customer, 'customerId'>, orderId: string, amount: number) {
  let left = amount;
  return cardsOf(mall, me).flatMap(({ activityName, activityCustomerId, uses }) => {
    const taken = uses.filter((use) => use.orderId === orderId).reduce((all, use) => all + use.amount, 0);
    const returnPrice = cents(Math.min(left, taken));
    left = cents(left - returnPrice);
    if (returnPrice <= 0) return [];
    uses.push({ orderId, amount: -returnPrice });
    return [{ activityName, fudianCode: `FD${activityCustomerId}`, returnPrice }];
  });
}
/** Gives back what an order that was called off has taken. */
export function returnToCards(mall: Mall, me: Pick<Customer, 'customerId'>, orderId: string): void {
  for (const card of cardsOf(mall, me)) card.uses = card.uses.filter((use) => use.orderId !== orderId);
}

const usableOf = (mall: Mall, me: Customer) =>
  cardsOf(mall, me).filter((card) => card.activityTimeEnd > mall.now() && leftOn(card) > 0);
/** What a customer's cards can still pay. */
export const welfarePoints = (mall: Mall, me: Customer): number => sum(usableOf(mall, me).map(leftOn));

export const welfareCards: Area = {
  customers: {
    'POST /fudianactivitycustomer/page': ({ mall, me, body }: Asked<{ pageNum?: number; pageSize?: number }>) => ({
      fudianActivityCustomerVOPage: pageOf(usableOf(mall, me).map(record), body),
      waitAmount: welfarePoints(mall, me),
    }),
  },
};
