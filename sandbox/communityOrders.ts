import type { BodyOf } from '../api/records';
import { addresses } from './addresses';
import { type Activity, activities, activityOf, leaderOf, statusOf, workingLeaderOf } from './community';
import { isSold } from './distribution';
import { moveIn } from './friends';
import { skuOf } from './goods/catalogue';
import { leadersOrders } from './leadersOrders';
import { type Area, type Asked, type Mall, pageOf, picture, refuse } from './mall';
import { type Customer, firstCustomer, people } from './people';
import { order } from './trade/commit';
import { isAskedFor } from './trade/orders';
import { callForPickup, orders, redeem, settle, type Trade, tradeRecord } from './trade/trades';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const residents = [
  ['13600000401', '沈阿姨', '👵'],
  ['13600000402', '罗一鸣', '👨‍🏫'],
  ['13600000403', '蒋小芸', '👩‍⚕️'],
  ['13600000404', '秦师傅', '👨‍🔧'],
] as const;

/** A neighbour of the leader. His account is created with his first order. */
function resident(mall: Mall, leader: Customer, at: number): Customer {
  const [account, name, face] = residents[at % residents.length] ?? residents[0];
  const neighbour = people(mall).byAccount(account);
  if (neighbour) return neighbour;
  const buyer = people(mall).join(account, { name, avatar: picture(face), isNew: false });
  moveIn(mall, leader, buyer);
  return buyer;
}

/** Running activities whose goods neighbours collect from the leader. */
const fetched = (mall: Mall): Activity[] =>
  activities.filter((one) => statusOf(mall, one) === 0 && one.logisticsTypes.includes(0));

/** A neighbour orders goods of an activity, to be collected from the leader. */
function buy(mall: Mall, leader: Customer, activity: Activity, at: number): Trade {
  const buyer = resident(mall, leader, at);
  const { skuId, price } = activity.terms[at % activity.terms.length] ?? refuse('K080070', '团购活动没有商品');
  const [trade] = order(
    mall,
    buyer,
    { items: [{ skuId, num: 1 + (at % 2), price }], isSentFree: true },
    {
      consigneeId: addresses(mall).of(buyer.customerId)[0]?.deliveryAddressId,
      storeCommitInfoList: [{ storeId: skuOf(skuId).goods.shop.storeId, pickupSettingId: 1 }],
    },
  );
  if (!trade) return refuse('K050006', '没有订单');
  trade.community = {
    activityId: activity.activityId,
    leaderId: leader.customerId,
    isAssisted: leaderOf(mall, leader).assists.includes(activity.activityId),
    commissions: Object.fromEntries(activity.terms.map((one) => [one.skuId, one.estimateCommission])),
  };
  return trade;
}

function page({ mall, me, body }: Asked<BodyOf<'POST /community/trade/page'>>) {
  workingLeaderOf(mall, me);
  const words = (body.keywords ?? '').trim();
  const fits = (trade: Trade) =>
    isAskedFor(trade, body) &&
    (trade.consignee?.name?.includes(words) || trade.tradeItems.some(({ skuName }) => skuName.includes(words)));
  return pageOf(leadersOrders(mall, me, body.communityActivityId).filter(fits).map(tradeRecord), body);
}

function ownOrder({ mall, me }: Pick<Asked, 'mall' | 'me'>, fits: (trade: Trade) => boolean, refusal: string): Trade {
  workingLeaderOf(mall, me);
  return leadersOrders(mall, me).find(fits) ?? refuse('K050010', refusal);
}
const byCode = (question: Pick<Asked, 'mall' | 'me'>, code: string): Trade =>
  ownOrder(question, ({ writeOffInfo }) => writeOffInfo?.writeOffCode === code, '核销码不存在，请核对后重试');

/** Orders that neighbours have placed through a leader, until he has handed out the goods. */
export const communityOrders: Area = {
  customers: {
    'POST /community/trade/page': page,
    'GET /community/trade/pickup/details/:code': ({ params, ...question }) => {
      const trade = byCode(question, params.code);
      if (trade.writeOffInfo?.writeOffStatus) refuse('K050013', '该订单已核销');
      if (!isSold(trade)) refuse('K050013', trade.tradeState.flowState === 'VOID' ? '该订单已作废' : '该订单未付款');
      return tradeRecord(trade);
    },
    'POST /community/trade/write/off/order': ({ body, ...question }) =>
      redeem(
        question.mall,
        'tid' in body
          ? ownOrder(question, ({ id }) => id === body.tid, '订单不存在')
          : byCode(question, body.writeOffCode),
      ),
    'POST /community/trade/deliver/:tid': ({ params, ...question }) =>
      callForPickup(
        question.mall,
        ownOrder(question, ({ id }) => id === params.tid, '订单不存在'),
      ),
  },
  controls: {
    'a neighbour orders': {
      title: '邻居在社区团购下单并付款（不填为进行中的活动；isPaid 0 为不付款），返回提货码',
      needs: ['activityId', 'isPaid'],
      run(mall, { activityId, isPaid = '1' }) {
        const [running] = fetched(mall);
        const leader = firstCustomer(mall);
        const at = leadersOrders(mall, leader).length;
        const trade = buy(mall, leader, activityOf(activityId || running?.activityId), at);
        if (isPaid !== '0') settle(mall, trade, '第三方支付');
        return trade.writeOffInfo?.writeOffCode;
      },
    },
  },
  /** Neighbours' orders: one is unpaid, some wait for collection, also one of an ended activity, and some are done. */
  liveIn(mall, me) {
    const running = fetched(mall);
    for (let at = 0; at < 3; at++) {
      mall.pass(-3 * DAY);
      const trade = buy(mall, me, activityOf('ca5'), at);
      settle(mall, trade, '第三方支付');
      mall.pass(3 * DAY);
    }
    for (let at = 0; at < 8; at++) {
      const hours = 7 - at;
      mall.pass(-hours * HOUR);
      const activity = running[at % running.length];
      const trade = activity && buy(mall, me, activity, at);
      if (trade && at < 7) settle(mall, trade, '第三方支付');
      mall.pass(hours * HOUR);
      if (trade && at < 2) redeem(mall, trade);
      else if (trade && at < 4) callForPickup(mall, trade);
    }
    orders(mall).trades.sort((a, b) => b.createTime - a.createTime);
  },
};
