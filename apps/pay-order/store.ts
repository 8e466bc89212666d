import { Platform } from 'react-native';
import { ask } from '../../api/ask';
import type { CreditAccountDetailResponse } from '../../api/records/credit';
import type { CashierTradeVO, IntegrationPayRequest, PayChannelItemVO } from '../../api/records/money';
import { submitOnce } from '../../api/submitOnce';
import { config } from '../../core/config';
import { msg, tip } from '../../core/msg';
import { type ApiResponse, isAnswered, succeeded, tipFailure } from '../../core/request/answer';
import { requestPool } from '../../core/request/fetch';
import type { RouteParams } from '../../core/routes';
import { session } from '../../core/session';
import { Actor, Store } from '../../core/state/store';
import { add } from '../../core/util/decimal';
import { openOutside } from '../../platform/openOutside';
import { payments } from '../../platform/payments';
import type { PaymentResult } from '../../platform/paymentTypes';
import { wechat } from '../../platform/wechat';
import { isPayPwdValid } from '../../tykit/biz/money/payPassword';
import { Alert, Confirm } from '../../tykit/modal/alerts';
import { groupFault, type Way, wayOf } from './channels';

type Params = Partial<RouteParams['PayOrder']>;
type Charged = 'BALANCE' | 'CREDIT';

