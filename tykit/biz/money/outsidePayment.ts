import { serverNow } from '~/api/serverClock';
import { tip } from '~/core/msg';
import { inTime } from '~/core/util/inTime';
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

const SECOND = 1_000;
/** So long the buyer waits for the mall to hear of his payment. */
const PATIENCE = 15 * SECOND;
/** An app's report may come so much later than the buyer himself. */
const REPORT_DELAY = 2 * SECOND;

/** What the cashier has to say and to do while another app has the payment. */
interface Cashier {
  /** "1": the bill is paid; absent when the mall could not be asked. */
  askState: () => Promise<string | undefined>;
  /** The other app may still be paying, or the mall has not heard of its payment: no other payment may begin. */
  holdBack: () => void;
  /** Nothing was paid: another payment may begin. */
  release: () => void;
  /** The mall has the money. Also told when the buyer has left the cashier. */
  onHeard: () => void;
  /** Shows that the buyer has to wait. */
  atWork: <T>(work: () => Promise<T>) => Promise<T>;
  /** Leads on from the payment. */
  onPaid: () => void;
  onCancelled: (app: OutsideApp) => void;
  /** The buyer says that he has paid. */
  onClaimed: () => void;
  /** The buyer wants to pay in another way. */
  onChooseAgain: () => void;
}

/** A payment that another app carries out. That app may report nothing: then the buyer is asked how it went. */
export class OutsidePayment {
  /** Begins anew with each payment, and once it is known how it went: what is left of the earlier step is dropped. */
  readonly #steps = new Runs();
  /** Each look at the bill takes the place of the one before. */
  readonly #looks = new Runs();
  /** What the buyer is asked as long as nobody knows how it went; absent while no other app has the payment. */
  #question: string | undefined;
  #isAsking = false;
  /** The other app was in front, or has reported: it may have taken the money. */
  #hasOpened = false;

  constructor(readonly cashier: Cashier) {}

  /** Whether another app may still be paying. */
  get isOpen(): boolean {
    return this.#question !== undefined;
  }
  /** The cashier closes, or loads its bill anew. */
  forget(): void {
    this.#end();
    payments.forget();
  }
  #end(): void {
    this.#steps.end();
    this.#looks.end();
    this.#question = undefined;
    this.#isAsking = false;
  }

  /** An app takes the payment over that reports to the mall only. */
  handOver(): void {
    this.#begin(STILL_PAYING);
  }
  #begin(question: string): void {
    this.#end();
    this.#question = question;
    this.#hasOpened = false;
    // Where the app isn't installed, the buyer stays here and hears nothing.
    void this.#look(REPORT_DELAY);
  }
  /** The other app could not be opened. */
  takeBack(): void {
    this.#end();
    this.cashier.release();
  }

  /** An app takes the payment over. Waits for what it reports. */
  async hear(report: Promise<PaymentResult | undefined>, app: OutsideApp): Promise<void> {
    if (payments.canStaySilent) this.#begin(questions[app]);
    else this.#end();
    const isLate = this.#steps.join();
    const result = await report.catch((reason: unknown) => {
      tip(String(reason));
      return 'error' as const;
    });
    if (isLate()) return;
    if (result === 'pending') return this.#wait(questions[app]);
    this.#end();
    if (result === 'success') return this.#awaitNews();
    // After an error nobody knows whether anything was paid.
    if (result !== 'error') this.cashier.release();
    if (result === 'cancel') this.cashier.onCancelled(app);
    else if (result === 'fail') tip('支付失败');
  }

  /** The mall hears of a payment a little later than the buyer. Who was led on before would find his order unpaid. */
  async #awaitNews(): Promise<void> {
    const isLate = this.#steps.join();
    tip('支付成功');
    this.cashier.holdBack();
    const isHeard = await this.cashier.atWork(() => this.#isHeard());
    if (isHeard) this.cashier.onHeard();
    if (isHeard === false) return isLate() ? undefined : this.#wait(STILL_PAYING);
    if (!isLate()) this.forget();
    // This moves nobody who has left, but the app learns what he has bought.
    this.cashier.onPaid();
  }
  /** Whether the mall has heard of the payment; absent where it could not be asked even once. */
  async #isHeard(): Promise<boolean | undefined> {
    const end = serverNow() + PATIENCE;
    let isHeard: boolean | undefined;
    for (let left = PATIENCE; left > 0; left = end - serverNow()) {
      await pause(SECOND);
      const state = await inTime(this.cashier.askState(), left);
      if (state === '1') return true;
      if (state !== undefined) isHeard = false;
    }
    return isHeard;
  }

  /** The app's own changes between front and background. */
  appChanged(state: string): void {
    if (state === 'active') {
      if (this.isOpen) void this.#look(0, REPORT_DELAY);
      return;
    }
    this.#hasOpened = true;
    // Nobody is here to be asked.
    this.#looks.end();
  }
  /** Nobody knows yet how the payment went. */
  #wait(question: string): void {
    this.#question = question;
    this.#hasOpened = true;
    this.cashier.holdBack();
    void this.#look(SECOND);
  }
  /** Looks after each of these times whether the bill is paid. In the end the buyer is asked. */
  async #look(...waits: number[]): Promise<void> {
    const isLate = this.#looks.begin();
    for (const wait of waits) {
      await pause(wait);
      if (isLate()) return;
      // On a line that hangs the buyer is asked all the same.
      const state = await inTime(this.cashier.askState());
      if (isLate()) return;
      if (state !== '1') continue;
      this.forget();
      this.cashier.onHeard();
      return this.cashier.onPaid();
    }
    this.#ask();
  }
  #ask(): void {
    if (this.#isAsking || !this.#question) return;
    this.#isAsking = true;
    const isLate = this.#steps.join();
    const answered = (then: () => void) => () => {
      // A phone's dialog stays open when the answer is known meanwhile.
      if (isLate()) return;
      // The other app may still report.
      this.#looks.end();
      this.#question = undefined;
      this.#isAsking = false;
      then();
    };
    Confirm({
      title: '支付',
      text: this.#question,
      okText: '已支付完成',
      okFn: answered(this.cashier.onClaimed),
      cancelText: '重新选择方式',
      cancelFn: answered(() => {
        if (!this.#hasOpened) this.cashier.release();
        this.cashier.onChooseAgain();
      }),
    });
  }
}
