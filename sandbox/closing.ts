import { balance } from './ledgers';
import { type Area, type Asked, refuse } from './mall';
import { isPaidMember } from './memberships';
import { counts } from './trade/returned';
import { byPoints, type Trade, tradesOf } from './trade/trades';

const WAIT = 7 * 24 * 3_600_000;

const isOpen = ({ tradeState, returns }: Trade): boolean =>
  !['COMPLETED', 'VOID'].includes(tradeState.flowState) ||
  returns.some((one) => counts(one) && one.state !== 'COMPLETED');

/** What a customer has to settle before he can close his account. */
function obstacles({ mall, me }: Pick<Asked, 'mall' | 'me'>) {
  const open = tradesOf(mall, me).filter(isOpen);
  const pointCount = open.filter(byPoints).length;
  return {
    count: open.length - pointCount,
    pointCount,
    hasBalance: balance(mall, 'balance', me.customerId) > 0,
    hasCreditArrears: balance(mall, 'credit', me.customerId) < 0,
    payMemberActive: isPaidMember(mall, me),
  };
}

/** Customers close their accounts. Seven days later their data is deleted. */
export const closing: Area = {
  customers: {
    'GET /logout/validateTradeAndAccount': obstacles,
    'GET /logout/reason-list': () => ({
      cancellationReasonVOList: [
        { id: '1', reason: '已离职，不再使用企业福利' },
        { id: '2', reason: '更换了手机号' },
        { id: '3', reason: '商品不符合需要' },
      ],
    }),
    'POST /logout/confirm': (question) => {
      if (Object.values(obstacles(question)).some(Boolean)) refuse('K070032', '账号暂不满足注销条件');
      Object.assign(question.me, { logOutStatus: 1, closesAt: question.mall.now() + WAIT });
    },
    'GET /logout/cancel': ({ me }) => {
      if (me.logOutStatus !== 1) refuse('K070033', '没有待撤销的注销申请');
      Object.assign(me, { logOutStatus: 0, closesAt: undefined });
    },
  },
};
