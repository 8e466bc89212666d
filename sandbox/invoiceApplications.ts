import type { InvoiceApplyRecord } from '../api/records/invoices';
import { sum } from './amounts';
import { catalogue } from './goods/catalogue';
import { type Area, type Asked, held, type Mall, pageOf, refuse } from './mall';
import { type Customer, firstCustomer } from './people';
import { writeTime } from './time';
import { place } from './trade/orders';
import { paidFor } from './trade/receipts';
import { counts } from './trade/returned';
import { receive, settle, ship, type Trade, tradesOf } from './trade/trades';

const ISSUING = 0;
const ISSUED = 1;
const CALLED_OFF = 2;
const FAILED = 4;
const REVERSED = 6;

/** An invoice that a buyer has applied for after his orders were completed. */
interface Application {
  id: number;
  customerId: string;
  time: number;
  tradeIds: string[];
  invoiceTitle: string;
  invoiceAmount: number;
  invoiceState: number;
  cancelReason?: string;
  failReason?: string;
}

/** All applications, the newest first. */
const applications = held(() => [] as Application[]);

/** The state of an application. A later return reverses an issued invoice and cancels an open application. */
function stateOf(mall: Mall, { tradeIds, time, invoiceState }: Application): number {
  const isReset = tradesOf(mall).some(
    ({ id, returns }) => tradeIds.includes(id) && returns.some(({ createTime }) => createTime > time),
  );
  if (!isReset || invoiceState === CALLED_OFF || invoiceState === FAILED) return invoiceState;
  return invoiceState === ISSUING ? CALLED_OFF : REVERSED;
}
const stands = (mall: Mall, application: Application) =>
  ![CALLED_OFF, FAILED, REVERSED].includes(stateOf(mall, application));

/** Completed orders that were paid with money, without an open return and without an invoice. */
function invoiceable(mall: Mall, me: Customer): Trade[] {
  const appliedFor = applications(mall)
    .filter((one) => stands(mall, one))
    .flatMap(({ tradeIds }) => tradeIds);
  return tradesOf(mall, me).filter(
    (trade) =>
      trade.tradeState.flowState === 'COMPLETED' &&
      !trade.invoice &&
      !appliedFor.includes(trade.id) &&
      !trade.returns.some((one) => counts(one) && one.state !== 'COMPLETED') &&
      paidFor(trade) > 0,
  );
}

function apply({ mall, me, body }: Asked<{ tradeIds: string[]; invoiceTitle: string }>): void {
  const { tradeIds, invoiceTitle } = body;
  const trades = invoiceable(mall, me).filter(({ id }) => tradeIds.includes(id));
  if (!trades.length || trades.length < tradeIds.length) refuse('K050063', '部分订单不可开票，请重新选择');
  if (!invoiceTitle || !['个人', me.name].includes(invoiceTitle)) refuse('K000009', '发票抬头只能选择个人或真实姓名');
  applications(mall).unshift({
    id: applications(mall).length + 1,
    customerId: me.customerId,
    time: mall.now(),
    tradeIds,
    invoiceTitle,
    invoiceAmount: sum(trades.map(paidFor)),
    invoiceState: ISSUING,
  });
}

const numberOf = ({ id, time }: Application) =>
  `KP${writeTime(time).slice(0, 10).replace(/\D/g, '')}${String(id).padStart(4, '0')}`;

function record(mall: Mall, application: Application): InvoiceApplyRecord {
  const { customerId, time, tradeIds, ...rest } = application;
  const applyNo = numberOf(application);
  const invoiceState = stateOf(mall, application);
  const file = `/runo-prod-pic-private/invoices/${applyNo}`;
  return {
    cancelReason: invoiceState === CALLED_OFF ? '订单发起售后，开票申请已重置' : undefined,
    ...rest,
    invoiceState,
    applyNo,
    createTime: writeTime(time),
    invoiceType: '增值税普通发票',
    orderNo: tradeIds.join(','),
    fileList:
      invoiceState === ISSUED
        ? [{ ofdPath: `${file}.ofd`, pdfPath: `${file}.pdf`, xmlPath: `${file}.xml`, xmlUrl: `${file}.xml` }]
        : [],
  };
}

