import { ask } from '~/api/ask';
import type { CashierTrade, PayChannelItemVO, PayItemsRequest } from '~/api/records/money';
import type { IntegrationPayRequest } from '~/api/records/unconfirmed';
import { mayBegin, submitOnce, type WhereToLook } from '~/api/submitOnce';
import { config } from '~/core/config';
import { tip } from '~/core/msg';
import { type ApiResponse, hasAnswered, isDecided, soon, succeeded, tipFailure } from '~/core/request/answer';
import { requestPool } from '~/core/request/fetch';
import { Actor, Store } from '~/core/state/store';
import { inTime } from '~/core/util/inTime';
import { pause } from '~/core/util/pause';
import { type IsLate, Runs } from '~/core/util/runs';
import { Alert } from '~/tykit/modal/alerts';
import { askFinance } from './askFinance';
import { restPaidBy, type Way, wayOf } from './channels';
import { OutsidePayment } from './outsidePayment';
import { APP, type OutsideName, outsideWayOf, type Report } from './outsideWays';
import { type Funds, type OwnName, ownWays, readFunds } from './ownWays';
import { isPayPwdValid } from './payPassword';

export type CashierState = Funds & {
  loading: boolean;
  /** The bill and its number. Orders that are paid together have only their common number. */
  trade: CashierTrade;
  /** The failed answer because of which nothing can be paid here. */
  failure: ApiResponse | undefined;
  payChannelList: readonly PayChannelItemVO[];
  /** Set while the pay password is asked for, to charge this balance or credit. */
  charging: { way: OwnName; channelItemId: number } | undefined;
  /** Why the buyer can't pay on credit: 2 he has no account, 1 his limit doesn't suffice, 0 another reason. */
  creditNotice: number | undefined;
  /** A payment is being prepared or sent. */
  paying: boolean;
  /** Another app has reported a payment, and the mall is asked whether it has the money. */
  confirming: boolean;
  isDeposit: boolean;
};

class CashierActor extends Actor<CashierState> {
  defaultState(): CashierState {
    return {
      loading: true,
      trade: {},
      failure: undefined,
      payChannelList: [],
      balance: undefined,
      credit: {},
      charging: undefined,
      creditNotice: undefined,
      paying: false,
      confirming: false,
      isDeposit: false,
    };
  }
}

export const ALREADY_PAID = 'K060003';
/** The payment by Alipay is already finished. */
const FINISHED = 'K060008';

/** Stands in for a bill that can't be paid any more. */
export const GONE: ApiResponse<never> = { code: 'GONE', isTold: true };

/** Why a bill is read: the cashier opens, the buyer is about to pay, or an earlier payment may have paid it. */
export type Reading = 'opening' | 'paying' | 'looking back';

/** Collects the money for a bill: from balance or credit, or by another app. Subclasses supply the bill. */
export abstract class CashierStore extends Store<CashierState> {
  /** One run per load of the bill. It ends when the cashier closes. */
  readonly #runs = new Runs();
  /** The latest payment by another app. */
  #outside?: OutsidePayment;
  /** Payments are split over the sellers' accounts. */
  protected isLakala = false;

  override bindActor() {
    return [new CashierActor()];
  }

  /** Reads the present bill from the server. If it can't be paid any more, leads to its result and gives `GONE`. */
  protected abstract readBill(why: Reading): Promise<ApiResponse<CashierTrade>>;
  /** The request body for the payment channels. */
  protected abstract channelQuestion(): PayItemsRequest;
  /** Asks whether the bill is paid: "1" means yes. */
  protected abstract askState(): Promise<ApiResponse<string | number | undefined>>;
  /** Whether this bill can be paid by that channel at all. */
  protected takes(_way: Way | undefined): boolean {
    return true;
  }
  /** Whether the bill may be paid by that channel now. If not, the implementation has told the buyer. */
  protected abstract mayPay(way: Way): Promise<boolean>;
  /** Where the buyer can look for himself whether a payment has arrived. */
  protected abstract readonly whereToLook: WhereToLook;
  /** Called when the mall has registered an outside payment, even if the buyer has left the cashier. */
  onHeard(): void {}
  /** Called when the bill is paid: leads on to the next screen. */
  abstract onPaid(): void;
  /** Called when the mall says that the payment by Alipay is already finished. */
  protected onFinished(): void {
    this.#handOver('alipay', async () => 'success');
  }
  /** Called when the buyer has cancelled the payment in the other app. */
  onCancelled(_way: Way): void {
    tip('你已取消了本次订单的支付');
  }
  /** Called when the buyer states that he has paid in the other app. */
  abstract onClaimed(): void;
  protected abstract onRefused(answer: ApiResponse): void;
  /** Called when the buyer's finance department has been asked to pay. */
  protected abstract onFinanceTold(): void;

  // The bill

