import type { UserGiftCardInfoVO } from '~/api/records/cards';

type Card = Partial<UserGiftCardInfoVO>;

export const CASH = 0;
export const PICK_UP = 1;

/** The groups in which the server lists a buyer's cards. */
export const TabStatus = { usable: 0, invalid: 1, toActivate: 2 } as const;
export type TabStatus = (typeof TabStatus)[keyof typeof TabStatus];

export const kindOf = (giftCardType?: number): string =>
  giftCardType === CASH ? '现金卡' : giftCardType === PICK_UP ? '提货卡' : '礼品卡';

export const scopeOf = ({ scopeType }: Card): string =>
  scopeType === 0 ? '全部商品可用' : scopeType === 4 ? '指定商品可用' : '部分商品可用';

/** The card's worth in money or goods. */
export function worthOf({ giftCardType = CASH, parValue = 0, totalGoodsNum = 0 }: Card): string {
  if (giftCardType === CASH) return `面值${parValue}元`;
  return giftCardType === PICK_UP ? `可兑换${totalGoodsNum}种商品` : '-';
}

/** How long the card is valid. */
export function expiryOf({ expirationType, expirationTime, rangeMonth = 0 }: Card): string {
  if (expirationType === 0) return '长期有效';
  if (expirationType === 2 || expirationTime)
    return `有效期至${(expirationTime ?? '').slice(0, 10).replaceAll('-', '.')}`;
  return `自激活后${rangeMonth}月内有效`;
}
