import { ask } from '~/api/ask';
import type { CashierTrade } from '~/api/records/money';
import { config } from '~/core/config';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, isDecided, soon, succeeded, tipFailure } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { add } from '~/core/util/decimal';
import { ALREADY_PAID, CashierStore, GONE, type Reading } from '~/tykit/biz/money/cashier';
import type { Way } from '~/tykit/biz/money/channels';
import { endPurchase, notePurchaseRefused } from '~/tykit/biz/paidMember/purchase';
import { groupFault } from './groups';

type Params = Partial<RouteParams['PayOrder']>;

const fromPurchase = (trades: NonNullable<Params['trades']>): CashierTrade => ({
  parentTid: trades[0]?.parentTid,
  orderTimeOut: trades[0]?.orderTimeOut,
  crossBorderFlag: trades[0]?.crossBorderFlag,
  price: trades.reduce((all, { price }) => add(all, price), 0),
  // A single order is paid under its own number.
  ...(trades.length === 1 && { tid: trades[0]?.tid }),
});

const asAnswer = (context: CashierTrade) => ({ code: config.SUCCESS_CODE, context });

const DEPOSIT_DUE = 'WAIT_PAY_EARNEST';

const toOrders = () => msg.emit('router: replace', { routeName: 'OrderList', orderPay: true });

const ASKS_GROUP = new Set<Way>(['wechat', 'lakalaWechat', 'enterprise']);

/** A cashier whose bill is one order, a whole purchase, a deposit or its rest, or a membership. */
export class PayOrderStore extends CashierStore {
  #params: Params = {};

  init = (params: Params = this.#params): Promise<void> => {
    this.#params = params;
    const isDeposit = params.tid ? Boolean(params.isDeposit) : Boolean(params.trades?.[0]?.isBookingSaleGoods);
    return this.load({ isDeposit });
  };
  retry = (): Promise<void> => this.init();

  /** Reads the bill. Orders that were just placed come with the route, so the opening needs no request for them. */
  protected async readBill(why: Reading): Promise<ApiResponse<CashierTrade>> {
    const { tid, trades, isPayMemberCome } = this.#params;
    if (!tid) {
      if (!trades?.length) return { code: '', message: '订单不存在' };
      return why === 'opening' ? asAnswer(fromPurchase(trades)) : this.#stillDue(trades, why);
    }
    if (!isPayMemberCome) return this.#readOrder(tid, why);
    // A membership's bill can't be void, and the mall may drop its record once it is paid.
    if (why === 'looking back') return asAnswer({ tid });
    const answer = await ask('GET /paymember/:recordId', { recordId: tid });
    const { payAmount: price, recordId = tid } = answer.context?.payingMemberRecordTempVO ?? {};
    return { ...answer, context: { tid: recordId, price } };
  }

