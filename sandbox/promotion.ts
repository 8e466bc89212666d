import type { BodyOf } from '../api/records';
import type { PromotedTradeVO } from '../api/records/distribution';
import { sum } from './amounts';
import { type Promoted, promotedOrders } from './distribution';
import { distributionSetting, earningLines, invitedBy } from './distributors';
import { letFriendsBuy } from './friends';
import { type Area, type Asked, pageOf, refuse } from './mall';
import { type Customer, firstCustomer, people } from './people';
import { boughtBy } from './performance';
import { writeTime } from './time';
import { isAskedFor } from './trade/orders';
import { paidFor } from './trade/receipts';
import { type Trade, tradeRecord } from './trade/trades';

/** An order as its distributor sees it. Pick-up codes and card numbers are only shown to the buyer. */
function promotedRecord({ trade, commission }: Promoted, me: Customer): PromotedTradeVO {
  const { writeOffInfo, electronicCards, ...open } = tradeRecord({ ...trade, tradeItems: earningLines(trade) });
  const isOwn = trade.customerId === me.customerId;
  return {
    ...open,
    ...(isOwn && { writeOffInfo, electronicCards }),
    buyer: { id: trade.customerId },
    inviteeId: trade.distributorId,
    commission,
  };
}

function promoted({ mall, me, body }: Asked<BodyOf<'POST /trade/customer/page'>>) {
  const orders = promotedOrders(mall, me).filter(({ trade }) => isAskedFor(trade, body));
  const { content, ...page } = pageOf(orders, body);
  return { ...page, content: content.map((order) => promotedRecord(order, me)) };
}

function promotedOrder({ mall, me, params }: Asked<object, 'tid'>) {
  const order = promotedOrders(mall, me).find(({ trade }) => trade.id === params.tid);
  return promotedRecord(order ?? refuse('K050010', '订单不存在'), me);
}

const buys = (trades: readonly Trade[]) => ({
  orderNum: trades.length,
  amount: sum(trades.map(paidFor)),
});

/** Customers who have registered with the distributor's invite code, with their purchases. */
const friends = ({ mall, me }: Pick<Asked, 'mall' | 'me'>) =>
  invitedBy(mall, me).map((friend) => ({
    recordId: `i${friend.customerId.slice(1)}`,
    invitedNewCustomerName: friend.name,
    invitedNewCustomerAccount: friend.account,
    invitedNewCustomerHeadImg: friend.avatar,
    registerTime: writeTime(friend.joinTime),
    ...buys(boughtBy(mall, friend)),
  }));
const buyingFriends = (question: Pick<Asked, 'mall' | 'me'>) =>
  friends(question).filter(({ orderNum }) => orderNum > 0);

/** Customers who have bought through the distributor, the latest buyer first. */
function buyers({ mall, me }: Pick<Asked, 'mall' | 'me'>) {
  const sold = promotedOrders(mall, me).flatMap(({ isSold, trade }) =>
    isSold && trade.customerId !== me.customerId ? trade : [],
  );
  const ids = new Set(sold.map(({ customerId }) => customerId));
  return [...ids].map((customerId) => {
    const customer = people(mall).customers.get(customerId);
    const trades = sold.filter((trade) => trade.customerId === customerId);
    return {
      customerId,
      customerName: customer?.name,
      headImg: customer?.avatar,
      firstOrderTime: writeTime(Math.min(...trades.map(({ createTime }) => createTime))),
      ...buys(trades),
    };
  });
}

/** What a distributor's promotion has brought in: orders, friends and customers. */
export const promotion: Area = {
  customers: {
    'POST /trade/customer/page': promoted,
    'GET /trade/distribute/:tid': promotedOrder,
    'GET /customer/get-distribution-setting': ({ mall }) => distributionSetting(mall),
    'POST /customer/count-invite-customer': (question) => ({
      inviteNum: friends(question).length,
      validInviteNum: buyingFriends(question).length,
      myCustomerNum: buyers(question).length,
    }),
    'POST /customer/page-invite-customer': (question) => pageOf(friends(question), question.body),
    'POST /customer/page-valid-invite-customer': (question) => pageOf(buyingFriends(question), question.body),
    'POST /customer/page-my-customer': (question) => pageOf(buyers(question), question.body),
  },
  controls: {
    'let friends buy': {
      title: '分销员的好友在过去几周注册并购买',
      /** Returns the id of the newest order of a friend. */
      run: (mall) => {
        const me = firstCustomer(mall);
        letFriendsBuy(mall, me);
        return promotedOrders(mall, me).find(({ trade }) => trade.customerId !== me.customerId)?.trade.id;
      },
    },
  },
  liveIn: letFriendsBuy,
};
