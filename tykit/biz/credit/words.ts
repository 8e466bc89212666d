import type { CreditOrderVO } from '~/api/records/credit';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';

interface State {
  text: string;
  color?: string;
}
const GREY = '#666666';
const accent = () => theme.getThemeColor();

const inGroup: Record<string, () => State> = {
  NOT_PAID: () => ({ text: '待支付', color: '#E61414' }),
  UNCONFIRMED: () => ({ text: '待确认', color: look.ink }),
  PAID: () => ({ text: '待发货', color: accent() }),
};
const flows: Record<string, () => State> = {
  INIT: () => ({ text: '待审核', color: accent() }),
  AUDIT: () => ({ text: '待发货', color: accent() }),
  DELIVERED_PART: () => ({ text: '待发货', color: accent() }),
  DELIVERED: () => ({ text: '待收货', color: '#36B260' }),
  CONFIRMED: () => ({ text: '已收货', color: look.ink }),
  COMPLETED: () => ({ text: '已完成', color: look.faint }),
  VOID: () => ({ text: '已作废', color: GREY }),
};

/** The state of an order in lists about credit. Empty for states without a text. */
export function stateOf({ flowState = '', payOrderStatus }: CreditOrderVO): State {
  const state = flowState === 'GROUPON' ? inGroup[payOrderStatus ?? ''] : flows[flowState];
  return state?.() ?? { text: '' };
}

const VOID = 2;
const repayments = ['还款中', '已还款', '已作废', '待审核', '审核驳回'];
export const repayStateText = (status: number | undefined): string => repayments[status ?? -1] ?? '';
export const isVoid = (status: number | undefined): boolean => status === VOID;

export const wayText = (repayWay: number | undefined): string => (repayWay === 1 ? '线下' : '线上');

const channels: Record<string, string> = {
  UNIONPAY: '云闪付',
  WECHAT: '微信',
  ALIPAY: '支付宝',
  BALANCE: '余额',
  UNIONPAY_B2B: '企业银联',
};
export const channelText = (repayType = ''): string => channels[repayType] ?? '';

export const periodText = (usedStatus: number | undefined): string => (usedStatus === 1 ? '使用中' : '已结束');
