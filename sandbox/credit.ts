import type { BodyOf } from '../api/records';
import type { CustomerCreditRepayVO } from '../api/records/credit';
import { cents, sum } from './amounts';
import { known } from './goods/known';
import { balance, book } from './ledgers';
import { type Area, type Asked, held, type Mall, pageOf, refuse } from './mall';
import { type Customer, people } from './people';
import { readTime, writeTime } from './time';
import { type Bill, takeMoneyFor } from './trade/bills';
import { place } from './trade/orders';
import type { Receipt } from './trade/receipts';
import { receive, settle, ship, type Trade, tradeRecord, tradesOf } from './trade/trades';

const ALIAS = '授信';
const LIMIT = 5_000;
const PERIOD = 365 * 86_400_000;
const [REVIEWED, REFUSED, APPROVED] = [0, 1, 2] as const;
/** States of a repayment. */
const [OPEN, DONE, VOID, AUDITED, REJECTED] = [0, 1, 2, 3, 4] as const;
const GRANTED = 1;
const REPAID = 8;
const REFUNDED = 7;

interface Application {
  applyNotes: string;
  auditStatus: 0 | 1 | 2;
  rejectReason?: string;
}
interface Period {
  id: string;
  creditAmount: number;
  start: number;
  end: number;
}
interface Repayment extends CustomerCreditRepayVO {
  id: string;
  repayOrderCode: string;
  repayAmount: number;
  repayStatus: number;
  orders: { id: string; amount: number }[];
  made: number;
}
/** A buyer's credit file. Its lists have the newest entry first. */
interface File {
  first?: Application;
  change?: Application;
  periods: Period[];
  repayments: Repayment[];
}

const files = held((mall) => {
  const start = mall.now() - 30 * 86_400_000;
  const first: File = {
    first: { applyNotes: '团队季度采购，月底统一结算', auditStatus: APPROVED },
    periods: [{ id: '1', creditAmount: LIMIT, start, end: start + PERIOD }],
    repayments: [],
  };
  return new Map<string, File>([['c1001', first]]);
});
function fileOf(mall: Mall, { customerId }: Pick<Customer, 'customerId'>): File {
  const file = files(mall).get(customerId) ?? { periods: [], repayments: [] };
  files(mall).set(customerId, file);
  return file;
}

const onCredit = ({ receipts }: Trade): Receipt[] => receipts.filter(({ how }) => how === '授信支付');
/** Yuan still owed for an order. */
const owed = (trade: Trade): number =>
  sum(onCredit(trade).map(({ amount, givenBack, isRepaid }) => (isRepaid ? 0 : amount - givenBack)));

const underWay = ({ repayments }: File) =>
  repayments.find(({ repayStatus }) => repayStatus === OPEN || repayStatus === AUDITED);

function accountOf(mall: Mall, me: Customer) {
  const { periods, repayments, change } = fileOf(mall, me);
  const [period] = periods;
  if (!period) return null;
  const usableAmount = balance(mall, 'credit', me.customerId);
  const usedAmount = cents(period.creditAmount - usableAmount);
  return {
    id: `cr${me.customerId}`,
    customerId: me.customerId,
    alias: ALIAS,
    creditAmount: period.creditAmount,
    usedAmount,
    usableAmount,
    repayAmount: usedAmount,
    hasRepaidAmount: sum(repayments.map(({ repayStatus, repayAmount }) => (repayStatus === DONE ? repayAmount : 0))),
    startTime: writeTime(period.start),
    endTime: writeTime(period.end),
    expireStatus: period.end < mall.now() && usedAmount > 0 ? 1 : 0,
    usedStatus: 1,
    enabled: 1,
    ...(change && { changeRecordId: '1' }),
  };
}

/** Refuses amounts that the buyer's credit doesn't cover. */
export function checkCredit(mall: Mall, me: Customer, amount: number): void {
  const account = accountOf(mall, me) ?? refuse('K020025', '您还没有授信账户');
  if (readTime(account.endTime) < mall.now()) refuse('K020027', '授信账户已到期，请先还款');
  if (account.usableAmount < amount) refuse('K020026', '可用额度不足');
}

const goodsOf = ({ tradeItems, gifts = [] }: Trade) => [...tradeItems, ...gifts];
const orderRow = (trade: Trade, orderPrice = owed(trade)) => ({
  orderNo: trade.id,
  flowState: trade.tradeState.flowState,
  payOrderStatus: trade.tradeState.payState,
  urlList: goodsOf(trade).map(({ pic = '' }) => pic),
  goodsNum: sum(goodsOf(trade).map(({ num = 1 }) => num)),
  orderOriginPrice: sum(onCredit(trade).map(({ amount }) => amount)),
  orderPrice,
});
const isWithin = (time: number, { startTime, endTime }: { startTime?: string | null; endTime?: string | null }) =>
  (!startTime || time >= readTime(startTime)) && (!endTime || time <= readTime(endTime));

