import type { PayChannelItemVO } from '../../api/records/money';
import type { IconName } from '../../tykit/Icon';

/** Ways to pay, by who takes the money. */
export type Way = 'wechat' | 'lakalaWechat' | 'alipay' | 'unionPay' | 'enterprise' | 'balance' | 'credit';

/** Channel items with a fixed meaning on the server. */
const fixed: Record<number, Way> = { 13: 'enterprise', 20: 'wechat', 32: 'lakalaWechat' };
const named: readonly (readonly [RegExp, Way])[] = [
  [/ali/i, 'alipay'],
  [/union/i, 'unionPay'],
  [/balance/i, 'balance'],
  [/credit/i, 'credit'],
];

/** Who takes the money of a channel; absent for one that this version of the app doesn't know. */
export function wayOf({ id, channel, code }: PayChannelItemVO): Way | undefined {
  const name = `${channel ?? ''} ${code ?? ''}`;
  return fixed[id ?? 0] ?? named.find(([pattern]) => pattern.test(name))?.[1];
}

export const icons: Record<Way, { icon: IconName; color: string }> = {
  wechat: { icon: 'chat', color: '#07C160' },
  lakalaWechat: { icon: 'chat', color: '#07C160' },
  alipay: { icon: 'wallet', color: '#1677FF' },
  unionPay: { icon: 'card', color: '#E60012' },
  enterprise: { icon: 'card', color: '#00508E' },
  balance: { icon: 'coin', color: '#FFA229' },
  credit: { icon: 'safe', color: '#8A6BFF' },
};

/** What the groupon's state says against paying; nothing while it may be paid. */
export function groupFault(status: number | string | undefined): string | undefined {
  const faults: Record<number, string> = {
    6: '拼团活动已失效！',
    7: '存在同一个拼团营销活动处于待成团状态，不可开团！',
    8: '已参同一团活动，不可再参团！',
    10: '已超团结束时长24小时！',
    11: '未达起购数！',
    12: '超出限购数！',
    13: '团长订单-/已作废！',
  };
  const known = Number(status ?? 0);
  return known === 0 || known === 2 ? undefined : (faults[known] ?? '参数信息不正确，请检查参数！');
}
