import type { PayChannelItemVO } from '~/api/records/money';
import type { IconName } from '~/tykit/Icon';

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