const record = ({ orders, made, ...repayment }: Repayment) => ({ ...repayment, orderNum: orders.length });
const find = ({ mall, me }: Pick<Asked, 'mall' | 'me'>, is: (one: Repayment) => boolean) =>
  fileOf(mall, me).repayments.find(is) ?? refuse('K050010', '还款单不存在');

/** Orders that can be repaid, each only in full. */
const repayable = ({ mall, me }: Pick<Asked, 'mall' | 'me'>) =>
  tradesOf(mall, me)
    .filter((trade) => owed(trade) > 0)
    .map((trade) => {
      const order = tradeRecord(trade);
      const isThere = ['DELIVERED', 'CONFIRMED', 'COMPLETED'].includes(trade.tradeState.flowState ?? '');
      return {
        ...order,
        tradePrice: { ...order.tradePrice, totalPrice: owed(trade) },
        returningFlag: Boolean(order.isReturn),
        canCheckFlag: isThere && !order.isReturn,
      };
    });

function begin(question: Asked<BodyOf<'POST /credit/repay/add'>>) {
  const { mall, me, body } = question;
  const file = fileOf(mall, me);
  if (underWay(file)) refuse('K060011', '您有还款正在进行中，请勿重复提交');
  const chosen = repayable(question).filter(({ id, canCheckFlag }) => canCheckFlag && body.orderIds.includes(id));
  if (!chosen.length || chosen.length !== body.orderIds.length) refuse('K060012', '关联订单有变化，请重新选择');
  const orders = chosen.map(({ id, tradePrice }) => ({ id, amount: Number(tradePrice.totalPrice) }));
  const repayAmount = sum(orders.map(({ amount }) => amount));
  if (repayAmount !== Number(body.repayAmount)) refuse('K060012', '还款金额有变化，请重新选择关联订单');
  const isTransfer = body.repayWay === 1;
  if (isTransfer && !body.repayFile) refuse('K000009', '请上传还款凭证');
  const number = file.repayments.length + 1;
  const repayment: Repayment = {
    id: String(number),
    repayOrderCode: `HK${me.customerId.slice(1)}${String(number).padStart(4, '0')}`,
    repayAmount,
    repayWay: body.repayWay,
    repayNotes: String(body.repayNotes ?? '').slice(0, 500),
    repayStatus: isTransfer ? AUDITED : OPEN,
    ...(isTransfer && { repayTime: body.repayTime, repayFile: body.repayFile }),
    orders,
    made: mall.now(),
  };
  file.repayments.unshift(repayment);
  return record(repayment);
}

const outside: Record<string, string> = { WX_APP: 'WECHAT', ALI_APP: 'ALIPAY', UNION_CLOUD_APP: 'UNIONPAY' };

/** A repayment is paid: its orders are no longer owed, and their part of the limit is free again. */
function repaid(mall: Mall, customerId: string, repayment: Repayment, how: Receipt['how']): void {
  const { orders, repayOrderCode, repayAmount } = repayment;
  const trades = tradesOf(mall).filter(({ id }) => orders.some((order) => order.id === id));
  const stillOwed = sum(trades.map(owed));
  for (const receipt of trades.flatMap(onCredit)) receipt.isRepaid = true;
  Object.assign(repayment, {
    repayStatus: DONE,
    ...(how === '余额支付' && { repayType: 'BALANCE' }),
    repayTime: repayment.repayTime ?? writeTime(mall.now()),
  });
  const reference = { orderNo: repayOrderCode };
  book(mall, 'credit', customerId, { amount: stillOwed, serviceType: REPAID, reference });
  // Goods may have been returned since the repayment began. The buyer gets back what he paid too much.
  const tooMuch = cents(repayAmount - stillOwed);
  if (tooMuch > 0) book(mall, 'balance', customerId, { amount: tooMuch, serviceType: REFUNDED, reference });
}
const GIVEN_BACK = '已付款项已退回您的余额';
/** An outside app has paid for a repayment that was cancelled meanwhile. The money goes to the buyer's balance. */
function takeLate(mall: Mall, customerId: string, repayment: Repayment): void {
  const reference = { orderNo: repayment.repayOrderCode };
  book(mall, 'balance', customerId, { amount: repayment.repayAmount, serviceType: REFUNDED, reference });
  repayment.auditRemark = GIVEN_BACK;
}
takeMoneyFor((mall, id, customerId): Bill | undefined => {
  for (const [owner, { repayments }] of files(mall)) {
    const repayment = repayments.find(({ repayOrderCode }) => repayOrderCode === id);
    if (!repayment || (customerId && customerId !== owner)) continue;
    if (repayment.repayWay === 1) refuse('K060009', '线下还款无需在线支付');
    const isVoid = repayment.repayStatus === VOID;
    return {
      isPaid: repayment.repayStatus === DONE || repayment.auditRemark === GIVEN_BACK,
      amount: repayment.repayAmount,
      takesNoCredit: true,
      check: () => isVoid && refuse('K060009', '还款单已作废'),
      handOver: (payChannelType) => {
        repayment.repayType = outside[payChannelType];
      },
      pay: (how) => (isVoid ? takeLate(mall, owner, repayment) : repaid(mall, owner, repayment, how)),
    };
  }
  return undefined;
});