  /** Loads the bill and its payment channels. */
  protected async load(more: Partial<CashierState> = {}): Promise<void> {
    const isLate = this.#runs.begin();
    this.#outside?.end();
    // Clear the old bill first: it must not stay payable if this one fails to load.
    this.set({ trade: {}, payChannelList: [], loading: true, failure: undefined, charging: undefined, ...more });
    const bill = await this.readBill('opening');
    if (isLate()) return;
    if (!succeeded(bill) || bill.context.price === undefined) return this.set({ loading: false, failure: bill });
    this.set({ trade: bill.context });
    const gateway = await this.#askGatewayTwice();
    if (isLate()) return;
    // Without a decision of the server the gateway is unknown, and the money could go to the wrong account.
    if (!hasAnswered(gateway)) return this.set({ loading: false, failure: gateway });
    // If the mall answers with a failure, it has no split accounts.
    this.isLakala = Boolean(gateway.context);
    // Don't wait long for balance and credit: both are read again before they are charged.
    await Promise.all([this.#loadChannels(isLate), inTime(this.#loadFunds(isLate))]);
    if (!isLate()) this.set({ loading: false });
  }
  async #askGatewayTwice(): Promise<ApiResponse> {
    const answer = await this.askGateway();
    if (isDecided(answer)) return answer;
    // A busy mall, or a connection that has just broken, needs a moment before the second try.
    await pause(1_000);
    return this.askGateway();
  }
  /** Its context says whether payments are split over the sellers' accounts. */
  protected async askGateway(): Promise<ApiResponse> {
    return { code: config.SUCCESS_CODE };
  }
  async #loadChannels(isLate: IsLate): Promise<void> {
    const answer = await ask('POST /pay/items/APP', { body: this.channelQuestion() });
    if (isLate()) return;
    if (!succeeded(answer)) return this.set({ failure: answer });
    this.set({ payChannelList: answer.context.filter((item) => this.takes(wayOf(item))) });
  }
  async #loadFunds(isLate: IsLate): Promise<void> {
    const funds = await readFunds(this.state().toObject());
    if (!isLate()) this.set(funds);
  }

  abstract retry(): Promise<void>;
  /**
   * Called when the buyer returns, when no result of his payment has come, and when the time for it is over. It updates
   * the bill, so that a paid or void one is not paid again. A payment by another app looks for its result itself.
   */
  renew = async (): Promise<void> => {
    const { loading, failure, trade } = this.state().toObject();
    if (failure) return this.retry();
    if (loading || this.#isBusy || this.#outside?.asksBuyer || trade.price === undefined) return;
    const isLate = this.#runs.join();
    const bill = await this.#lookBack('paying');
    // A payment that was started meanwhile checks this itself.
    if (!succeeded(bill) || isLate() || this.#isBusy) return;
    if (bill.context.isPaid) return this.onCharged();
    this.set({ trade: bill.context.trade });
    await this.#loadFunds(isLate);
  };
  get #isBusy(): boolean {
    const { paying, confirming, charging } = this.state().toObject();
    return paying || confirming || charging !== undefined;
  }

  /** The present bill, and whether it is paid. */
  async #lookBack(why: Reading = 'looking back'): Promise<ApiResponse<{ trade: CashierTrade; isPaid: boolean }>> {
    // Read the bill first: the payment state doesn't tell a paid bill from a void one.
    const { context: trade = {}, ...bill } = await this.readBill(why);
    return succeeded(bill) ? { ...bill, context: { trade, isPaid: (await this.isPaid()) === true } } : bill;
  }
  /** Whether the mall has the money for this bill; undefined if it couldn't be asked. */
  async isPaid(): Promise<boolean | undefined> {
    requestPool.forget();
    const state = await soon(this.askState());
    return succeeded(state) ? String(state.context) === '1' : undefined;
  }
  /** Whether the bill has become void: the buyer is then led to it. The mall may say of it, too, that it is paid. */
  async isVoid(): Promise<boolean> {
    return (await this.readBill('looking back')) === GONE;
  }
  /** Reads the bill before it is paid. False if it isn't due as it is shown; the buyer has then been told. */
  async #isDue(): Promise<boolean> {
    const isLate = this.#runs.join();
    requestPool.forget();
    const bill = await this.readBill('paying');
    if (isLate()) return false;
    if (!succeeded(bill)) {
      tipFailure(bill);
      return false;
    }
    const trade = bill.context;
    // A paid bill needs no comparison of amounts: the server itself refuses to charge it again.
    if (trade.price === Number(this.state().get('trade').price) || trade.tradeState?.payState === 'PAID') return true;
    this.set({ trade });
    tip('金额有变化，请确认后再支付');
    return false;
  }

  // Its payment

  /** Starts a payment. Before a deposit a dialog says that the rest can be paid only by the same kind of channel. */
  pay = async (item: PayChannelItemVO): Promise<void> => {
    const way = wayOf(item);
    if (!way) return;
    const start = () => this.#once(() => this.#start(way, item.id ?? 0));
    if (this.isLakala && this.state().get('trade').tradeState?.flowState === 'WAIT_PAY_EARNEST') {
      return Alert({
        title: '提示',
        text: `支付尾款时仅支持${restPaidBy[way]}支付`,
        fnText: '知道了',
        fn: () => void start(),
      });
    }
    await start();
  };
  /** Runs one payment at a time, and shows that it is running. */
  async #once(work: () => Promise<void>): Promise<void> {
    if (this.state().get('paying')) return;
    this.set({ paying: true });
    try {
      await work();
    } finally {
      this.set({ paying: false });
    }
  }
  async #start(way: Way, channelItemId: number): Promise<void> {
    const isLate = this.#runs.join();
    if (!(await mayBegin(this.#payment(way))) || isLate()) return;
    if (!(await this.mayPay(way)) || isLate()) return;
    if (way === 'balance' || way === 'credit') return this.#askPassword(way, channelItemId);
    if (way === 'enterprise') return askFinance(this.id, isLate, () => this.onFinanceTold());
    if (way !== 'lakalaWechat' || this.isLakala) return this.#payOutside(way, channelItemId);
  }

  /**
   * Describes a payment, so that the bill is paid only once: see the README. Orders that are paid together can also be
   * paid separately, so a payment of one holds back the others.
   */
  #payment(way: Way) {
    const [first = '', ...others] = this.numbers;
    return {
      what: ['payment', first] as const,
      alsoFor: others.map((number) => ['payment', number] as const),
      // An app that has reported nothing may be opened again for the same bill, not for one of several orders in it.
      way: `${way} ${this.id}`,
      lookUp: () => this.#lookBack(),
      find: ({ isPaid }: { isPaid: boolean }) => isPaid,
      ...this.whereToLook,
      done: () => this.onCharged(),
    };
  }
  /** The numbers of all orders in the bill. Orders of one purchase have their own numbers. */
  protected abstract get numbers(): readonly string[];
  /** The number under which the bill is paid. */
  protected get id(): string {
    const { tid, parentTid } = this.state().get('trade');
    return tid ?? parentTid ?? '';
  }

  // By balance or credit

  async #askPassword(way: OwnName, channelItemId: number): Promise<void> {
    const isLate = this.#runs.join();
    const { check, nameOf } = ownWays[way];
    const { isEnough, ...funds } = await check(Number(this.state().get('trade').price ?? 0), this.state().toObject());
    if (isLate()) return;
    this.set(funds);
    if (isEnough && (await isPayPwdValid(`${nameOf(this.state().toObject())}支付`)))
      this.set({ charging: { way, channelItemId } });
  }
  cancelPayPwdModal = (): void => this.set({ charging: undefined });
  closeCreditNotice = (): void => {
    this.set({ creditNotice: undefined });
    // The credit may be used up because this very bill has been paid with it, on another device.
    void this.renew();
  };

  /** Called with the correct pay password: charges the balance or the credit. */
  charge = (payPassword: string): Promise<void> =>
    this.#once(async () => {
      const { charging } = this.state().toObject();
      if (!charging) return;
      this.set({ charging: undefined });
      this.#outside?.end();
      const { way, channelItemId } = charging;
      const { payChannelType } = ownWays[way];
      const body = { id: this.id, payChannelType, channelItemId, payPassword, ...this.extraFields(way) };
      const isLate = this.#runs.join();
      await submitOnce({
        ...this.#payment(way),
        // The buyer may have left while an earlier payment was looked up.
        send: async () => (!isLate() && (await this.#isDue()) ? ask('POST /pay/integrationPay', { body }) : undefined),
        refused: (answer) => (isLate() ? tipFailure(answer) : this.onRefused(answer)),
      });
    });
  /** Further fields of the request that charges balance or credit. */
  protected extraFields(way: OwnName): Pick<IntegrationPayRequest, 'terminal' | 'openid'> {
    return way === 'credit' ? { terminal: APP } : {};
  }
  /** Called when the balance or the credit has been charged, or when an earlier payment is found. */
  protected onCharged(): void {
    tip('支付成功');
    this.onPaid();
  }

  // By another app

  async #payOutside(way: OutsideName, channelItemId: number): Promise<void> {
    const isLate = this.#runs.join();
    const { prepare, open } = outsideWayOf(way, this.isLakala);
    if (!(await this.#isDue())) return;
    const bill = { id: this.id, channelItemId, trade: this.state().get('trade') };
    const answer = await prepare(bill);
    if (isLate()) return;
    if (way === 'alipay' && answer.code === FINISHED) return this.onFinished();
    if (!succeeded(answer)) return this.onRefused(answer);
    this.#handOver(way, () => open(answer.context, bill));
  }
  #handOver(way: OutsideName, open: () => Promise<Report>): void {
    this.#outside?.end();
    this.#outside = new OutsidePayment(this, way, this.#payment(way), outsideWayOf(way, this.isLakala).question);
    void this.#outside.carryOut(open);
  }
  handleAppStateChange = (state: string): void => this.#outside?.appChanged(state);

  /** Runs something after a delay, unless the buyer has left by then. */
  protected async later(milliseconds: number, run: () => void): Promise<void> {
    const isLate = this.#runs.join();
    await pause(milliseconds);
    if (!isLate()) run();
  }
  /** Called when the cashier closes. */
  leave = (): void => {
    this.#runs.end();
    this.#outside?.end();
  };
}
