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
/** The question shown to the buyer while an outside app handles the payment. */
const questions: Record<OutsideApp, string> = {
  alipay: '请通过支付宝进行支付，支付完成前请不要重复提交',
  wechat: '请通过微信进行支付，支付完成前请不要重复提交',
  unionPay: STILL_PAYING,
};

const SECOND = 1_000;
/** How long (ms) the buyer waits for the mall to register his payment. */
const PATIENCE = 15 * SECOND;
/** How long (ms) after the buyer's return to this app the other app's report may arrive. */
const REPORT_DELAY = 2 * SECOND;

/** Callbacks of the cashier while another app handles the payment. */
interface Cashier {
  /** "1" if the bill is paid; undefined if the mall couldn't be asked. */
  askState: () => Promise<string | undefined>;
  /** Called while the payment may still be carried out or registered: no other payment may begin. */
  holdBack: () => void;
  /** Called when nothing was paid: another payment may begin. */
  release: () => void;
  /** Called when the mall has the money, even if the buyer has left the cashier. */
  onHeard: () => void;
  /** Shows that the mall is being asked whether it has the money. */
  confirming: (isConfirming: boolean) => void;
  /** Leads on to the next screen after the payment. */
  onPaid: () => void;
  onCancelled: (app: OutsideApp) => void;
  /** Called when the buyer states that he has paid. */
  onClaimed: () => void;
  /** Called when the buyer wants to choose another way to pay. */
  onChooseAgain: () => void;
}

/** A payment that another app carries out. If that app reports no result, the buyer is asked for it. */
export class OutsidePayment {
  /** Begins a new run with each payment, and when its result is known: answers of earlier steps are then dropped. */
  readonly #steps = new Runs();
  /** Each check of the bill replaces the one before. */
  readonly #looks = new Runs();
  /** The question for the buyer while the result is unknown; undefined while no other app handles the payment. */
  #question: string | undefined;
  #isAsking = false;
  /** The other app was opened or has reported, so it may have taken the money. */
  #hasOpened = false;

  constructor(readonly cashier: Cashier) {}

  /** Whether another app may still be handling the payment. */
  get isOpen(): boolean {
    return this.#question !== undefined;
  }
  /** Called when the cashier closes or loads its bill again. */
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

  /** Called when an app takes over that reports its result to the mall only. */
  handOver(): void {
    this.#begin(STILL_PAYING);
  }
  #begin(question: string): void {
    this.#end();
    this.#question = question;
    this.#hasOpened = false;
    // If the app isn't installed, the buyer stays here without any result.
    void this.#look(REPORT_DELAY);
  }
  /** Called when the other app couldn't be opened. */
  takeBack(): void {
    this.#end();
    this.cashier.release();
  }

  /** Called when an app takes the payment over. Waits for its report. */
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
    // After an error it is unknown whether anything was paid, unless this app has stayed in front.
    if (result !== 'error' || !this.#hasOpened) this.cashier.release();
    if (result === 'cancel') this.cashier.onCancelled(app);
    else if (result === 'fail') tip('支付失败');
  }

  /**
   * Waits until the mall has registered the payment, which takes a little longer than the app's report. Otherwise the
   * next screen would show the order as unpaid.
   */
  async #awaitNews(): Promise<void> {
    const isLate = this.#steps.join();
    tip('支付成功');
    this.cashier.holdBack();
    this.cashier.confirming(true);
    const isHeard = await this.#isHeard();
    this.cashier.confirming(false);
    if (isHeard) this.cashier.onHeard();
    if (isHeard === false) return isLate() ? undefined : this.#wait(STILL_PAYING);
    if (!isLate()) this.forget();
    // If the buyer has left, this doesn't move him, but the app still updates what he has bought.
    this.cashier.onPaid();
  }
  /** Whether the mall has registered the payment; undefined if it couldn't be asked even once. */
  async #isHeard(): Promise<boolean | undefined> {
    const end = serverNow() + PATIENCE;
    let isHeard: boolean | undefined;
    // Counts the seconds, too: if the clock is set back meanwhile, the buyer must not wait for hours.
    for (let left = PATIENCE; left > 0; left = Math.min(left - SECOND, end - serverNow())) {
      await pause(SECOND);
      const state = await inTime(this.cashier.askState(), left);
      if (state === '1') return true;
      if (state !== undefined) isHeard = false;
    }
    return isHeard;
  }

  /** Called when this app changes between foreground and background. */
  appChanged(state: string): void {
    if (state === 'active') {
      if (this.isOpen) void this.#look(0, REPORT_DELAY);
      return;
    }
    this.#hasOpened = true;
    // The buyer is in the other app, so don't ask him now.
    this.#looks.end();
  }
  /** The result is unknown: checks the bill once more, and then asks the buyer. */
  #wait(question: string): void {
    this.#question = question;
    this.#hasOpened = true;
    this.cashier.holdBack();
    void this.#look(SECOND);
  }
  /** Checks after each of these delays (ms) whether the bill is paid. If it never is, the buyer is asked. */
  async #look(...waits: number[]): Promise<void> {
    const isLate = this.#looks.begin();
    for (const wait of waits) {
      await pause(wait);
      if (isLate()) return;
      // Don't wait for ever: if the request hangs, the buyer is asked all the same.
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
      // On phones the dialog stays open even if the result has become known meanwhile.
      if (isLate()) return;
      // `#steps` goes on, since the other app may still report.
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