  /** Reads one order. If it is paid or void, the order's own page opens instead. */
  async #readOrder(tid: string, why: Reading): Promise<ApiResponse<CashierTrade>> {
    const answer = await ask('GET /trade/show/:tid', { tid });
    const { flowState, payState } = answer.context?.tradeState ?? {};
    // Go by the order itself: not every screen that leads here knows whether its deposit is due.
    if (flowState === DEPOSIT_DUE) this.set({ isDeposit: true });
    // After a tap on a way to pay, the mall itself tells the buyer that the order was paid elsewhere.
    const isPaid = (payState === 'PAID' && why === 'opening') || this.#isDepositPaid(answer.context, why);
    return flowState === 'VOID' || isPaid ? this.#giveWay(tid) : answer;
  }
  /** Whether the deposit is paid. The rest is a separate bill, which is paid from the order's page. */
  #isDepositPaid({ tradeState }: CashierTrade = {}, why: Reading): boolean {
    const flowState = tradeState?.flowState;
    // While the app checks an earlier payment, that payment may be the one that has paid the deposit.
    if (why === 'looking back' || !this.state().get('isDeposit')) return false;
    return flowState !== undefined && flowState !== DEPOSIT_DUE;
  }
  #giveWay(oId: string): ApiResponse<CashierTrade> {
    msg.emit('router: replace', { routeName: 'OrderDetail', oId });
    return GONE;
  }

  /** Reads a purchase again and bills its unpaid orders. If none is unpaid, all stay, and the mall reports their state. */
  async #stillDue(trades: NonNullable<Params['trades']>, why: Reading): Promise<ApiResponse<CashierTrade>> {
    const answers = await Promise.all(trades.map(({ tid }) => ask('GET /trade/show/:tid', { tid })));
    const failed = answers.find((answer) => !succeeded(answer));
    if (failed) return failed;
    const orders = trades.flatMap((trade, at) => {
      const { price = trade.price, tradeState } = answers[at]?.context ?? {};
      return tradeState?.flowState === 'VOID' ? [] : { ...trade, price: Number(price), tradeState };
    });
    if (!orders.length) return this.#giveWay(trades[0]?.tid ?? '');
    // Cancelled orders leave the bill: they never count as paid.
    this.#params = { ...this.#params, trades: orders };
    const due = orders.filter(({ tradeState }) => (tradeState?.payState ?? 'NOT_PAID') === 'NOT_PAID');
    // `isBookingSaleGoods` of a purchase also covers presales that are paid in full, so the orders' own states decide.
    const isDeposit = orders.some(({ tradeState }) => tradeState?.flowState === DEPOSIT_DUE);
    if (due.length) this.set({ isDeposit });
    if (!due.length && this.#isDepositPaid(orders[0], why)) return this.#giveWay(orders[0]?.tid ?? '');
    return asAnswer(fromPurchase(due.length ? due : orders));
  }

  protected override askGateway(): Promise<ApiResponse> {
    return this.#params.isPayMemberCome ? super.askGateway() : ask('GET /ledgeraccount/checkGatewayOpen');
  }
  protected channelQuestion() {
    const { trade, isDeposit } = this.state().toObject();
    return {
      crossBorderFlag: trade.crossBorderFlag,
      directPaymentFlag: Boolean(this.#params.isPayMemberCome) || !this.isLakala,
      tid: trade.tid,
      isDeposit,
    };
  }
  /** Asks about each order in the bill: the mall may not know the common number of a purchase here. */
  protected async askState(): Promise<ApiResponse<string | number | undefined>> {
    const state = this.state().get('isDeposit') ? DEPOSIT_DUE : 'AUDIT';
    const answers = await Promise.all(
      this.numbers.map((tid) => ask('GET /pay/aliPay/check/:tid/:state', { tid, state })),
    );
    const open = answers.find((answer) => !succeeded(answer) || String(answer.context) !== '1');
    return open ?? answers[0] ?? { code: '' };
  }

  protected get numbers(): readonly string[] {
    const { tid, trades = [] } = this.#params;
    return tid ? [tid] : trades.map((trade) => trade.tid);
  }

  /** Checks the group again: it may have ended or filled up since the order was placed. */
  protected async mayPay(way: Way): Promise<boolean> {
    const { tid } = this.state().get('trade');
    if (!tid || this.#params.isPayMemberCome || !ASKS_GROUP.has(way)) return true;
    const answer = await soon(ask('POST /groupon/order/check/:orderId', { orderId: tid }));
    // Asked for every order, also for those without a group, so a failure says nothing.
    const fault = succeeded(answer) && groupFault(answer.context.status);
    if (fault) tip(fault);
    return !fault;
  }

  protected get whereToLook() {
    return this.#params.isPayMemberCome
      ? ({ place: '会员状态', route: { routeName: 'PayingMemberCenter' } } as const)
      : ({ place: '订单', route: { routeName: 'OrderList' } } as const);
  }
  #toMembership(): boolean {
    if (!this.#params.isPayMemberCome) return false;
    msg.emit('payingMember:init');
    msg.emit('router: goToNext', { routeName: 'PayingMemberCenter' });
    return true;
  }
  /** Forgets the purchase of a membership, so that the next one starts anew. */
  #endPurchase(): void {
    const { tid, isPayMemberCome } = this.#params;
    if (tid && isPayMemberCome) void endPurchase(tid);
  }
  override onHeard(): void {
    this.#endPurchase();
  }
  protected override onCharged(): void {
    this.#endPurchase();
    if (!this.state().get('isDeposit') || this.#params.isPayMemberCome) return super.onCharged();
    tip('支付成功');
    toOrders();
  }
  onPaid(): void {
    const { tid, parentTid } = this.state().get('trade');
    if (this.#toMembership()) return;
    msg.emit('router: replace', { routeName: 'PaySuccess', tid, parentTid, payType: 'online' });
  }
  onClaimed(): void {
    if (!this.#toMembership()) toOrders();
  }
  protected onRefused(answer: ApiResponse): void {
    tipFailure(answer);
    // The mall may take no more money for this purchase, so the next try needs a new one.
    const { tid, isPayMemberCome } = this.#params;
    if (answer.code === ALREADY_PAID) this.#endPurchase();
    else if (isDecided(answer) && tid && isPayMemberCome) void notePurchaseRefused(tid);
    if (answer.code !== ALREADY_PAID || this.#toMembership()) return;
    void this.later(2_000, toOrders);
  }
  protected onFinanceTold(): void {
    msg.emit('router: replace', { routeName: 'OrderList' });
  }
}
