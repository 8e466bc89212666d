import { ask } from '~/api/ask';
import type { CashierTrade } from '~/api/records/money';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, BUSY, soon, tipFailure } from '~/core/request/answer';
import { cancelRepayment } from '~/tykit/biz/credit/cancelRepayment';
import { ALREADY_PAID, CashierStore } from '~/tykit/biz/money/cashier';
import type { Way } from '~/tykit/biz/money/channels';
import { APP } from '~/tykit/biz/money/outsideWays';
import { Alert } from '~/tykit/modal/alerts';

/** Codes that end a repayment: it is cancelled, and the customer has to start a new one. */
const WORTHLESS = ['K020029', 'K020030', 'V-081015'];
const [PAID, FAILED] = ['1', '2'];

/** A cashier whose bill is a repayment of credit. */
export class CreditPayStore extends CashierStore {
  #code = '';

  init = (repayOrderCode: string): Promise<void> => {
    this.#code = repayOrderCode;
    return this.load();
  };
  retry = (): Promise<void> => this.load();
  protected get numbers(): readonly string[] {
    return [this.#code];
  }

  protected async readBill(): Promise<ApiResponse<CashierTrade>> {
    const answer = await ask('GET /credit/repay/by-repay-code/:repayOrderCode', { repayOrderCode: this.#code });
    const { repayAmount: price } = answer.context?.customerCreditRepayVO ?? {};
    return { ...answer, context: { tid: this.#code, price } };
  }
  protected channelQuestion = () => ({ crossBorderFlag: false, directPaymentFlag: true });
  protected askState = () => ask('GET /pay/credit-repay/check/:repayOrderCode', { repayOrderCode: this.#code });

  /** Credit can't be repaid with credit. */
  protected override takes(way: Way | undefined): boolean {
    return way !== 'credit';
  }
  protected override extraFields = () => ({ terminal: APP, openid: '' });
  /** Only a repayment that is paid or has failed is stopped here. A question without an answer decides nothing. */
  protected async mayPay(way: Way): Promise<boolean> {
    const state = way === 'enterprise' ? undefined : String((await soon(this.askState())).context);
    if (state === PAID) this.#alreadyPaid();
    if (state === FAILED) {
      tip('支付失败，请重新下单支付！');
      msg.emit('router: replace', { routeName: 'CreditCenter' });
    }
    return state !== PAID && state !== FAILED;
  }

  protected readonly whereToLook = { place: '还款记录', route: { routeName: 'CreditHistory' } } as const;
  onPaid(): void {
    msg.emit('router: replace', { routeName: 'CreditRepayResult', repayOrderCode: this.#code });
  }
  protected override onFinished(): void {
    msg.emit('router: goToNext', { routeName: 'OnelineRepayment' });
  }
  onClaimed(): void {
    this.onPaid();
  }
  override onCancelled(way: Way): void {
    if (way === 'unionPay') super.onCancelled(way);
    else tip('您已取消支付，请重新选择其他支付方式');
  }
  #alreadyPaid(): void {
    tip('该笔还款已支付！');
    this.onPaid();
  }
  protected onRefused(answer: ApiResponse): void {
    if (answer.code === ALREADY_PAID) return this.#alreadyPaid();
    if (!WORTHLESS.includes(answer.code)) return tipFailure(answer);
    const leave = () => {
      msg.emit('router: refreshRoute', { routeName: 'OnelineRepayment' });
      msg.emit('router: back');
    };
    Alert({ text: answer.message ?? BUSY, fnText: '确定', fn: () => void cancelRepayment(this.#code, leave) });
  }
  protected onFinanceTold(): void {
    msg.emit('router: replace', { routeName: 'CreditCenter' });
  }
}
