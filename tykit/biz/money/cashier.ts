import { ask } from '~/api/ask';
import type { CreditAccountDetailResponse } from '~/api/records/credit';
import type { CashierTradeVO, PayChannelItemVO, PayItemsRequest } from '~/api/records/money';
import type { IntegrationPayRequest } from '~/api/records/unconfirmed';
import { isAwaited, known, noteAwaited, submitOnce } from '~/api/submitOnce';
import { config } from '~/core/config';
import type { Destination } from '~/core/events/router';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, isDecided, reasonOf, succeeded, tipFailure } from '~/core/request/answer';
import { requestPool } from '~/core/request/fetch';
import { Actor, Store } from '~/core/state/store';
import { inTime } from '~/core/util/inTime';
import { pause } from '~/core/util/pause';
import { openOutside } from '~/platform/openOutside';
import { payments } from '~/platform/payments';
import type { PaymentResult } from '~/platform/paymentTypes';
import { wechat } from '~/platform/wechat';
import { Alert, Confirm } from '~/tykit/modal/alerts';
import { type Way, wayOf } from './channels';
import { isPayPwdValid } from './payPassword';

export type Charged = 'BALANCE' | 'CREDIT';

export type CashierState = {
  loading: boolean;
  /** What is paid: a bill with its number. All orders of a purchase have only the common one. */
  trade: CashierTradeVO;
  /** Why nothing can be paid here. */
  failure: ApiResponse | undefined;
  payChannelList: readonly PayChannelItemVO[];
  /** Absent until it could be read. */
  balance: number | undefined;
  credit: Partial<CreditAccountDetailResponse>;
  /** The pay password is asked for, to charge this. */
  charging: { money: Charged; channelItemId: number } | undefined;
  /** Why the buyer can't pay on credit: 2 he has none, 1 it does not suffice, 0 something else. */
  creditNotice: number | undefined;
  /** A payment is being prepared or sent. */
  paying: boolean;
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
      isDeposit: false,
    };
  }
}

export const ALREADY_PAID = 'K060003';
/** The payment app counts it as finished. */
const FINISHED = 'K060008';
export const APP = 2;
const LOOKS = 15;

export type OutsideApp = 'alipay' | 'wechat' | 'unionPay';
const STILL_PAYING = '支付中。支付完成前请不要重复提交';
/** Asked while an outside app has the payment. */
const questions: Record<OutsideApp, string> = {
  alipay: '请通过支付宝进行支付，支付完成前请不要重复提交',
  wechat: '请通过微信进行支付，支付完成前请不要重复提交',
  unionPay: STILL_PAYING,
};

/** Where the buyer sees for himself whether a payment has arrived. */
interface Seen {
  place: string;
  route: Destination;
}

/** Takes money for a bill: by an outside app, or from what the buyer has in the mall. Whose bill it is says who extends it. */
export abstract class CashierStore extends Store<CashierState> {
  #run = 0;
  /** An outside app that has taken the payment over and reports to the server only. */
  #payName: '微信' | '支付宝' | undefined;
  /** An outside app that has the payment, and has reported nothing yet. */
  #silent: OutsideApp | undefined;
  protected isLakala = false;
  /** The question how an outside payment went is on its way or open. */
  #isAsking = false;
  /** Changes when what is waited for no longer counts. */
  #waits = {};

  override bindActor() {
    return [new CashierActor()];
  }

  /** The bill as the server has it now. */
  protected abstract readBill(isAgain: boolean): Promise<ApiResponse<CashierTradeVO>>;
  /** What the channels are asked for. */
  protected abstract channelQuestion(): PayItemsRequest;
  /** "1": the bill is paid. */
  protected abstract askState(): Promise<ApiResponse<string | number | undefined>>;
  /** Whether the bill can be paid this way at all. */
  protected takes(_way: Way | undefined): boolean {
    return true;
  }
  /** Whether the bill may be paid this way now. If not, the buyer has been told. */
  protected abstract mayPay(way: Way): Promise<boolean>;
  protected abstract readonly seen: Seen;
  /** The money has come in. */
  protected abstract paid(): void;
  /** The outside app counts the payment as finished. */
  protected finished(): void {
    this.paid();
  }
  /** The buyer has called the payment off in the outside app. */
  protected cancelled(_app: OutsideApp): void {
    tip('你已取消了本次订单的支付');
  }
  /** The buyer says that he has paid outside. */
  protected abstract claimed(): void;
  protected abstract refused(answer: ApiResponse): void;
  /** The money department has been told to pay. */
  protected abstract financeTold(): void;

