import { sub } from '~/core/util/decimal';
import { Const } from '~/tykit/constants';
import { ValidConst } from '~/tykit/form/validConst';

/** The most that can be withdrawn at once: what is there, within what may be paid out in a day. */
export const mostToDraw = (balance: number, drawnToday: number): number =>
  Math.max(0, Math.min(balance, sub(Const.MAX_DRAW_CASH, drawnToday)));

/** What is wrong with a typed amount; nothing when it can be withdrawn. The mall says later what is too much as yet. */
export function amountFault(text: string, most = Number.POSITIVE_INFINITY): string | undefined {
  if (!ValidConst.price.test(text)) return '输入有效金额（保留两位小数）';
  if (Number(text) > most) return '输入金额超过可提现金额';
  return Number(text) < Const.MIN_DRAW_CASH ? `最少提现金额不可小于${Const.MIN_DRAW_CASH}元` : undefined;
}
