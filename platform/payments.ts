import { DeviceEventEmitter, NativeEventEmitter, type NativeModule, NativeModules, Platform } from 'react-native';
import type { PaymentApps, PaymentResult } from './paymentTypes';

const isIOS = Platform.OS === 'ios';
interface Native extends NativeModule {
  addEvent(order: unknown, callback: (error?: string | null, result?: { resultStatus?: string }) => void): void;
  haveAlipay?(name: string, callback: () => void): void;
}
const native = NativeModules as Record<string, Native | undefined>;
const ignore = () => undefined;

let off: (() => void) | undefined;
/** Drops the wait for an earlier payment's report, which must not count for the next payment. */
function forget(): void {
  off?.();
  off = undefined;
}

const resultOf = (result: unknown): PaymentResult =>
  result === 'success' || result === 'fail' || result === 'cancel' ? result : 'pending';

/** Resolves with the next report of the event. */
function report(event: string, source: string | undefined): Promise<PaymentResult> {
  forget();
  const module = source ? native[source] : undefined;
  const emitter = module ? new NativeEventEmitter(module) : DeviceEventEmitter;
  return new Promise((resolve) => {
    const subscription = emitter.addListener(event, (result: { status?: string } | string) => {
      forget();
      resolve(resultOf(typeof result === 'string' ? result : result?.status));
    });
    off = () => subscription.remove();
  });
}

const codes: Record<string, PaymentResult> = { 9000: 'success', 6001: 'cancel', 4000: 'fail', 8000: 'pending' };

export const payments: PaymentApps = {
  async wechat(order) {
    const app = native[isIOS ? 'WeixinManager' : 'WeixinModule'];
    if (!app) return 'fail';
    const result = isIOS ? report('wxAuthResp', 'WXEventManager') : report('WeixinPayResponse', 'WeixinModule');
    app.addEvent(order, ignore);
    return result;
  },
  async alipay(order) {
    const app = native.AlipayManager;
    if (!app) return 'fail';
    if (isIOS) {
      const result = report('unionPayResp', 'UpayEventManager');
      app.haveAlipay?.('alipay', () => app.addEvent(order, ignore));
      return result;
    }
    return new Promise((resolve, reject) => {
      app.addEvent(order, (error, result) =>
        error ? reject(error) : resolve(codes[result?.resultStatus ?? ''] ?? 'pending'),
      );
    });
  },
  async unionPay(tn, mode) {
    const app = native[isIOS ? 'Upay' : 'UnionPayManager'];
    if (!app) return undefined;
    const result = report('unionPayResp', isIOS ? 'UpayEventManager' : undefined);
    app.addEvent({ tn, mode }, ignore);
    return result;
  },
  canStaySilent: true,
  forget,
};
