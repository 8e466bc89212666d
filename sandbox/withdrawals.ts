import type { BodyOf } from '../api/records';
import { cents, sum } from './amounts';
import { book, loseExpired, type Movement, movements } from './ledgers';
import { type Area, type Asked, held, type Mall, pageOf, refuse } from './mall';
import { notify } from './messages';
import { checkPayPassword } from './payPassword';
import { type Customer, people } from './people';
import { writeTime } from './time';

const MOST_A_DAY = 10_000;
/** The server's code for withdrawals and for payments from the balance. */
const SPENT = 2;
const GIVEN_BACK = 7;

/** A request to pay money out. Its amount leaves the balance at once and is returned if the request is refused or cancelled. */
interface Withdrawal {
  drawCashId: string;
  drawCashNo: string;
  customerId: string;
  time: number;
  drawCashAccountName: string;
  drawCashSum: number;
  drawCashRemark: string;
  auditStatus: 0 | 1 | 2;
  drawCashStatus: 0 | 1 | 2;
  customerOperateStatus: 0 | 1;
  rejectReason?: string;
}
const withdrawals = held(() => [] as Withdrawal[]);
const withdrawalsOf = ({ mall, me }: Pick<Asked, 'mall' | 'me'>) =>
  withdrawals(mall).filter(({ customerId }) => customerId === me.customerId);
const find = (question: Pick<Asked, 'mall' | 'me'>, id: string): Withdrawal =>
  withdrawalsOf(question).find(({ drawCashId }) => drawCashId === id) ?? refuse('K050010', '提现单不存在');

const isOpen = ({ auditStatus, customerOperateStatus }: Withdrawal) => auditStatus === 0 && customerOperateStatus === 0;
const today = (mall: Mall, me: Customer): number => {
  const day = writeTime(mall.now()).slice(0, 10);
  return withdrawalsOf({ mall, me })
    .filter(({ time, customerOperateStatus, auditStatus }) => {
      const counts = customerOperateStatus === 0 && auditStatus !== 1;
      return counts && writeTime(time).startsWith(day);
    })
    .reduce((all, { drawCashSum }) => all + drawCashSum, 0);
};
const record = ({ customerId, time, ...withdrawal }: Withdrawal) => ({
  ...withdrawal,
  applyTime: writeTime(time),
  drawCashChannel: 0,
});

type ApplyBody = BodyOf<'POST /draw/cash/addCustomerDrawCash'>;
function apply({ mall, me, body }: Asked<ApplyBody>) {
  checkPayPassword(mall, me, body.payPassword);
  const amount = Number(body.drawCashSum);
  if (!(amount >= 1) || cents(amount) !== amount) refuse('K000009', '提现金额有误');
  if (!body.code) refuse('K000009', '微信授权已失效，请重试');
  if (today(mall, me) + amount > MOST_A_DAY) refuse('K020031', '提现金额超出当天最大提现金额');
  const number = `T${writeTime(mall.now()).replace(/\D/g, '')}${withdrawals(mall).length + 1}`;
  const movement = { amount: -amount, serviceType: SPENT, reference: { orderNo: number } };
  if (!book(mall, 'balance', me.customerId, movement)) refuse('K020030', '余额不足，请修改提现金额！');
  const withdrawal: Withdrawal = {
    drawCashId: String(withdrawals(mall).length + 1),
    drawCashNo: number,
    customerId: me.customerId,
    time: mall.now(),
    drawCashAccountName: body.drawCashAccountName,
    drawCashSum: amount,
    drawCashRemark: body.drawCashRemark,
    auditStatus: 0,
    drawCashStatus: 0,
    customerOperateStatus: 0,
  };
  withdrawals(mall).unshift(withdrawal);
  return { customerDrawCashVO: record(withdrawal) };
}

function giveBack(mall: Mall, { customerId, drawCashSum, drawCashNo }: Withdrawal): void {
  book(mall, 'balance', customerId, {
    amount: drawCashSum,
    serviceType: GIVEN_BACK,
    reference: { orderNo: drawCashNo },
  });
}
function cancel(question: Asked<object, 'dcId'>): void {
  const withdrawal = find(question, question.params.dcId);
  if (!isOpen(withdrawal)) refuse('K020032', '提现申请已处理，无法取消');
  withdrawal.customerOperateStatus = 1;
  giveBack(question.mall, withdrawal);
}

