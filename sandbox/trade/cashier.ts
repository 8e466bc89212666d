import type { BodyOf } from '~/api/records';
import { sum } from '../amounts';
import { checkCredit } from '../credit';
import { balance, book, type Money } from '../ledgers';
import { type Area, type Asked, held, type Mall, refuse } from '../mall';
import { checkPayPassword } from '../payPassword';
import { writeTime } from '../time';
import { paidOut } from '../withdrawals';
import { type Bill, otherBill } from './bills';
import { REFUNDED } from './receipts';
import {
  awaitsDeposit,
  awaitsPayment,
  checkPayable,
  ownTrade,
  payables,
  priceDue,
  settle,
  type Trade,
  tradeRecord,
  tradesOf,
} from './trades';

/** Ways to pay. Their ids are those of the server's channel items. */
const channels = [
  { id: 20, name: '微信支付', channel: 'WeChat', code: 'wx_app' },
  { id: 17, name: '支付宝', channel: 'Alipay', code: 'alipay_app' },
  { id: 23, name: '云闪付', channel: 'unionpay', code: 'unionpay_app' },
  { id: 13, name: '银联企业支付', channel: 'unionpay_b2b', code: 'unionpay_b2b' },
  { id: 27, name: '余额支付', channel: 'Balance', code: 'balance' },
  { id: 28, name: '授信支付', channel: 'CREDIT', code: 'credit' },
].map((item) => ({ ...item, terminal: 2 as const, isOpen: 1 as const }));
const kinds: Record<string, Money> = { BALANCE: 'balance', CREDIT: 'credit' };

/** The bill for the unpaid orders of a purchase. */
function billOf(trades: Trade[], mall: Mall): Bill {
  const due = trades.filter(awaitsPayment);
  return {
    isPaid: !due.length,
    amount: sum(due.map(priceDue)),
    orderNo: due[0]?.id,
    check: () => {
      for (const trade of due) checkPayable(mall, trade);
    },
    pay: (how) => {
      for (const trade of due) settle(mall, trade, how);
    },
  };
}

/** Starts a payment. For outside apps it is only prepared; balance and credit are charged at once. */
function pay({ mall, me, body }: Asked<{ id: string; payChannelType: string; payPassword?: string }>) {
  const bill = otherBill(mall, body.id, me.customerId) ?? billOf(payables(mall, me, body.id), mall);
  if (bill.isPaid) refuse('K060003', '订单已支付，请勿重复支付');
  bill.check?.();
  const money = kinds[body.payChannelType];
  if (!money) {
    bill.handOver?.(body.payChannelType);
    return body.payChannelType === 'WX_APP' ? { prepayid: body.id } : `out_trade_no=${body.id}`;
  }
  checkPayPassword(mall, me, body.payPassword);
  if (money === 'credit' && bill.takesNoCredit) refuse('K060002', '请选择其他支付方式');
  if (money === 'credit') checkCredit(mall, me, bill.amount);
  const reference = { orderNo: bill.orderNo ?? body.id };
  if (!book(mall, money, me.customerId, { amount: -bill.amount, serviceType: 2, reference }))
    refuse('K060002', money === 'balance' ? '可用余额不足！' : '可用额度不足！');
  bill.pay(money === 'balance' ? '余额支付' : '授信支付');
}

/** Bank transfers that buyers have reported, by order. An auditor checks them. */
const reported = held(() => new Map<string, { comment: string; encloses: string }>());
function report({ mall, me, body }: Asked<BodyOf<'POST /trade/pay/offline'>>): void {
  const trade = ownTrade(mall, me, body.tid);
  if (!awaitsPayment(trade)) refuse('K060003', '订单已支付，请勿重复支付');
  checkPayable(mall, trade);
  if (!accounts.some(({ accountId }) => accountId === body.accountId) || !body.encloses)
    refuse('K000009', '请填写收款账号并上传付款凭证');
  trade.tradeState = { ...trade.tradeState, payState: 'UNCONFIRMED' };
  reported(mall).set(trade.id, { comment: body.remark, encloses: body.encloses });
}
const accounts = [
  { accountId: 'b1', bankName: '招商银行', accountName: '福利商城科技有限公司', bankNo: '571908234510801' },
  { accountId: 'b2', bankName: '中国工商银行', accountName: '福利商城科技有限公司', bankNo: '1202020809900123456' },
];

/** An outside app has paid for an order that is void by now. The money goes to the buyer's balance. */
function takeLate(mall: Mall, trade: Trade): void {
  const { flowState, payState, obsoleteReason = '' } = trade.tradeState;
  const { earnestPrice, tailPrice = 0, totalPrice } = (trade.rest ?? trade).tradePrice;
  const isRest = payState === 'PAID_EARNEST';
  // Payment apps may report the same payment twice.
  if (flowState !== 'VOID' || trade.receipts.length > Number(isRest)) return;
  const amount = isRest ? tailPrice : (earnestPrice ?? totalPrice);
  trade.receipts.push({ time: mall.now(), how: '第三方支付', amount, givenBack: amount });
  book(mall, 'balance', trade.customerId, { amount, serviceType: REFUNDED, reference: { orderNo: trade.id } });
  trade.tradeState = { ...trade.tradeState, obsoleteReason: `${obsoleteReason}，已付款项已退回您的余额` };
}

/** Reports of outside payments: how many milliseconds they take to reach the mall, and those on their way. */
const news = held(() => ({ delay: 0, coming: [] as { id: string; time: number }[] }));

