/** What an outside payment app reports. "pending": it is still at it, or would not say. */
export type PaymentResult = 'success' | 'fail' | 'cancel' | 'pending';

/** Payment apps on the phone. Each takes over what the server has prepared, and reports what has come of it. */
export interface PaymentApps {
  /** Takes WeChat's own parameters. */
  wechat(order: unknown): Promise<PaymentResult>;
  /** Takes an order text. Rejects with a text when the app says what is wrong. */
  alipay(order: string): Promise<PaymentResult>;
  /** Takes a transaction number; absent where the build has no UnionPay. */
  unionPay(tn: string, mode: string): Promise<PaymentResult | undefined>;
  /** Whether the buyer can come back from an app that reports nothing. */
  canStaySilent: boolean;
  /** Whoever waits for a report has gone. */
  forget(): void;
}
