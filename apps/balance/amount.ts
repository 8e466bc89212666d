import { sub } from '~/core/util/decimal';
import { Const } from '~/tykit/constants';
import { ValidConst } from '~/tykit/form/validConst';

/** The largest possible withdrawal: the balance, up to the rest of the daily limit. */
export const mostToDraw = (balance: number, drawnToday: number): number =>
  Math.max(0, Math.min(balance, sub(Const.MAX_DRAW_CASH, drawnToday)));

/** The error text for a typed amount; undefined if it is valid. Without `most` only the server knows the limit. */
export function amountFault(text: string, most = Number.POSITIVE_INFINITY): string | undefined {
  if (!ValidConst.price.test(text)) return '输入有效金额（保留两位小数）';
  if (Number(text) > most) return '输入金额超过可提现金额';
  return Number(text) < Const.MIN_DRAW_CASH ? `最少提现金额不可小于${Const.MIN_DRAW_CASH}元` : undefined;
}
