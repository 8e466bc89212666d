import { tip } from '~/core/msg';
import { pause } from '~/core/util/pause';
import { Runs } from '~/core/util/runs';
import { payments } from '~/platform/payments';
import type { PaymentResult } from '~/platform/paymentTypes';
import { Confirm } from '~/tykit/modal/alerts';

export type OutsideApp = 'alipay' | 'wechat' | 'unionPay';
const STILL_PAYING = '支付中。支付完成前请不要重复提交';
/** Asked while an outside app has the payment. */
const questions: Record<OutsideApp, string> = {
  alipay: '请通过支付宝进行支付，支付完成前请不要重复提交',
  wechat: '请通过微信进行支付，支付完成前请不要重复提交',
  unionPay: STILL_PAYING,
};
/** The mall is asked so often, a second apart, whether it has heard of a payment. */
const LOOKS = 15;

/** What the cashier has to say and to do while another app has the payment. */
interface Cashier {
  /** "1": the bill is paid; absent when the mall could not be asked. */
  askState: () => Promise<string | undefined>;
  /** Notes that the money is on its way to the mall. */
  noteSuccess: () => void;
  setBusy: (isBusy: boolean) => void;
  onPaid: () => void;
  onCancelled: (app: OutsideApp) => void;
  /** The buyer says that he has paid. */
  onClaimed: () => void;
  /** The buyer wants to pay in another way. */
  onChooseAgain: () => void;
}

/** A payment that another app carries out. That app may report nothing: then the buyer is asked how it went. */
export class OutsidePayment {
  /** Ends when the cashier closes or shows another bill: reports on the earlier one are dropped. */
  readonly #bills = new Runs();
  /** Ends when a question that is still to come is no longer needed. */
  readonly #waits = new Runs();
  /** Another app has the payment, and reports to the server only. */
  #isHandedOver = false;
  /** An app that has the payment, and has reported nothing yet. */
  #silent: OutsideApp | undefined;
  /** The question how it went is open, or will be in a moment. */
  #isAsking = false;

  constructor(readonly cashier: Cashier) {}

  /** Whether another app may still be paying. */
  get isOpen(): boolean {
    return this.#isAsking || this.#isHandedOver || this.#silent !== undefined;
  }
  /** An app takes the payment over that reports to the server only. */
  handOver(): void {
    this.#isHandedOver = true;
  }
  /** The other app could not be opened. */
  takeBack(): void {
    this.#isHandedOver = false;
  }
  forget(): void {
    this.#bills.end();
    this.#stopAsking();
    this.#isHandedOver = false;
    this.#silent = undefined;
    payments.forget();
  }
  #stopAsking(): void {
    this.#waits.end();
    this.#isAsking = false;
  }

  /** Waits for what the app reports. */
  async hear(report: Promise<PaymentResult | undefined>, app: OutsideApp): Promise<void> {
    const isLate = this.#bills.join();
    this.#stopAsking();
    if (payments.canStaySilent) this.#silent = app;
    const result = await report.catch((reason: unknown) => tip(String(reason)));
    if (isLate()) return;
    this.#silent = undefined;
    // A question that is open, or about to be, is the same one.
    if (result !== 'pending') this.#stopAsking();
    if (result === 'success') {
      tip('支付成功');
      this.cashier.noteSuccess();
      this.cashier.setBusy(true);
      const isHeard = await this.#isHeard();
      if (isLate()) return;
      this.cashier.setBusy(false);
      if (isHeard) this.#done();
      else this.#ask(STILL_PAYING);
    } else if (result === 'pending') this.#ask(questions[app]);
    else if (result === 'cancel') this.cashier.onCancelled(app);
    else if (result === 'fail') tip('支付失败');
  }
  /** The mall hears of an outside payment a little later than the buyer. */
  async #isHeard(): Promise<boolean> {
    const isLate = this.#bills.join();
    for (let look = 0; look < LOOKS && !isLate(); look++) {
      await pause(1_000);
      const state = await this.cashier.askState();
      // Where the mall can't be asked, the app is believed.
      if (state === undefined || state === '1') return true;
    }
    return false;
  }

  /** Back in front, the app looks whether the bill was paid meanwhile. */
  async appChanged(state: string): Promise<void> {
    if (state !== 'active' || this.#isAsking) return;
    // The other app's report may come a moment after the buyer.
    if (this.#silent) return this.#ask(questions[this.#silent], 2_000);
    if (!this.#isHandedOver) return;
    const isLate = this.#bills.join();
    const isPaid = (await this.cashier.askState()) === '1';
    if (isLate()) return;
    if (isPaid) this.#done();
    else this.#ask(STILL_PAYING);
  }

  /** Does something after a while, unless the cashier has closed or another payment has begun by then. */
  async later(milliseconds: number, run: () => void): Promise<void> {
    const isLate = this.#waits.join();
    await pause(milliseconds);
    if (!isLate()) run();
  }
  #done(): void {
    this.forget();
    this.cashier.onPaid();
  }
  /** Asks how the payment went, unless that is known by then. */
  #ask(text: string, wait = 1_000): void {
    if (this.#isAsking) return;
    this.#isAsking = true;
    const isLate = this.#bills.join();
    const answered = () => {
      this.#isAsking = false;
      this.#isHandedOver = false;
      this.#silent = undefined;
    };
    void this.later(wait, () => {
      Confirm({
        title: '支付',
        text,
        okText: '已支付完成',
        okFn: () => {
          answered();
          if (!isLate()) this.cashier.onClaimed();
        },
        cancelText: '重新选择方式',
        cancelFn: () => {
          answered();
          if (!isLate()) this.cashier.onChooseAgain();
        },
      });
    });
  }
}