  /** Loads the bill, and how it can be paid. */
  protected async load(more: Partial<CashierState> = {}): Promise<void> {
    const run = ++this.#run;
    this.#forget();
    // Nobody pays the bill before last because the one he has chosen could not be loaded.
    this.set({ trade: {}, payChannelList: [], loading: true, failure: undefined, charging: undefined, ...more });
    const bill = await this.readBill(false);
    if (run !== this.#run) return;
    if (!succeeded(bill) || bill.context.price === undefined) return this.set({ loading: false, failure: bill });
    this.set({ trade: bill.context });
    let gateway = await this.askGateway();
    if (!isDecided(gateway)) gateway = await this.askGateway();
    if (run !== this.#run) return;
    // Nobody pays another account because the line was broken. A mall that answers with a failure has no such accounts.
    if (!isDecided(gateway) && !reasonOf(gateway)) return this.set({ loading: false, failure: gateway });
    this.isLakala = Boolean(gateway.context);
    // What the buyer has is asked for again by who pays with it.
    await Promise.all([this.#loadChannels(run), inTime(this.#loadMoney(run))]);
    if (run === this.#run) this.set({ loading: false });
  }
  /** Whether payments are split over the sellers' accounts. */
  protected async askGateway(): Promise<ApiResponse> {
    return { code: config.SUCCESS_CODE };
  }
  abstract retry(): Promise<void>;
  /**
   * The buyer is back, has heard nothing of his payment, or the time for it is over: nothing is asked for that is paid or void by
   * now. What an outside app has taken over may still be paid.
   */
  renew = async (): Promise<void> => {
    const { loading, failure, paying, charging, trade } = this.state().toObject();
    if (failure) return this.retry();
    if (loading || paying || charging || this.#isAsking || this.#silent || this.#payName || trade.price === undefined)
      return;
    const run = this.#run;
    const bill = await this.readBill(true);
    if (!succeeded(bill) || run !== this.#run) return;
    const state = await this.askState();
    // A payment that he has begun meanwhile finds out by itself.
    if (run !== this.#run || this.state().get('paying') || this.state().get('charging')) return;
    if (succeeded(state) && String(state.context) === '1') return this.charged();
    this.set({ trade: bill.context });
    await this.#loadMoney(run);
  };

  async #loadChannels(run: number): Promise<void> {
    const answer = await ask('POST /pay/items/APP', { body: this.channelQuestion() });
    if (run !== this.#run) return;
    if (!succeeded(answer)) return this.set({ failure: answer });
    this.set({ payChannelList: answer.context.filter((item) => this.takes(wayOf(item))) });
  }
  async #loadMoney(run: number): Promise<void> {
    const [funds, credit] = await Promise.all([
      ask('GET /customer/funds/statistics'),
      ask('POST /credit/query/getCreditAccount'),
    ]);
    if (run !== this.#run) return;
    if (succeeded(funds)) this.set({ balance: Number(funds.context.withdrawAmountTotal ?? 0) });
    if (succeeded(credit)) this.set({ credit: credit.context });
  }

  /** Pays by a channel. Whoever pays a deposit learns first that the rest is taken only by the same kind of channel. */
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
  /** One payment at a time, with a sign that it goes on. */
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
    const run = this.#run;
    if (!(await this.mayPay(way)) || run !== this.#run) return;
    switch (way) {
      case 'balance':
        return this.#askPassword('BALANCE', channelItemId);
      case 'credit':
        return this.#chargeCredit(channelItemId);
      case 'alipay':
        return this.isLakala ? this.#lakalaAlipay(channelItemId) : this.#alipay(channelItemId);
      case 'unionPay':
        return this.#unionPay(channelItemId);
      case 'enterprise':
        return this.#tellFinance();
      case 'wechat':
        return this.#wechat();
      default:
        return this.#lakalaWechat(channelItemId);
    }
  }

  // Balance and credit

  async #askPassword(money: Charged, channelItemId: number): Promise<void> {
    if (money === 'BALANCE' && !(await this.#isCovered())) return;
    const what = money === 'BALANCE' ? '余额' : (this.state().get('credit').alias ?? '授信');
    if (await isPayPwdValid(`${what}支付`)) this.set({ charging: { money, channelItemId } });
  }
  async #isCovered(): Promise<boolean> {
    const { trade, balance: known = -1 } = this.state().toObject();
    const price = Number(trade.price ?? 0);
    if (known >= price) return true;
    // It may have grown meanwhile, or never have been read.
    const funds = await ask('GET /customer/funds/statistics');
    // The mall looks again before it charges anything.
    if (!succeeded(funds)) return true;
    const balance = Number(funds.context.withdrawAmountTotal ?? 0);
    this.set({ balance });
    if (balance < price) Alert({ text: '可用余额不足！' });
    return balance >= price;
  }
  async #chargeCredit(channelItemId: number): Promise<void> {
    const run = this.#run;
    if (!this.state().get('credit').id) {
      // It may never have been read.
      const { context: credit = {}, ...answer } = await ask('POST /credit/query/getCreditAccount');
      if (run !== this.#run) return;
      if (!isDecided(answer)) return tipFailure(answer);
      this.set({ credit });
      if (!credit.id) return this.set({ creditNotice: 2 });
    }
    const answer = await ask('POST /pay/creditCheck/:amount', { amount: Number(this.state().get('trade').price ?? 0) });
    if (!isDecided(answer)) return tipFailure(answer);
    const notices: Record<string, number> = { K020026: 1, K020025: 2 };
    if (!succeeded(answer)) {
      // What is missing may have gone into this very bill, by a try whose answer was lost.
      const bill = await this.readBill(true);
      const isPaid = succeeded(bill) && (await this.#isPaid());
      if (run !== this.#run || bill.isTold) return;
      return isPaid ? this.charged() : this.set({ creditNotice: notices[answer.code] ?? 0 });
    }
    await this.#askPassword('CREDIT', channelItemId);
  }
  cancelPayPwdModal = (): void => this.set({ charging: undefined });
  closeCreditNotice = (): void => this.set({ creditNotice: undefined });

  /** The pay password was right: charges what it was asked for. */
  charge = (payPassword: string): Promise<void> => this.#once(() => this.#charge(payPassword));
  async #charge(payPassword: string): Promise<void> {
    const { charging } = this.state().toObject();
    if (!charging) return;
    this.set({ charging: undefined });
    const { money, channelItemId } = charging;
    const request = { payChannelType: money, channelItemId, payPassword, ...this.told(money) };
    const id = this.id;
    const run = this.#run;
    await submitOnce({
      what: this.#what,
      send: () => this.#request({ id, ...request }),
      // A bill that is void by now awaits no money either.
      lookUp: async () => {
        const bill = await this.readBill(true);
        return succeeded(bill) ? this.askState() : { ...bill, context: undefined };
      },
      find: (state) => String(known(state)) === '1',
      ...this.seen,
      done: () => (run === this.#run ? this.charged() : tip('支付成功')),
      refused: (answer) => (run === this.#run ? this.refused(answer) : tipFailure(answer)),
    });
  }
  /** What the server wants to be told besides when it charges this. */
  protected told(money: Charged): Pick<IntegrationPayRequest, 'terminal' | 'openid'> {
    return money === 'CREDIT' ? { terminal: APP } : {};
  }
  /** The balance or the credit has been charged. */
  protected charged(): void {
    tip('支付成功');
    this.paid();
  }
  get #what() {
    return ['payment', this.id, this.state().get('isDeposit') ? 'deposit' : ''] as const;
  }
  /** The number that is paid for. */
  protected get id(): string {
    const { tid, parentTid } = this.state().get('trade');
    return tid ?? parentTid ?? '';
  }

  /**
   * Prepares a payment by an outside app, which may be opened again. Gives nothing once the buyer has left the cashier or pays
   * another order there: no screen opens over what he does by then.
   */
  async #send(request: Omit<IntegrationPayRequest, 'id'>): Promise<ApiResponse | undefined> {
    const run = this.#run;
    // The balance may be charged yet.
    if (await isAwaited({ what: this.#what, ...this.seen })) return undefined;
    const answer = await this.#request({ id: this.id, ...request });
    return run === this.#run ? answer : undefined;
  }
  /** Nothing is charged that is not on the screen: what is due may have changed elsewhere, and is shown first. */
  async #request(body: IntegrationPayRequest): Promise<ApiResponse | undefined> {
    const run = this.#run;
    requestPool.forget();
    const bill = await this.readBill(true);
    if (run !== this.#run) return undefined;
    // Nothing has been sent: there is no payment whose answer could be lost.
    if (!succeeded(bill)) return void tipFailure(bill);
    const trade = bill.context;
    // What is paid has no amount that could have changed: the server says so.
    if (trade.price === Number(this.state().get('trade').price) || trade.tradeState?.payState === 'PAID')
      return ask('POST /pay/integrationPay', { body });
    this.set({ trade });
    tip('金额有变化，请确认后再支付');
    return undefined;
  }

  // Outside apps

  async #wechat(): Promise<void> {
    const answer = await this.#send({ payChannelType: 'WX_APP' });
    if (!answer || !succeeded(answer)) return answer && this.refused(answer);
    void this.#hear(payments.wechat(answer.context), 'wechat');
  }
  async #alipay(channelItemId: number): Promise<void> {
    const answer = await this.#send({ payChannelType: 'ALI_APP', channelItemId, terminal: APP });
    if (answer?.code === FINISHED) return this.finished();
    if (!answer || !succeeded(answer)) return answer && this.refused(answer);
    void this.#hear(payments.alipay(String(answer.context)), 'alipay');
  }
  async #unionPay(channelItemId: number): Promise<void> {
    const request = { payChannelType: 'UNION_CLOUD_APP', channelItemId, terminal: APP, openid: '' } as const;
    const answer = await this.#send(request);
    if (!answer || !succeeded(answer)) return answer && tipFailure(answer);
    const result = payments.unionPay(String(answer.context), config.UNIONPAY_MODE);
    void this.#hear(result, 'unionPay');
  }
  /** Whether the mall has the money for this bill. */
  async #isPaid(): Promise<boolean> {
    const state = await this.askState();
    return succeeded(state) && String(state.context) === '1';
  }
  /** The news of an outside payment takes a moment to the mall: so often it is asked, a second apart. */
  async #isHeard(run: number): Promise<boolean> {
    for (let look = 0; look < LOOKS && run === this.#run; look++) {
      await pause(1_000);
      const state = await this.askState();
      // Where nobody can say, the app is believed.
      if (!succeeded(state) || String(state.context) === '1') return true;
    }
    return false;
  }

  /** Waits for what an outside app reports. It may never do so: the buyer who comes back without a word of it is asked. */
  async #hear(report: Promise<PaymentResult | undefined>, app: OutsideApp): Promise<void> {
    const run = this.#run;
    this.#stopAsking();
    if (payments.canStaySilent) this.#silent = app;
    const result = await report.catch((reason: unknown) => tip(String(reason)));
    if (run !== this.#run) return;
    this.#silent = undefined;
    // A question that is open, or about to be, is the same one.
    if (result !== 'pending') this.#stopAsking();
    if (result === 'success') {
      tip('支付成功');
      void noteAwaited(this.#what);
      this.set({ paying: true });
      const isHeard = await this.#isHeard(run);
      if (run !== this.#run) return;
      this.set({ paying: false });
      if (isHeard) this.#done();
      else this.#stillPaying(STILL_PAYING);
    } else if (result === 'pending') this.#stillPaying(questions[app]);
    else if (result === 'cancel') this.cancelled(app);
    else if (result === 'fail') tip('支付失败');
  }

  async #lakalaWechat(channelItemId: number): Promise<void> {
    if (!this.isLakala) return;
    const run = this.#run;
    if (await isAwaited({ what: this.#what, ...this.seen })) return;
    const answer = await ask('POST /get/temporaryCode');
    if (run !== this.#run) return;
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
    this.#payName = '微信';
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
    if (answer?.code === FINISHED) return this.finished();
    if (!answer || !succeeded(answer)) return answer && this.refused(answer);
    const link = (answer.context as { respData?: { code?: string } } | undefined)?.respData?.code ?? '';
    this.#payName = '支付宝';
    const isOpened = /^(https|alipays?):/.test(link) && (await openOutside(link));
    if (isOpened) return;
    this.#payName = undefined;
    tip('无法打开支付宝');
  }

  /** The app is in front again: what an outside app was to pay may be paid. */
  handleAppStateChange = async (state: string): Promise<void> => {
    if (state !== 'active' || this.#isAsking) return;
    // The app's report may come a moment after the buyer.
    if (this.#silent) return this.#stillPaying(questions[this.#silent], 2_000);
    if (!this.#payName) return;
    const run = this.#run;
    const isPaid = await this.#isPaid();
    if (run !== this.#run) return;
    if (isPaid) return this.#done();
    this.#stillPaying(STILL_PAYING);
  };

  async #tellFinance(): Promise<void> {
    const run = this.#run;
    const { context: addresses = [], ...answer } = await ask('GET /customer/emailList');
    if (run !== this.#run) return;
    if (!succeeded(answer)) return tipFailure(answer);
    const { tid, parentTid } = this.state().get('trade');
    const tell = async () => {
      if (!addresses.length) {
        return Confirm({
          text: '请维护财务邮箱',
          okText: '确定',
          okFn: () => msg.emit('router: goToNext', { routeName: 'UserEmail' }),
        });
      }
      const sent = await ask('POST /customer/email/sendToFinance/:orderId', { orderId: tid ?? parentTid ?? '' });
      if (run !== this.#run) return;
      if (!succeeded(sent)) return tipFailure(sent);
      this.financeTold();
    };
    Confirm({
      title: '银联企业付款需在PC上进行完成',
      text: '系统会同时发送邮件至财务邮箱',
      okText: '通知财务',
      okFn: tell,
      cancelText: '更换支付方式',
    });
  }

  // What comes of it

  protected async later(milliseconds: number, run: () => void): Promise<void> {
    const waits = this.#waits;
    await pause(milliseconds);
    if (waits === this.#waits) run();
  }
  #stopAsking(): void {
    this.#waits = {};
    this.#isAsking = false;
  }
  #forget(): void {
    this.#stopAsking();
    this.#payName = undefined;
    this.#silent = undefined;
    payments.forget();
  }
  /** The cashier closes. */
  leave = (): void => {
    this.#run += 1;
    this.#forget();
  };

  #done(): void {
    this.#forget();
    this.paid();
  }
  /** Asks how an outside payment went, unless that is known by then. */
  #stillPaying(text: string, wait = 1_000): void {
    if (this.#isAsking) return;
    this.#isAsking = true;
    const run = this.#run;
    const answered = () => {
      this.#isAsking = false;
      this.#payName = undefined;
      this.#silent = undefined;
    };
    void this.later(wait, () => {
      Confirm({
        title: '支付',
        text,
        okText: '已支付完成',
        okFn: () => {
          answered();
          if (run === this.#run) this.claimed();
        },
        cancelText: '重新选择方式',
        cancelFn: () => {
          answered();
          // He may have paid all the same.
          if (run === this.#run) void this.renew();
        },
      });
    });
  }
}
