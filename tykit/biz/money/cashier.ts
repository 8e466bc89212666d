import { ask } from '~/api/ask';
import { forgetElsewhere, noteElsewhere } from '~/api/lostTries';
import type { CashierTrade, PayChannelItemVO, PayItemsRequest } from '~/api/records/money';
import type { IntegrationPayRequest } from '~/api/records/unconfirmed';
import { mayBegin, submitOnce } from '~/api/submitOnce';
import { config } from '~/core/config';
import type { Destination } from '~/core/events/router';
import { tip } from '~/core/msg';
import { type ApiResponse, hasAnswered, isDecided, succeeded, tipFailure } from '~/core/request/answer';
import { requestPool } from '~/core/request/fetch';
import { Actor, Store } from '~/core/state/store';
import { inTime } from '~/core/util/inTime';
import { pause } from '~/core/util/pause';
import { type IsLate, Runs } from '~/core/util/runs';
import { openOutside } from '~/platform/openOutside';
import { payments } from '~/platform/payments';
import { wechat } from '~/platform/wechat';
import { Alert } from '~/tykit/modal/alerts';
import { askFinance } from './askFinance';
import { type Way, wayOf } from './channels';
import { type OutsideApp, OutsidePayment } from './outsidePayment';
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
/** The payment app reports that the payment is already finished. */
const FINISHED = 'K060008';
export const APP = 2;

/** The screen on which the buyer can check whether a payment has arrived. */
interface Seen {
  place: string;
  route: Destination;
}

/** Why a bill is read: the cashier opens, the buyer is about to pay, or an earlier payment may have paid it. */
export type Reading = 'opening' | 'paying' | 'looking back';