function apply({ mall, me, body }: Asked<BodyOf<'POST /credit/audit/applyAudit'>>): void {
  const file = fileOf(mall, me);
  const applyNotes = String(body?.applyNotes ?? '');
  if (!applyNotes.trim() || applyNotes.length > 500) refuse('K000009', '请输入申请说明');
  const kind = body?.isChangeFlag ? 'change' : 'first';
  if (file[kind]?.auditStatus === REVIEWED) refuse('K020028', '申请正在审核中，请耐心等待');
  if (kind === 'change' && accountOf(mall, me)?.repayAmount !== 0) refuse('K020028', '全部还款完成才可变更额度');
  file[kind] = { applyNotes, auditStatus: REVIEWED };
}

/** Starts a new credit period with the given limit. */
function grant(mall: Mall, customerId: string, file: File, creditAmount: number): void {
  const before = file.periods[0];
  if (before) before.end = Math.min(before.end, mall.now());
  const stillOwed = sum(tradesOf(mall, { customerId }).map(owed));
  const amount = cents(creditAmount - stillOwed - balance(mall, 'credit', customerId));
  book(mall, 'credit', customerId, { amount, serviceType: GRANTED });
  const id = String(file.periods.length + 1);
  file.periods.unshift({ id, creditAmount, start: mall.now(), end: mall.now() + PERIOD });
}

