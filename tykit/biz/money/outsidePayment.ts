import { findTries, forgetTries, noteTry, type SubmissionKey, type Try } from '~/api/lostTries';
import { serverNow } from '~/api/serverClock';
import { tip } from '~/core/msg';
import { inTime } from '~/core/util/inTime';
import { pause } from '~/core/util/pause';
import { Runs } from '~/core/util/runs';
import { payments } from '~/platform/payments';
import { Confirm } from '~/tykit/modal/alerts';
import type { CashierStore } from './cashier';
import type { Way } from './channels';
import { type Report, STILL_PAYING } from './outsideWays';

const SECOND = 1_000;
/** How long (ms) the buyer waits for the mall to hear of his payment. */
const PATIENCE = 15 * SECOND;
/** How long (ms) after the buyer's return to this app the other app's report may arrive. */
const REPORT_DELAY = 2 * SECOND;

/**
 * A payment that another app carries out. Its result is that app's report, confirmed by the mall. If none comes although
 * the buyer is in this app, the mall is asked, and then he is.
 */
export class OutsidePayment {
  /**
   * "silent": nothing has been reported. "asking": the buyer is asked how it went. "left to the app": only its report
   * counts from now on. "over": the result is known, or the cashier has closed or begun another payment.
   */
  #state: 'silent' | 'asking' | 'left to the app' | 'over' = 'left to the app';
  /** The other app was in front or has reported, so it may have taken the money. */
  #hasOpened = false;
  /** An earlier payment in the same app, which may still be carried out when this one is cancelled. */
  #earlier?: Try;
  /** Each look at the bill replaces the one before. */
  readonly #looks = new Runs();

  constructor(
    readonly cashier: CashierStore,
    readonly way: Way,
    readonly payment: SubmissionKey,
    /** Put to the buyer while the result is unknown. */
    readonly question: string,
  ) {}

  get #isOver(): boolean {
    return this.#state === 'over';
  }
  /** No result is known, so the buyer is being asked for it, or will be after the mall. */
  get asksBuyer(): boolean {
    return this.#state === 'silent' || this.#state === 'asking';
  }
  /** Called when the result is known, and when the cashier closes, loads its bill again or begins another payment. */
  end(): void {
    if (this.#isOver) return;
    this.#state = 'over';
    this.#looks.end();
    payments.forget();
  }

  /** Opens the other app, and goes by its report. */
  async carryOut(open: () => Promise<Report>): Promise<void> {
    [this.#earlier] = await findTries(this.payment);
    // Note the payment before the other app opens: the phone may close this app meanwhile.
    await noteTry(this.payment, { sent: serverNow(), way: this.payment.way });
    // The other app must not open over what the buyer does after he has left.
    if (this.#isOver) return this.#release();
    // If the app isn't installed, the buyer stays here without any result.
    if (payments.canStaySilent) void this.#look(REPORT_DELAY);
    const report = await open().catch((reason: unknown) => {
      tip(String(reason));
      return 'error' as const;
    });
    if (this.#isOver) return;
    // A phone has begun to look before. By now the buyer may be in the other app, and another look would ask him there.
    if (report === 'silent') return payments.canStaySilent ? undefined : this.#look(REPORT_DELAY);
    if (report === 'success' || report === 'pending') {
      this.#hasOpened = true;
      void this.#holdAll();
      return report === 'success' ? this.#confirm() : this.#look(SECOND);
    }
    this.end();
    // After an error it is unknown whether anything was paid, unless this app has stayed in front.
    if (report !== 'error' || !this.#hasOpened) void this.#release();
    if (report === 'cancel') this.cashier.onCancelled(this.way);
    else if (report === 'fail') tip('支付失败');
  }

  /** The app or the buyer says that he has paid: no way to pay may begin now, not even the same one. */
  #holdAll(): Promise<void> {
    return noteTry(this.payment, { sent: serverNow() });
  }
  /** Nothing was paid, so this payment holds no other way back. */
  #release(): Promise<void> {
    return this.#earlier ? noteTry(this.payment, this.#earlier) : forgetTries(this.payment);
  }

  /** The app has reported success: waits until the mall knows, or the next screen would show the bill as unpaid. */
  async #confirm(): Promise<void> {
    tip('支付成功');
    this.#state = 'left to the app';
    this.#looks.end();
    this.cashier.set({ confirming: true });
    const isHeard = await this.#isHeard();
    this.cashier.set({ confirming: false });
    if (isHeard) return this.#heard();
    if (isHeard === false) return this.#ask(STILL_PAYING);
    this.end();
    this.cashier.onPaid();
  }
  /** Whether the mall has heard of the payment; undefined if it couldn't be asked even once. */
  async #isHeard(): Promise<boolean | undefined> {
    let isHeard: boolean | undefined;
    let isOver = false;
    void pause(PATIENCE).then(() => {
      isOver = true;
    });
    while (!isOver) {
      await pause(SECOND);
      // An answer may take seconds on a slow line. If none comes, there is time for another question.
      const isPaid = await inTime(this.cashier.isPaid(), PATIENCE / 2);
      if (isPaid) return true;
      isHeard = isPaid ?? isHeard;
    }
    return isHeard;
  }
  async #heard(): Promise<void> {
    this.end();
    void forgetTries(this.payment);
    // No way to pay may be offered until the next screen opens.
    this.cashier.set({ confirming: true });
    const isVoid = await inTime(this.cashier.isVoid());
    this.cashier.set({ confirming: false });
    if (isVoid) return;
    // If the buyer has left, this doesn't move him, but the app still updates what he has bought.
    this.cashier.onHeard();
    this.cashier.onPaid();
  }

  /** Called when this app changes between foreground and background. */
  appChanged(state: string): void {
    if (state === 'active') {
      if (this.asksBuyer) void this.#look(0, REPORT_DELAY);
      return;
    }
    this.#hasOpened = true;
    // The buyer is in the other app, so don't ask him now.
    this.#looks.end();
  }
  /** No result has come: asks the mall after each of these times (ms), and then the buyer. */
  async #look(...waits: number[]): Promise<void> {
    if (this.#state !== 'asking') this.#state = 'silent';
    const isLate = this.#looks.begin();
    const askMall = async () => {
      if ((await this.cashier.isPaid()) && !isLate()) await this.#heard();
    };
    for (const wait of waits) {
      await pause(wait);
      if (isLate()) return;
      // If the answer takes longer, the buyer is asked meanwhile.
      await inTime(askMall());
      if (isLate()) return;
    }
    this.#ask(this.question);
  }
  #ask(text: string): void {
    if (this.#state === 'asking' || this.#isOver) return;
    this.#state = 'asking';
    const answered = (then: () => void) => () => {
      // On phones the dialog stays open even if the result has become known meanwhile.
      if (this.#state !== 'asking') return;
      this.#looks.end();
      this.#state = 'left to the app';
      then();
    };
    Confirm({
      title: '支付',
      text,
      okText: '已支付完成',
      okFn: answered(() => {
        void this.#holdAll();
        this.cashier.onClaimed();
      }),
      cancelText: '重新选择方式',
      cancelFn: answered(() => {
        if (!this.#hasOpened) void this.#release();
        void this.cashier.renew();
      }),
    });
  }
}