type Filter = {
  pageNum?: number;
  pageSize?: number;
  auditStatus?: number | null;
  finishStatus?: number | null;
  customerOperateStatus?: number | null;
};
function page(question: Asked<Filter>) {
  const { auditStatus, finishStatus, customerOperateStatus } = question.body;
  const found = withdrawalsOf(question).filter(
    (one) =>
      (auditStatus == null || one.auditStatus === auditStatus) &&
      (finishStatus == null || (one.drawCashStatus === 2 ? 1 : 0) === finishStatus) &&
      (customerOperateStatus == null || one.customerOperateStatus === customerOperateStatus),
  );
  return pageOf(found.map(record), question.body);
}

/** The server's codes in the balance's list, by the codes of `Movement`. */
const subTypes: Record<number, number> = { 1: 1, 2: 6, 4: 4, 7: 7, 8: 8, 9: 9 };
const COMMISSION_DRAWN = 2;
/** The list has no code for a commission that is taken back, so it counts as paid out. */
function subTypeOf({ amount, serviceType, reference }: Movement): number {
  const isPayment = serviceType === SPENT && !reference?.orderNo?.startsWith('T');
  return amount < 0 && !isPayment ? COMMISSION_DRAWN : (subTypes[serviceType] ?? 1);
}
function details({ mall, me, body }: Asked<{ pageNum?: number; pageSize?: number; tabType?: string }>) {
  let accountBalance = 0;
  const rows = movements(mall, 'balance', me.customerId).map((movement) => {
    const { id, amount, time, reference } = movement;
    accountBalance = cents(accountBalance + amount);
    return {
      customerFundsDetailId: id,
      businessId: reference?.returnOrderNo ?? reference?.orderNo ?? '',
      createTime: writeTime(time),
      fundsType: amount < 0 ? 2 : 1,
      subType: subTypeOf(movement),
      receiptPaymentAmount: Math.abs(amount),
      accountBalance,
    };
  });
  const wanted = { 1: 1, 2: 2 }[Number(body.tabType)];
  return pageOf(rows.filter(({ fundsType }) => !wanted || fundsType === wanted).reverse(), body);
}

const decide = (mall: Mall, id: string | undefined, title: string, how: (withdrawal: Withdrawal) => void): void => {
  const open =
    withdrawals(mall).find((one) => isOpen(one) && (!id || one.drawCashId === id)) ??
    refuse('K050010', '没有待审核的提现');
  how(open);
  const content = `提现 ¥${open.drawCashSum} ${open.drawCashNo}`;
  notify(mall, open.customerId, 'accountAssets', { title, content, routeParam: { type: 8, node: 7 } });
};

/** Yuan that were paid out to the customer. */
export const paidOut = (mall: Mall, me: Customer): number =>
  sum(
    withdrawalsOf({ mall, me })
      .filter(({ drawCashStatus }) => drawCashStatus === 2)
      .map(({ drawCashSum }) => drawCashSum),
  );

/** Customers' balances and points: movements, and withdrawals. */
export const funds: Area = {
  passTime: (mall) => {
    for (const { customerId } of people(mall).customers.values()) loseExpired(mall, 'points', customerId);
  },
  customers: {
    'POST /customer/funds/page': details,
    'GET /draw/cash/countDrawCashSumByCustId': ({ mall, me }) => today(mall, me),
    'POST /draw/cash/addCustomerDrawCash': apply,
    'GET /draw/cash/detail/:dcId': (question) => ({
      customerDrawCashVO: record(find(question, question.params.dcId)),
    }),
    'GET /draw/cash/cancel/:dcId': cancel,
    'POST /draw/cash/page': page,
  },
  liveIn: (mall, me) => {
    const body = { drawCashSum: 100, drawCashAccountName: '小满', drawCashRemark: '买书', code: 'wx' };
    apply({ mall, me, body: { ...body, payPassword: me.payPasswordDigest } } as Asked<ApplyBody>);
  },
  controls: {
    'pay a withdrawal out': {
      title: '提现审核通过并打款',
      needs: ['id'],
      run: (mall, { id }) =>
        decide(mall, id, '提现已到账', (one) => Object.assign(one, { auditStatus: 2, drawCashStatus: 2 })),
    },
    'refuse a withdrawal': {
      title: '驳回提现',
      needs: ['id', 'reason'],
      run: (mall, { id, reason = '账户信息有误' }) =>
        decide(mall, id, '提现申请被驳回', (one) => {
          Object.assign(one, { auditStatus: 1, rejectReason: reason });
          giveBack(mall, one);
        }),
    },
  },
};
