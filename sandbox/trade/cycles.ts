import { skuOf } from '../goods/catalogue';
import { priceOf } from '../goods/record';
import { shopRecord } from '../goods/shops';
import { type Area, type Mall, refuse } from '../mall';
import { readTime, weekdayOf, writeTime } from '../time';
import { type Purchase, preparePurchase } from './purchase';

/** Periodic deliveries come on Mondays and Thursdays, at least four times. */
const WEEKLY = { deliveryCycle: 4, deliveryCycleDay: '1,4' };
const FEWEST = 4;
const MOST = 365;
const DAY = 24 * 3_600_000;
/** How far ahead the first delivery can be. */
const PATIENCE = 30 * DAY;

const dayOf = (time: number) => writeTime(time).slice(0, 10);
const isDeliveryDay = (time: number) => [1, 4].includes(weekdayOf(time));

/** `count` delivery days, beginning at `first`. */
function plansFrom(first: number, count: number) {
  const plans: { deliveryDate: string }[] = [];
  for (let time = first; plans.length < count; time += DAY)
    if (isDeliveryDay(time)) plans.push({ deliveryDate: dayOf(time) });
  return plans;
}

function plansFor(mall: Mall, { deliveryDate, deliveryCycleNum }: { deliveryDate: string; deliveryCycleNum: number }) {
  // Noon, so that the date can't change by rounding.
  const first = readTime(`${deliveryDate} 12:00:00`);
  const isInTime = first > mall.now() && dayOf(first) <= dayOf(mall.now() + PATIENCE);
  if (!isInTime || !isDeliveryDay(first)) refuse('K080401', '该日期不可配送，请重新选择');
  if (deliveryCycleNum < FEWEST || deliveryCycleNum > MOST) refuse('K080402', `配送期数为${FEWEST}~${MOST}期`);
  return plansFrom(first, deliveryCycleNum);
}

const periodic = (skuId: string) => {
  const sku = skuOf(skuId);
  return sku.goods.traits.buyCycle ? sku : refuse('K080400', '该商品不支持周期购');
};

/** A purchase of periodic deliveries. Without a day the first one comes as soon as possible. */
export function cyclePurchase(
  mall: Mall,
  {
    skuId,
    num,
    deliveryCycleNum,
    deliveryDate,
  }: { skuId: string; num: number; deliveryCycleNum: number; deliveryDate?: string },
): Purchase {
  const [soonest] = plansFrom(mall.now() + 2 * DAY, 1);
  const deliveryPlanS = plansFor(mall, { deliveryCycleNum, deliveryDate: deliveryDate ?? soonest?.deliveryDate ?? '' });
  return {
    items: [{ skuId: periodic(skuId).goodsInfoId, num, marks: { buyCycleNum: deliveryPlanS.length } }],
    cycle: { ...WEEKLY, deliveryCycleNum: deliveryPlanS.length, deliveryPlanS },
    kind: { orderTagVO: { buyCycleFlag: true } },
  };
}

/** Goods with periodic deliveries. */
export const cycles: Area = {
  customers: {
    'GET /optimization/trade/cycle/deliveryPlan/:skuId': ({ mall, me, params }) => {
      const sku = periodic(params.skuId);
      const { name, pictures, shop } = sku.goods;
      return {
        tradeBuyCycleVO: {
          ...WEEKLY,
          minCycleNum: FEWEST,
          plans: plansFrom(mall.now() + 2 * DAY, FEWEST),
          deliveryEndDate: dayOf(mall.now() + PATIENCE),
        },
        storeVO: shopRecord(shop),
        tradeItemVO: {
          skuId: sku.goodsInfoId,
          skuName: name,
          pic: pictures[0] ?? null,
          specDetails: sku.specText,
          price: priceOf({ mall, me }, sku, 1),
        },
      };
    },
    'POST /buyCycle/create/plan': ({ mall, body }) => ({ plans: plansFor(mall, body) }),
    'POST /optimization/trade/cycle-buy': ({ mall, me, body }) =>
      preparePurchase(mall, me, cyclePurchase(mall, { ...body, num: Number(body.num) })),
  },
};