/** Buying on credit: the account, applications and repayments. */
export const credit: Area = {
  customers: {
    'POST /pay/creditCheck/:amount': ({ mall, me, params }) => checkCredit(mall, me, Number(params.amount)),
    'POST /credit/query/getCreditAccount': ({ mall, me }) => accountOf(mall, me),
    'GET /credit/account/detail': ({ mall, me }) => accountOf(mall, me),
    'GET /credit/query/queryApplyInfo': ({ mall, me }) => {
      const { first, change } = fileOf(mall, me);
      return first && change?.auditStatus === REVIEWED ? { ...first, ...change, auditStatus: 3 } : first;
    },
    'GET /credit/query/queryChangeInfo': ({ mall, me }) => fileOf(mall, me).change,
    'POST /credit/audit/applyAudit': apply,
    'GET /credit/repay/check': (question) => {
      const { mall, me } = question;
      if (!underWay(fileOf(mall, me)) && !repayable(question).length) refuse('K060010', '暂无需要还款的订单');
    },
    'GET /credit/repay/checkRepay': ({ mall, me }) => {
      if (underWay(fileOf(mall, me))?.repayStatus !== OPEN) refuse('K060009', '还款单已处理，请刷新后查看');
    },
    'GET /credit/repay/account': ({ mall, me }) => {
      const account = accountOf(mall, me);
      const repayment = underWay(fileOf(mall, me));
      const ids = repayment?.orders.map(({ id }) => id) ?? [];
      return {
        waitRepay: Boolean(repayment),
        customerCreditRepayVO: {
          ...(repayment && record(repayment)),
          creditAmount: account?.creditAmount,
          totalRepayAmount: account?.repayAmount,
        },
        tradeVOList: tradesOf(mall, me)
          .filter(({ id }) => ids.includes(id))
          .map(tradeRecord),
      };
    },
    'POST /credit/repay/add': begin,
    'GET /credit/repay/cancel': ({ mall, me }) => {
      const repayment = underWay(fileOf(mall, me));
      if (repayment?.repayStatus !== OPEN) return refuse('K060009', '还款单已处理，无法取消');
      repayment.repayStatus = VOID;
    },
    'GET /credit/repay/by-repay-code/:repayOrderCode': (question) => ({
      customerCreditRepayVO: record(
        find(question, ({ repayOrderCode }) => repayOrderCode === question.params.repayOrderCode),
      ),
    }),
    'GET /pay/credit-repay/check/:repayOrderCode': (question) => {
      const { repayStatus } = find(question, ({ repayOrderCode }) => repayOrderCode === question.params.repayOrderCode);
      return repayStatus === DONE ? '1' : repayStatus === OPEN ? '0' : '2';
    },
    'POST /credit/repay/order-list': (question) => pageOf(repayable(question), question.body as object),
    'POST /credit/order/used-list': ({ mall, me, body }) =>
      pageOf(
        tradesOf(mall, me)
          .filter((trade) => onCredit(trade).some(({ time }) => isWithin(time, body)))
          .map((trade) => orderRow(trade)),
        body as object,
      ),
    'POST /credit/order/has-repaid-order': (question) => {
      const { repayOrderCode } = question.body;
      const { orders } = find(question, (one) => one.repayOrderCode === repayOrderCode);
      const trades = tradesOf(question.mall, question.me);
      const rows = orders.flatMap(({ id, amount }) =>
        trades.filter((trade) => trade.id === id).map((trade) => orderRow(trade, amount)),
      );
      return pageOf(rows, question.body as object);
    },
    'POST /credit/repay/has-repaid-list': ({ mall, me, body }) => {
      const rows = fileOf(mall, me).repayments.filter(({ made }) => isWithin(made, body));
      return pageOf(rows.map(record), body as object);
    },
    'GET /credit/repay/has-repaid-detail/:id': (question) =>
      record(find(question, ({ id }) => id === question.params.id)),
    'POST /credit/account/history-recover-list': ({ mall, me, body }) =>
      pageOf(fileOf(mall, me).periods.map(periodRecord), body as object),
    'GET /credit/account/history-recover-detail/:id': ({ mall, me, params }) => {
      const { periods } = fileOf(mall, me);
      const at = periods.findIndex(({ id }) => id === params.id);
      return at < 0 ? refuse('K050010', '额度记录不存在') : periods.map(periodRecord)[at];
    },
  },
  everybody: {
    'GET /pay/getCreditConfig': () => ({ alias: ALIAS, isOpen: 1 }),
  },
  controls: {
    'decide on credit': {
      title: '审核授信申请或额度变更（reason 有内容为驳回，amount 为额度）',
      needs: ['account', 'amount', 'reason'],
      run: (mall, { account = '13812345678', amount = String(LIMIT), reason }) => {
        const { customerId } = people(mall).byAccount(account) ?? refuse('K000004', '账号不存在');
        const file = fileOf(mall, { customerId });
        const application = [file.change, file.first].find((one) => one?.auditStatus === REVIEWED);
        if (!application) return refuse('K050010', '没有待审核的申请');
        Object.assign(application, { auditStatus: reason ? REFUSED : APPROVED, rejectReason: reason });
        if (!reason) grant(mall, customerId, file, Number(amount));
      },
    },
    'decide on a repayment': {
      title: '审核线下还款（reason 有内容为驳回）',
      needs: ['account', 'reason'],
      run: (mall, { account = '13812345678', reason }) => {
        const { customerId } = people(mall).byAccount(account) ?? refuse('K000004', '账号不存在');
        const repayment = underWay(fileOf(mall, { customerId }));
        if (repayment?.repayStatus !== AUDITED) return refuse('K050010', '没有待审核的还款');
        if (reason) Object.assign(repayment, { repayStatus: REJECTED, auditRemark: reason });
        else repaid(mall, customerId, repayment, '线下支付');
      },
    },
  },
  /** Two orders on credit, one of them repaid. */
  liveIn(mall, me) {
    for (const skuId of [known.plain, known.severalSpecs]) {
      const id = place(mall, me, skuId, 1);
      const trade = tradesOf(mall, me).find((one) => one.id === id);
      if (!trade) continue;
      book(mall, 'credit', me.customerId, {
        amount: -Number(trade.tradePrice.totalPrice),
        serviceType: 2,
        reference: { orderNo: id },
      });
      settle(mall, trade, '授信支付');
      ship(mall, trade);
      receive(mall, trade);
      if (skuId !== known.plain) continue;
      const question = { mall, me, params: {}, query: new URLSearchParams(), headers: {} };
      const repayAmount = owed(trade);
      begin({ ...question, body: { orderIds: [trade.id], repayAmount, repayNotes: '', repayWay: 0 } });
      const repayment = underWay(fileOf(mall, me));
      const paid = { amount: -repayAmount, serviceType: 2, reference: { orderNo: repayment?.repayOrderCode } };
      if (repayment && book(mall, 'balance', me.customerId, paid)) repaid(mall, me.customerId, repayment, '余额支付');
    }
  },
};

const periodRecord = ({ id, creditAmount, start, end }: Period, at: number) => ({
  id,
  creditAmount,
  usedStatus: at === 0 ? 1 : 0,
  startTime: writeTime(start),
  endTime: writeTime(end),
});