/** Collects the money for a bill, by an outside app or from balance or credit. Subclasses supply the bill. */
export abstract class CashierStore extends Store<CashierState> {
  /** One run per load of the bill. It ends when the cashier closes. */
  readonly #runs = new Runs();
  protected isLakala = false;
  readonly #outside = new OutsidePayment({
    askState: () => this.#readState(),
    holdBack: () => void noteElsewhere(this.#payment()),
    release: () => void forgetElsewhere(this.#payment()),
    confirming: (isConfirming) => this.set({ confirming: isConfirming }),
    onHeard: () => {
      void forgetElsewhere(this.#payment());
      this.onHeard();
    },
    onPaid: () => this.onPaid(),
    onCancelled: (app) => this.onCancelled(app),
    onClaimed: () => this.onClaimed(),
    onChooseAgain: () => void this.renew(),
  });

  override bindActor() {
    return [new CashierActor()];
  }

  /** Reads the present bill from the server. If it can't be paid any more, the implementation leads to its result. */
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
  protected abstract readonly seen: Seen;
  /** Called when the mall has registered an outside payment, even if the buyer has left the cashier. */
  protected onHeard(): void {}
  /** Called when the bill is paid: leads on to the next screen. */
  protected abstract onPaid(): void;
  /** Called when the outside app reports that the payment is already finished. */
  protected onFinished(): void {
    void this.#outside.hear(Promise.resolve('success'), 'alipay');
  }
  /** Called when the buyer has cancelled the payment in the outside app. */
  protected onCancelled(_app: OutsideApp): void {
    tip('你已取消了本次订单的支付');
  }
  /** Called when the buyer states that he has paid in the outside app. */
  protected abstract onClaimed(): void;
  protected abstract onRefused(answer: ApiResponse): void;
  /** Called when the buyer's finance department has been asked to pay. */
  protected abstract onFinanceTold(): void;

  /** Loads the bill and its payment channels. */
  protected async load(more: Partial<CashierState> = {}): Promise<void> {
    const isLate = this.#runs.begin();
    this.#outside.forget();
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
    // Who has no connection would only wait longer. A busy mall needs a moment before the second try.
    if (isDecided(answer) || !hasAnswered(answer)) return answer;
    await pause(1_000);
    return this.askGateway();
  }
  /** Whether payments are split over the sellers' accounts. */
  protected async askGateway(): Promise<ApiResponse> {
    return { code: config.SUCCESS_CODE };
  }
  abstract retry(): Promise<void>;
  /**
   * Called when the buyer returns, when no result of his payment has come, and when the time for it is over. It updates
   * the bill, so that a paid or void one is not paid again. A payment that an outside app has taken over is left alone.
   */
  renew = async (): Promise<void> => {
    const { loading, failure, trade } = this.state().toObject();
    if (failure) return this.retry();
    if (loading || this.#isBusy || this.#outside.isOpen || trade.price === undefined) return;
    const isLate = this.#runs.join();
    const bill = await this.readBill('paying');
    if (!succeeded(bill) || isLate()) return;
    const isPaid = await this.#isPaid();
    // A payment that was started meanwhile checks this itself.
    if (isLate() || this.#isBusy) return;
    if (isPaid) return this.onCharged();
    this.set({ trade: bill.context });
    await this.#loadFunds(isLate);
  };
  get #isBusy(): boolean {
    const { paying, confirming, charging } = this.state().toObject();
    return paying || confirming || charging !== undefined;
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

  /** Starts a payment. Before a deposit a dialog says that the rest can be paid only by the same kind of channel. */
  pay = async (item: PayChannelItemVO): Promise<void> => {
    const way = wayOf(item);
    if (!way) return;
    const start = () => this.#once(() => this.#start(way, item.id ?? 0));
    if (this.isLakala && this.state().get('trade').tradeState?.flowState === 'WAIT_PAY_EARNEST') {
      const group = way === 'wechat' || way === 'lakalaWechat' || way === 'alipay' ? '微信或支付宝' : '授信、余额';
      return Alert({
        title: '提示',
        text: `支付尾款时仅支持${group}支付`,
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
    switch (way) {
      case 'balance':
      case 'credit':
        return this.#askPassword(way, channelItemId);
      case 'alipay':
        return this.isLakala ? this.#lakalaAlipay(channelItemId) : this.#alipay(channelItemId);
      case 'unionPay':
        return this.#unionPay(channelItemId);
      case 'enterprise':
        return askFinance(this.id, isLate, () => this.onFinanceTold());
      case 'wechat':
        return this.#wechat();
      default:
        return this.#lakalaWechat(channelItemId);
    }
  }

  // Balance and credit

  async #askPassword(way: OwnName, channelItemId: number): Promise<void> {
    const isLate = this.#runs.join();
    const { check, nameOf } = ownWays[way];
    const { isEnough, ...found } = await check(Number(this.state().get('trade').price ?? 0), this.state().toObject());
    if (isLate()) return;
    this.set(found);
    if (isEnough && (await isPayPwdValid(`${nameOf(this.state().toObject())}支付`)))
      this.set({ charging: { way, channelItemId } });
  }
  cancelPayPwdModal = (): void => this.set({ charging: undefined });
  closeCreditNotice = (): void => this.set({ creditNotice: undefined });

  /** Called with the correct pay password: charges the balance or the credit. */
  charge = (payPassword: string): Promise<void> =>
    this.#once(async () => {
      const { charging } = this.state().toObject();
      if (!charging) return;
      this.set({ charging: undefined });
      const { way, channelItemId } = charging;
      const { payChannelType } = ownWays[way];
      const body = { id: this.id, payChannelType, channelItemId, payPassword, ...this.extraFields(way) };
      const isLate = this.#runs.join();
      await submitOnce({
        ...this.#payment(way),
        // The buyer may have left while an earlier payment was looked up.
        send: async () => (isLate() ? undefined : this.#request(body)),
        refused: (answer) => (isLate() ? tipFailure(answer) : this.onRefused(answer)),
      });
    });

  /**
   * Identifies the payments of this bill for `submitOnce`: none may begin while an earlier one could still be carried
   * out. Orders that are paid together can also be paid separately, so a payment of one holds back the others.
   */
  #payment(way?: Way) {
    const [first = '', ...others] = this.numbers;
    return {
      what: ['payment', first] as const,
      alsoFor: others.map((number) => ['payment', number] as const),
      way,
      // Read the bill first: the payment state doesn't tell when a bill has become void.
      lookUp: async () => {
        const bill = await this.readBill('looking back');
        if (!succeeded(bill)) return { ...bill, context: undefined };
        const state = await this.askState();
        // A question that the mall can't answer shuts no way to pay: it charges no paid bill again.
        return hasAnswered(state) ? { code: config.SUCCESS_CODE, context: state.context } : state;
      },
      find: (state: string | number | undefined) => String(state) === '1',
      ...this.seen,
      done: () => this.onCharged(),
    };
  }
  /** The numbers of all orders in the bill. Orders of one purchase have their own numbers. */
  protected abstract get numbers(): readonly string[];
  /** Further fields of the request that charges balance or credit. */
  protected extraFields(way: OwnName): Pick<IntegrationPayRequest, 'terminal' | 'openid'> {
    return way === 'credit' ? { terminal: APP } : {};
  }
  /** Called when the balance or the credit has been charged. */
  protected onCharged(): void {
    tip('支付成功');
    this.onPaid();
  }
  /** The number under which the bill is paid. */
  protected get id(): string {
    const { tid, parentTid } = this.state().get('trade');
    return tid ?? parentTid ?? '';
  }

  /**
   * Prepares a payment by an outside app. Returns undefined if the buyer has meanwhile left the cashier or opened
   * another bill: the outside app must not open over what he does then.
   */
  async #send(request: Omit<IntegrationPayRequest, 'id'>): Promise<ApiResponse | undefined> {
    const isLate = this.#runs.join();
    const answer = await this.#request({ id: this.id, ...request });
    if (isLate()) return undefined;
    // Note the payment before the other app opens: the phone may close this app meanwhile.
    if (answer && succeeded(answer)) await noteElsewhere(this.#payment());
    return answer;
  }
  /** Sends a payment only if the amount on the screen is still right. A changed amount is shown first. */
  async #request(body: IntegrationPayRequest): Promise<ApiResponse | undefined> {
    const isLate = this.#runs.join();
    requestPool.forget();
    const bill = await this.readBill('paying');
    if (isLate()) return undefined;
    // Return nothing: no payment was sent, so no answer can have been lost.
    if (!succeeded(bill)) return void tipFailure(bill);
    const trade = bill.context;
    // A paid bill needs no comparison of amounts: the server itself refuses to charge it again.
    if (trade.price === Number(this.state().get('trade').price) || trade.tradeState?.payState === 'PAID')
      return ask('POST /pay/integrationPay', { body });
    this.set({ trade });
    tip('金额有变化，请确认后再支付');
    return undefined;
  }

  // Outside apps

  async #wechat(): Promise<void> {
    const answer = await this.#send({ payChannelType: 'WX_APP' });
    if (!answer || !succeeded(answer)) return answer && this.onRefused(answer);
    void this.#outside.hear(payments.wechat(answer.context), 'wechat');
  }
  async #alipay(channelItemId: number): Promise<void> {
    const answer = await this.#send({ payChannelType: 'ALI_APP', channelItemId, terminal: APP });
    if (answer?.code === FINISHED) return this.onFinished();
    if (!answer || !succeeded(answer)) return answer && this.onRefused(answer);
    void this.#outside.hear(payments.alipay(String(answer.context)), 'alipay');
  }
  async #unionPay(channelItemId: number): Promise<void> {
    const request = { payChannelType: 'UNION_CLOUD_APP', channelItemId, terminal: APP, openid: '' } as const;
    const answer = await this.#send(request);
    if (!answer || !succeeded(answer)) return answer && this.onRefused(answer);
    const result = payments.unionPay(String(answer.context), config.UNIONPAY_MODE);
    void this.#outside.hear(result, 'unionPay');
  }
  /** Whether the mall has received the money for this bill. */
  async #isPaid(): Promise<boolean> {
    return (await this.#readState()) === '1';
  }
  /** "1" if the bill is paid; undefined if the mall couldn't be asked. */
  async #readState(): Promise<string | undefined> {
    requestPool.forget();
    const state = await this.askState();
    return succeeded(state) ? String(state.context) : undefined;
  }

  async #lakalaWechat(channelItemId: number): Promise<void> {
    if (!this.isLakala) return;
    const isLate = this.#runs.join();
    const answer = await ask('POST /get/temporaryCode');
    if (isLate()) return;
    if (!succeeded(answer)) return tipFailure(answer);
    const { WX_APP_ID, MINI } = config;
    if (!answer.context || !WX_APP_ID || !MINI.ORIGINAL_ID || !MINI.PATH) return tip('App拉起小程序操作失败！');
    const { tid, parentTid, price = 0 } = this.state().get('trade');
    const payRequest = {
      source: 'APP',
      appName: config.APP_NAME,
      temporaryCode: answer.context,
      channelItemId,
      lakalaChannelItem: 1,
      parentTid,
      tid,
      paymentPrice: price,
    };
    await noteElsewhere(this.#payment());
    this.#outside.handOver();
    wechat.launchMiniProgram({
      appid: WX_APP_ID,
      userName: MINI.ORIGINAL_ID,
      path: `${MINI.PATH}?payRequest=${encodeURI(JSON.stringify(payRequest))}`,
      miniProgramType: MINI.TYPE,
    });
  }
  async #lakalaAlipay(channelItemId: number): Promise<void> {
    const request = { payChannelType: 'LAKALA_ALI', channelItemId, terminal: APP, lakalaChannelItem: 2 } as const;
    const answer = await this.#send(request);
    if (answer?.code === FINISHED) return this.onFinished();
    if (!answer || !succeeded(answer)) return answer && this.onRefused(answer);
    const link = (answer.context as { respData?: { code?: string } } | undefined)?.respData?.code ?? '';
    this.#outside.handOver();
    const isOpened = /^(https|alipays?):/.test(link) && (await openOutside(link));
    if (isOpened) return;
    this.#outside.takeBack();
    tip('无法打开支付宝');
  }

  handleAppStateChange = (state: string): void => this.#outside.appChanged(state);

  /** Runs something after a delay, unless the buyer has left by then. */
  protected async later(milliseconds: number, run: () => void): Promise<void> {
    const isLate = this.#runs.join();
    await pause(milliseconds);
    if (!isLate()) run();
  }
  /** Called when the cashier closes. */
  leave = (): void => {
    this.#runs.end();
    this.#outside.forget();
  };
}
