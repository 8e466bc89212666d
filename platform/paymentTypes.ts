/** The result that an outside payment app reports. "pending": it is still paying, or doesn't tell. */
export type PaymentResult = 'success' | 'fail' | 'cancel' | 'pending';

/** Payment apps on the phone. Each takes an order that the server has prepared, and reports the result. */
export interface PaymentApps {
  /** Takes WeChat's own parameters. */
  wechat(order: unknown): Promise<PaymentResult>;
  /** Takes an order text. Rejects with a text when the app says what is wrong. */
  alipay(order: string): Promise<PaymentResult>;
  /** Takes a transaction number. Gives nothing where the build has no UnionPay. */
  unionPay(tn: string, mode: string): Promise<PaymentResult | undefined>;
  /** Whether the buyer may come back from an app that has reported nothing. */
  canStaySilent: boolean;
  /** Drops the wait for a report, as the cashier is about to load a bill anew. */
  forget(): void;
}
