import { ask } from '~/api/ask';
import type { CashierTrade } from '~/api/records/money';
import { config } from '~/core/config';
import type { ApiResponse } from '~/core/request/answer';
import { openOutside } from '~/platform/openOutside';
import { payments } from '~/platform/payments';
import type { PaymentResult } from '~/platform/paymentTypes';
import { wechat } from '~/platform/wechat';

/** The number under which this app sends payments. */
export const APP = 2;

interface Bill {
  /** The number under which the bill is paid. */
  id: string;
  channelItemId: number;
  trade: CashierTrade;
}

/** What another app reports. "silent": it has been opened, and reports its result to the mall only. */
export type Report = PaymentResult | 'silent' | undefined;

/** A way to pay by another app. */
export interface OutsideWay {
  /** Asks the mall for what the app needs. */
  prepare: (bill: Bill) => Promise<ApiResponse>;
  /** Opens the app, and resolves with its report. Rejects with a text if it can't be opened. */
  open: (prepared: unknown, bill: Bill) => Promise<Report>;
  /** The question for the buyer while the result is unknown. */
  question: string;
}

export const STILL_PAYING = '支付中。支付完成前请不要重复提交';

const ways = {
  wechat: {
    prepare: ({ id }) => ask('POST /pay/integrationPay', { body: { id, payChannelType: 'WX_APP' } }),
    open: (order) => payments.wechat(order),
    question: '请通过微信进行支付，支付完成前请不要重复提交',
  },
  alipay: {
    prepare: ({ id, channelItemId }) =>
      ask('POST /pay/integrationPay', { body: { id, payChannelType: 'ALI_APP', channelItemId, terminal: APP } }),
    open: (order) => payments.alipay(String(order)),
    question: '请通过支付宝进行支付，支付完成前请不要重复提交',
  },
  unionPay: {
    prepare: ({ id, channelItemId }) =>
      ask('POST /pay/integrationPay', {
        body: { id, payChannelType: 'UNION_CLOUD_APP', channelItemId, terminal: APP, openid: '' },
      }),
    open: (tn) => payments.unionPay(String(tn), config.UNIONPAY_MODE),
    question: STILL_PAYING,
  },
  lakalaAlipay: {
    prepare: ({ id, channelItemId }) =>
      ask('POST /pay/integrationPay', {
        body: { id, payChannelType: 'LAKALA_ALI', channelItemId, terminal: APP, lakalaChannelItem: 2 },
      }),
    async open(order) {
      const link = (order as { respData?: { code?: string } } | undefined)?.respData?.code ?? '';
      const isOpened = /^(https|alipays?):/.test(link) && (await openOutside(link));
      return isOpened ? 'silent' : Promise.reject('无法打开支付宝');
    },
    question: STILL_PAYING,
  },
  lakalaWechat: {
    prepare: () => ask('POST /get/temporaryCode'),
    async open(temporaryCode, { channelItemId, trade: { parentTid, tid, price: paymentPrice = 0 } }) {
      const { APP_NAME: appName, WX_APP_ID, MINI } = config;
      if (!temporaryCode || !WX_APP_ID || !MINI.ORIGINAL_ID || !MINI.PATH)
        return Promise.reject('App拉起小程序操作失败！');
      const order = { source: 'APP', appName, temporaryCode, channelItemId, lakalaChannelItem: 1 };
      wechat.launchMiniProgram({
        appid: WX_APP_ID,
        userName: MINI.ORIGINAL_ID,
        path: `${MINI.PATH}?payRequest=${encodeURI(JSON.stringify({ ...order, parentTid, tid, paymentPrice }))}`,
        miniProgramType: MINI.TYPE,
      });
      return 'silent';
    },
    question: STILL_PAYING,
  },
} satisfies Record<string, OutsideWay>;

export type OutsideName = Exclude<keyof typeof ways, 'lakalaAlipay'>;

/** Where payments are split over the sellers' accounts, Alipay opens by a link. */
export const outsideWayOf = (way: OutsideName, isLakala: boolean): OutsideWay =>
  ways[way === 'alipay' && isLakala ? 'lakalaAlipay' : way];
