import type { RefundOrderResponse } from '~/api/records/returns';
import { formatDate } from '~/core/util/date';
import { add } from '~/core/util/decimal';
import { addZero } from '~/core/util/format';

const NONE = '无';
const ONLINE = 0;

export const dueOf = (refunds: readonly RefundOrderResponse[]): string =>
  `¥ ${addZero(refunds.reduce((all, { returnPrice }) => add(all, returnPrice), 0))}`;

/** The facts about a refund. The amount that was actually refunded shows only after completion. */
export function refundRows(refund: RefundOrderResponse, isDone: boolean, hasPoints: boolean) {
  const { payType, customerAccountName, actualReturnPrice, refundBillTime, comment, refundBillCode } = refund;
  const done = (text: string) => (isDone ? text : NONE);
  const rows: [label: string, value: string][] = [
    ['退款方式', payType === ONLINE ? '在线支付' : '线下支付'],
    ['收款账户', customerAccountName ? customerAccountName.split(' ').slice(0, 2).join('\n') : NONE],
    ['实退金额', done(`¥ ${addZero(actualReturnPrice)}`)],
    ['退款时间', refundBillTime ? formatDate(refundBillTime) : NONE],
    ['备注', comment || NONE],
    ['流水号', done(refundBillCode ?? NONE)],
  ];
  if (hasPoints) {
    rows.push(
      ['应退积分', String(refund.returnPoints ?? 0)],
      ['实退积分', done(String(refund.actualReturnPoints ?? 0))],
    );
  }
  const welfare = addZero(refund.fudianCardPrice);
  return [...rows, ['应退福点', `¥ ${welfare}`], ['实退福点', done(`￥${welfare}`)]] as const;
}