/** The mall receives the report of an outside payment. */
function hear(mall: Mall, id: string): void {
  const trades = tradesOf(mall).filter((trade) => trade.id === id || trade.parentId === id);
  const bill = otherBill(mall, id) ?? billOf(trades, mall);
  if (!bill.isPaid) bill.pay('第三方支付');
  else for (const trade of trades) takeLate(mall, trade);
}

function payRecord(mall: Mall, trade: Trade) {
  const receipt = trade.receipts.at(-1);
  const amount = receipt?.amount ?? priceDue(trade);
  return {
    tid: trade.id,
    payOrderStatus: { NOT_PAID: 1, UNCONFIRMED: 2 }[trade.tradeState.payState as string] ?? 0,
    payType: Number(trade.payInfo?.payTypeId ?? 0),
    payOrderPoints: trade.tradePrice.points ?? 0,
    payOrderPrice: amount,
    totalPrice: amount.toFixed(2),
    receiveTime: receipt && writeTime(receipt.time),
    receivableNo: receipt && `S${trade.id.slice(1)}`,
    comment: reported(mall).get(trade.id)?.comment || receipt?.how,
    encloses: reported(mall).get(trade.id)?.encloses,
    fudianCardPrice: trade.tradePrice.fudianCardPrice,
    flowState: trade.tradeState.flowState,
    storeName: trade.supplier?.storeName,
    isSelf: trade.supplier?.isSelf,
  };
}

export const cashier: Area = {
  customers: {
    'GET /trade/show/:tid': ({ mall, me, params }) => {
      const trade = ownTrade(mall, me, params.tid);
      const { orderTimeOut, tradeState } = tradeRecord(trade);
      return { tid: trade.id, parentTid: trade.parentId, price: priceDue(trade), orderTimeOut, tradeState };
    },
    'POST /pay/items/APP': ({ mall, me, body }) => {
      // All payments have the same channels. The number of an order is only checked.
      if (body.tid && !otherBill(mall, body.tid, me.customerId)) ownTrade(mall, me, body.tid);
      return channels;
    },
    'GET /pay/queryUnionB2bConfig': () => ({
      payGateway: { isOpen: channels.find(({ channel }) => channel === 'unionpay_b2b')?.isOpen },
    }),
    'POST /pay/integrationPay': pay,
    'GET /pay/aliPay/check/:tid/:state': ({ mall, me, params: { tid, state } }) => {
      const bill = otherBill(mall, tid, me.customerId);
      if (bill) return bill.isPaid ? '1' : '0';
      const trades = payables(mall, me, tid);
      // After its deposit an order counts as paid here, although its final payment is still due.
      const due = trades.filter(state === 'WAIT_PAY_EARNEST' ? awaitsDeposit : awaitsPayment);
      return due.length ? '0' : '1';
    },
    'GET /customer/funds/statistics': ({ mall, me }) => {
      const left = balance(mall, 'balance', me.customerId);
      return {
        accountBalanceTotal: left,
        withdrawAmountTotal: left,
        blockedBalanceTotal: 0,
        alreadyDrawAmount: paidOut(mall, me),
      };
    },
    'GET /trade/payOrder/:tid': ({ mall, me, params }) => ({
      ...payRecord(mall, ownTrade(mall, me, params.tid)),
      sendCouponFlag: false,
    }),
    'GET /trade/payOrders/:parentTid': ({ mall, me, params }) => {
      const trades = payables(mall, me, params.parentTid);
      return {
        payOrders: trades.map((trade) => payRecord(mall, trade)),
        goodsIdList: trades.flatMap(({ tradeItems }) => tradeItems.map(({ skuId }) => skuId.slice(0, 4))),
      };
    },
    'GET /trade/default/pay/:tid': ({ mall, me, params }) => {
      const trade = ownTrade(mall, me, params.tid);
      if (priceDue(trade) > 0) refuse('K060001', '订单还有待支付金额');
      settle(mall, trade, '无需支付');
    },
    'GET /account/offlineValidAccounts': () => accounts,
    'POST /trade/pay/offline': report,
  },
  controls: {
    'confirm a transfer': {
      title: '财务确认收到线下付款（tid 不填为最新）',
      needs: ['tid'],
      run: (mall, { tid }) => {
        const trade = tradesOf(mall).find(
          ({ id, tradeState }) => tradeState.payState === 'UNCONFIRMED' && (!tid || id === tid),
        );
        if (!trade) return refuse('K050010', '没有待确认的付款');
        const isRest = trade.tradeState.flowState === 'WAIT_PAY_TAIL';
        trade.tradeState = { ...trade.tradeState, payState: isRest ? 'PAID_EARNEST' : 'NOT_PAID' };
        settle(mall, trade, '线下支付');
      },
    },
    'pay outside': {
      title: '支付平台收到一笔付款',
      needs: ['id'],
      run: (mall, { id = '' }) => {
        const { delay, coming } = news(mall);
        if (delay) coming.push({ id, time: mall.now() + delay });
        else hear(mall, id);
      },
    },
    'delay payment news': {
      title: '第三方付款晚几秒才通知商城',
      needs: ['seconds'],
      run: (mall, { seconds }) => {
        news(mall).delay = Number(seconds) * 1_000;
      },
    },
  },
  passTime: (mall) => {
    const { coming } = news(mall);
    while (coming[0] && coming[0].time <= mall.now()) hear(mall, coming.shift()?.id ?? '');
  },
};