export type CashierState = {
  loading: boolean;
  /** What is paid: one order, or all of a purchase, which then has only the common number. */
  trade: CashierTradeVO;
  isFailed: boolean;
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

class PayOrderActor extends Actor<CashierState> {
  defaultState(): CashierState {
    return {
      loading: true,
      trade: {},
      isFailed: false,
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

const ALREADY_PAID = 'K060003';
/** The payment app counts it as finished. */
const FINISHED = 'K060008';
const APP = 2;
const NOTHING_YET = '支付完成前请不要重复提交';

const fromPurchase = (trades: NonNullable<Params['trades']>): CashierTradeVO => ({
  parentTid: trades[0]?.parentTid,
  orderTimeOut: trades[0]?.orderTimeOut,
  crossBorderFlag: trades[0]?.crossBorderFlag,
  price: trades.reduce((all, { price }) => add(all, price), 0),
  // One order has a number of its own.
  ...(trades.length === 1 && { tid: trades[0]?.tid }),
});

export class PayOrderStore extends Store<CashierState> {
  #params: Params = {};
  #run = 0;
  /** An outside app that has taken the payment over and reports to the server only. */
  #payName: '微信' | '支付宝' | undefined;
  #isLakala = false;
  /** The question how an outside payment went is on its way or open. */
  #isAsking = false;
  #timers: ReturnType<typeof setTimeout>[] = [];

  override bindActor() {
    return [new PayOrderActor()];
  }

  init = async (params: Params = this.#params): Promise<void> => {
    const run = ++this.#run;
    this.#params = params;
    this.#forget();
    // Nobody pays the order before last because the one he has chosen could not be loaded.
    this.set({ trade: {}, payChannelList: [], loading: true, isFailed: false, charging: undefined });
    const trade = await this.#document();
    if (run !== this.#run) return;
    if (!trade) return this.set({ loading: false, isFailed: true });
    const isDeposit = params.tid ? Boolean(params.isDeposit) : Boolean(params.trades?.[0]?.isBookingSaleGoods);
    this.set({ trade, isDeposit });
    const gateway = params.isPayMemberCome ? undefined : await ask('GET /ledgeraccount/checkGatewayOpen');
    if (run !== this.#run) return;
    this.#isLakala = Boolean(gateway && succeeded(gateway) && gateway.context);
    await Promise.all([this.#loadChannels(run), this.#loadMoney(run)]);
    if (run === this.#run) this.set({ loading: false });
  };

  /** What is to be paid. Orders that were placed just now are known, unless they are to be read again. */
  async #document(isAgain = false): Promise<CashierTradeVO | undefined> {
    const { tid, trades, isPayMemberCome } = this.#params;
    if (!tid) return trades?.length ? (isAgain ? this.#stillDue(trades) : fromPurchase(trades)) : undefined;
    if (isPayMemberCome) {
      const answer = await ask('GET /paymember/:recordId', { recordId: tid });
      const { payAmount, recordId } = answer.context?.payingMemberRecordTempVO ?? {};
      if (succeeded(answer)) return { tid: recordId ?? tid, price: payAmount };
      tipFailure(answer);
      return undefined;
    }
    const answer = await ask('GET /trade/show/:tid', { tid });
    if (succeeded(answer)) return answer.context;
    tipFailure(answer);
    return undefined;
  }

  /** The orders of a purchase that still wait for their payment. Without any the server says what has become of them. */
  async #stillDue(trades: NonNullable<Params['trades']>): Promise<CashierTradeVO | undefined> {
    const answers = await Promise.all(trades.map(({ tid }) => ask('GET /trade/show/:tid', { tid })));
    const failed = answers.find((answer) => !succeeded(answer));
    if (failed) tipFailure(failed);
    if (failed) return undefined;
    const now = trades.map((trade, at) => ({ ...trade, price: Number(answers[at]?.context?.price ?? trade.price) }));
    const due = now.filter((_, at) => {
      const { flowState, payState } = answers[at]?.context?.tradeState ?? {};
      return flowState !== 'VOID' && (payState ?? 'NOT_PAID') === 'NOT_PAID';
    });
    return fromPurchase(due.length ? due : now);
  }

  async #loadChannels(run: number): Promise<void> {
    const { trade, isDeposit } = this.state().toObject();
    const answer = await ask('POST /pay/items/APP', {
      body: {
        crossBorderFlag: trade.crossBorderFlag,
        directPaymentFlag: Boolean(this.#params.isPayMemberCome) || !this.#isLakala,
        tid: trade.tid,
        isDeposit,
      },
    });
    if (run !== this.#run) return;
    this.set(succeeded(answer) ? { payChannelList: answer.context } : { isFailed: true });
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
    if (this.#isLakala && this.state().get('trade').tradeState?.flowState === 'WAIT_PAY_EARNEST') {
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

  #start(way: Way, channelItemId: number): Promise<void> {
    switch (way) {
      case 'balance':
        return this.#askPassword('BALANCE', channelItemId);
      case 'credit':
        return this.#chargeCredit(channelItemId);
      case 'alipay':
        return this.#isLakala ? this.#lakalaAlipay(channelItemId) : this.#alipay(channelItemId);
      case 'unionPay':
        return this.#unionPay(channelItemId);
      default:
        return this.#checkGroup(way, channelItemId);
    }
  }

  async #checkGroup(way: Way, channelItemId: number): Promise<void> {
    const { tid } = this.state().get('trade');
    if (tid && !this.#params.isPayMemberCome) {
      const run = this.#run;
      const answer = await ask('POST /groupon/order/check/:orderId', { orderId: tid });
      if (run !== this.#run) return;
      if (!succeeded(answer)) return tipFailure(answer);
      const fault = groupFault(answer.context.status);
      if (fault) return tip(fault);
    }
    if (way === 'enterprise') return this.#tellFinance();
    return way === 'wechat' ? this.#wechat() : this.#lakalaWechat(channelItemId);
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
    if (!succeeded(funds)) tipFailure(funds);
    else {
      const balance = Number(funds.context.withdrawAmountTotal ?? 0);
      this.set({ balance });
      if (balance >= price) return true;
      Alert({ text: '可用余额不足！' });
    }
    return false;
  }
  async #chargeCredit(channelItemId: number): Promise<void> {
    const { credit, trade } = this.state().toObject();
    if (!credit.id) return this.set({ creditNotice: 2 });
    const answer = await ask('POST /pay/creditCheck/:amount', { amount: Number(trade.price ?? 0) });
    if (!isAnswered(answer)) return tipFailure(answer);
    const notices: Record<string, number> = { K020026: 1, K020025: 2 };
    if (!succeeded(answer)) return this.set({ creditNotice: notices[answer.code] ?? 0 });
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
    const terminal = money === 'CREDIT' ? { terminal: APP } : {};
    const request = { payChannelType: money, channelItemId, payPassword, ...terminal };
    const { isDeposit } = this.state().toObject();
    const { isPayMemberCome } = this.#params;
    const id = this.#id;
    const run = this.#run;
    await submitOnce({
      what: ['payment', id, isDeposit ? 'deposit' : ''],
      send: () => this.#request({ id, ...request }),
      lookUp: () => this.#payState(),
      find: (state) => String(state) === '1',
      place: isPayMemberCome ? '会员状态' : '订单',
      route: isPayMemberCome ? { routeName: 'PayingMemberCenter' } : { routeName: 'OrderList' },
      done: () => {
        if (isDeposit && !isPayMemberCome && run === this.#run)
          return msg.emit('router: replace', { routeName: 'OrderList', orderPay: true });
        tip('支付成功');
        if (run === this.#run) this.#paid();
      },
      refused: (answer) => (run === this.#run ? this.#refused(answer) : tipFailure(answer)),
    });
  }
  get #id(): string {
    const { tid, parentTid } = this.state().get('trade');
    return tid ?? parentTid ?? '';
  }

  /**
   * Prepares a payment by an outside app, which may be opened again. Gives nothing once the buyer has left the cashier or pays
   * another order there: no screen opens over what he does by then.
   */
  async #send(request: Omit<IntegrationPayRequest, 'id'>): Promise<ApiResponse | undefined> {
    const run = this.#run;
    const answer = await this.#request({ id: this.#id, ...request });
    return run === this.#run ? answer : undefined;
  }
  /** Nothing is charged that is not on the screen: what is due may have changed elsewhere, and is shown first. */
  async #request(body: IntegrationPayRequest): Promise<ApiResponse | undefined> {
    const run = this.#run;
    requestPool.forget();
    const trade = await this.#document(true);
    if (!trade || run !== this.#run) return undefined;
    if (trade.price === Number(this.state().get('trade').price)) return ask('POST /pay/integrationPay', { body });
    this.set({ trade });
    tip('订单金额有变化，请确认后再支付');
    return undefined;
  }
  #payState() {
    const state = this.state().get('isDeposit') ? 'WAIT_PAY_EARNEST' : 'AUDIT';
    return ask('GET /pay/aliPay/check/:tid/:state', { tid: this.#id, state });
  }

  // Outside apps

  async #wechat(): Promise<void> {
    const answer = await this.#send({ payChannelType: 'WX_APP' });
    if (!answer || !succeeded(answer)) return answer && this.#refused(answer);
    void this.#hear(payments.wechat(answer.context), '请通过微信进行支付，');
  }
  async #alipay(channelItemId: number): Promise<void> {
    const answer = await this.#send({ payChannelType: 'ALI_APP', channelItemId, terminal: APP });
    if (answer?.code === FINISHED) return this.#paid();
    if (!answer || !succeeded(answer)) return answer && this.#refused(answer);
    void this.#hear(payments.alipay(String(answer.context)), '请通过支付宝进行支付，');
  }
  async #unionPay(channelItemId: number): Promise<void> {
    const request = { payChannelType: 'UNION_CLOUD_APP', channelItemId, terminal: APP, openid: '' } as const;
    const answer = await this.#send(request);
    if (!answer || !succeeded(answer)) return answer && tipFailure(answer);
    const result = payments.unionPay(String(answer.context), config.UNIONPAY_MODE);
    void this.#hear(
      result.then((said) => (said === 'success' ? this.#confirmed() : said)),
      '',
    );
  }
  /** On Android the app only says so; the server knows. */
  async #confirmed(): Promise<PaymentResult> {
    if (Platform.OS !== 'android') return 'success';
    const state = await this.#payState();
    return succeeded(state) && String(state.context) !== '1' ? 'fail' : 'success';
  }

  /** Waits for what an outside app reports. It may never do so: nothing else waits with it. */
  async #hear(report: Promise<PaymentResult | undefined>, pending: string): Promise<void> {
    const run = this.#run;
    const result = await report.catch((reason: unknown) => tip(String(reason)));
    if (result && run === this.#run) this.#reported(result, pending);
  }
  #reported(result: PaymentResult, pending: string): void {
    if (result === 'success') {
      tip('支付成功');
      this.#later(1_000, () => this.#paid());
    } else if (result === 'pending') this.#stillPaying(`${pending}${NOTHING_YET}`);
    else tip(result === 'cancel' ? '你已取消了本次订单的支付' : '支付失败');
  }

  async #lakalaWechat(channelItemId: number): Promise<void> {
    if (!this.#isLakala) return;
    const run = this.#run;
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
    if (answer?.code === FINISHED) return this.#paid();
    if (!answer || !succeeded(answer)) return answer && this.#refused(answer);
    const link = (answer.context as { respData?: { code?: string } } | undefined)?.respData?.code ?? '';
    this.#payName = '支付宝';
    const isOpened = /^(https|alipays?):/.test(link) && (await openOutside(link));
    if (isOpened) return;
    this.#payName = undefined;
    tip('无法打开支付宝');
  }

  /** The app is in front again: what an outside app was to pay may be paid. */
  handleAppStateChange = async (state: string): Promise<void> => {
    if (state !== 'active' || !this.#payName || this.#isAsking) return;
    const run = this.#run;
    const answer = await this.#payState();
    if (run !== this.#run) return;
    if (succeeded(answer) && String(answer.context) === '1') return this.#paid();
    this.#stillPaying(`支付中。${NOTHING_YET}`);
  };

  async #tellFinance(): Promise<void> {
    const run = this.#run;
    const { context: addresses = [] } = await ask('GET /customer/emailList');
    if (run !== this.#run) return;
    const { tid, parentTid } = this.state().get('trade');
    const tell = () => {
      if (!addresses.length) {
        return Confirm({
          text: '请维护财务邮箱',
          okText: '确定',
          okFn: () => msg.emit('router: goToNext', { routeName: 'UserEmail' }),
        });
      }
      void ask('POST /customer/email/sendToFinance/:orderId', { orderId: tid ?? parentTid ?? '' });
      msg.emit('router: replace', { routeName: 'OrderList' });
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

  #later(milliseconds: number, run: () => void): void {
    this.#timers.push(setTimeout(run, milliseconds));
  }
  #forget(): void {
    for (const timer of this.#timers) clearTimeout(timer);
    this.#timers = [];
    this.#payName = undefined;
    this.#isAsking = false;
    payments.forget();
  }
  /** The cashier closes. */
  leave = (): void => {
    this.#run += 1;
    this.#forget();
  };

  #toMembership(): boolean {
    if (!this.#params.isPayMemberCome) return false;
    msg.emit('payingMember:init');
    msg.emit('router: goToNext', { routeName: 'PayingMemberCenter' });
    return true;
  }
  #paid(): void {
    this.#forget();
    const { tid, parentTid } = this.state().get('trade');
    if (this.#toMembership()) return;
    msg.emit('router: replace', { routeName: 'PaySuccess', tid, parentTid, payType: 'online' });
  }
  #refused(answer: ApiResponse): void {
    tipFailure(answer);
    if (answer.code !== ALREADY_PAID || this.#toMembership()) return;
    this.#later(2_000, () => msg.emit('router: replace', { routeName: 'OrderList', orderPay: true }));
  }
  #stillPaying(text: string): void {
    if (this.#isAsking) return;
    this.#isAsking = true;
    const answered = () => {
      this.#isAsking = false;
      this.#payName = undefined;
    };
    this.#later(1_000, () => {
      if (session.currentRouteName === 'PaySuccess') return;
      Confirm({
        title: '支付',
        text,
        okText: '已支付完成',
        okFn: () => {
          answered();
          if (!this.#toMembership()) msg.emit('router: replace', { routeName: 'OrderList', orderPay: true });
        },
        cancelText: '重新选择方式',
        cancelFn: answered,
      });
    });
  }
}
