import type { PayChannelItemVO } from '~/api/records/money';
import type { IconName } from '~/tykit/Icon';

/** Ways to pay, by the company or account that takes the money. */
export type Way = 'wechat' | 'lakalaWechat' | 'alipay' | 'unionPay' | 'enterprise' | 'balance' | 'credit';

/** Ids of channels with a fixed meaning on the server. */
const fixed: Record<number, Way> = { 13: 'enterprise', 20: 'wechat', 32: 'lakalaWechat' };
/** Other channels are recognised by the server's `channel` and `code`, or else by their names. */
const named: readonly (readonly [words: RegExp, name: RegExp, Way])[] = [
  [/ali/i, /支付宝/, 'alipay'],
  [/union/i, /云闪付|银联(?!企业)/, 'unionPay'],
  [/balance/i, /余额/, 'balance'],
  [/credit/i, /授信/, 'credit'],
];

/** The way to pay behind a channel; undefined for a channel that this version of the app doesn't know. */
export function wayOf({ id, channel, code, name }: PayChannelItemVO): Way | undefined {
  const match =
    named.find(([words]) => words.test(`${channel ?? ''} ${code ?? ''}`)) ??
    named.find(([, ownName]) => ownName.test(name ?? ''));
  return fixed[id ?? 0] ?? match?.[2];
}

/** By what the rest of a deposit sale can be paid, after its deposit was paid in this way. */
export const restPaidBy: Record<Way, '微信或支付宝' | '授信、余额'> = {
  wechat: '微信或支付宝',
  lakalaWechat: '微信或支付宝',
  alipay: '微信或支付宝',
  unionPay: '授信、余额',
  enterprise: '授信、余额',
  balance: '授信、余额',
  credit: '授信、余额',
};

export const icons: Record<Way, { icon: IconName; color: string }> = {
  wechat: { icon: 'chat', color: '#07C160' },
  lakalaWechat: { icon: 'chat', color: '#07C160' },
  alipay: { icon: 'wallet', color: '#1677FF' },
  unionPay: { icon: 'card', color: '#E60012' },
  enterprise: { icon: 'card', color: '#00508E' },
  balance: { icon: 'coin', color: '#FFA229' },
  credit: { icon: 'safe', color: '#8A6BFF' },
};
