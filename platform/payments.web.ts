import { hosts } from './hosts.web';
import { askOutside } from './outside';
import type { PaymentApps, PaymentResult } from './paymentTypes';

/**
 * A browser has no payment apps: the user plays their part. If the server is the sandbox, it hears of the payment
 * first.
 */
async function pay(app: string, order: unknown): Promise<PaymentResult> {
  const answers: Record<string, PaymentResult> = {
    支付成功: 'success',
    支付失败: 'fail',
    取消支付: 'cancel',
    处理中: 'pending',
  };
  const result = await askOutside(app, '商城发起了一笔支付', answers);
  const id = /(?:out_trade_no=|"prepayid":")(\w+)/.exec(JSON.stringify(order))?.[1];
  if (result === 'success' && id) {
    const body = JSON.stringify({ id });
    await fetch(`${hosts.server}/control/${encodeURIComponent('pay outside')}`, { method: 'POST', body }).catch(
      () => undefined,
    );
  }
  return result;
}

export const payments: PaymentApps = {
  wechat: (order) => pay('微信支付', order),
  alipay: (order) => pay('支付宝', order),
  unionPay: (tn) => pay('云闪付', tn),
  canStaySilent: false,
  forget: () => undefined,
};