const applicationsOf = ({ mall, me }: Pick<Asked, 'mall' | 'me'>) =>
  applications(mall).filter(({ customerId }) => customerId === me.customerId);
const find = (question: Pick<Asked, 'mall' | 'me'>, id: unknown): Application =>
  applicationsOf(question).find((one) => one.id === Number(id)) ?? refuse('K050010', '开票申请不存在');

function cancel(question: Asked<{ id: unknown; cancelReason: string }>): void {
  const { cancelReason } = question.body;
  const application = find(question, question.body.id);
  if (!cancelReason) refuse('K000009', '请输入取消原因');
  if (stateOf(question.mall, application) !== ISSUING) refuse('K050064', '当前状态不可取消开票');
  Object.assign(application, { invoiceState: CALLED_OFF, cancelReason });
}

/** Places and completes orders for the customer. */
function finishOrders(mall: Mall, me: Customer, wanted: number): Trade[] {
  const common = catalogue.goods.filter(({ skus, traits: { goodsType, startSaleNum, activity, buyPoint } }) =>
    Boolean(skus[0]?.stock && !goodsType && !startSaleNum && !activity && !buyPoint),
  );
  return common.slice(20, 20 + wanted).flatMap(({ skus }) => {
    const id = place(mall, me, skus[0]?.goodsInfoId ?? '', 1);
    const trade = tradesOf(mall, me).find((one) => one.id === id);
    if (!trade) return [];
    settle(mall, trade, '第三方支付');
    ship(mall, trade);
    receive(mall, trade);
    return [trade];
  });
}

/** Invoices that buyers apply for after a purchase. */
export const invoiceApplications: Area = {
  customers: {
    'POST /trade/pageApplyInvoice': ({ mall, me, body }) =>
      pageOf(
        invoiceable(mall, me).map((trade) => ({
          tradeId: trade.id,
          picList: trade.tradeItems.flatMap(({ pic }) => pic ?? []),
          goodsNumTotal: sum(trade.tradeItems.map(({ num }) => num)),
          totalPrice: paidFor(trade),
        })),
        body,
      ),
    'POST /trade/orderApplyInvoice': apply,
    'POST /orderapplyinvoicerecord/page': ({ mall, me, body }) => ({
      orderApplyInvoiceRecordVOPage: pageOf(
        applicationsOf({ mall, me }).map((one) => record(mall, one)),
        body,
      ),
    }),
    'POST /orderapplyinvoicerecord/canceInvoiceApply': cancel,
    'GET /orderapplyinvoicerecord/:id': (question) => ({
      orderApplyInvoiceRecordVO: record(question.mall, find(question, question.params.id)),
    }),
  },
  controls: {
    'finish orders': {
      title: '让客户有几笔已完成的订单（可开票）',
      needs: ['times'],
      run: (mall, { times = '2' }) => finishOrders(mall, firstCustomer(mall), Number(times)).map(({ id }) => id),
    },
    'issue an invoice': {
      title: '开出最新申请的发票（填 failReason 则开票失败）',
      needs: ['failReason'],
      run: (mall, { failReason }) => {
        const application = applications(mall).find((one) => stateOf(mall, one) === ISSUING);
        if (!application) return refuse('K050010', '没有待开票的申请');
        Object.assign(application, { invoiceState: failReason ? FAILED : ISSUED, failReason });
      },
    },
  },
  liveIn: (mall, me) => {
    const [first, second, third] = finishOrders(mall, me, 5);
    const ask = (trade?: Trade) =>
      trade && apply({ mall, me, body: { tradeIds: [trade.id], invoiceTitle: '个人' } } as Asked<never>);
    ask(first);
    Object.assign(applications(mall)[0] ?? {}, { invoiceState: ISSUED });
    ask(second);
    Object.assign(applications(mall)[0] ?? {}, { invoiceState: FAILED, failReason: '开票系统维护中，请重新申请' });
    ask(third);
  },
};
