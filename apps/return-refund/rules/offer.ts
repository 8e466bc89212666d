import { ThirdPlatformType } from '~/api/records/goods';
import type { ReturnApplyLine } from '~/api/records/returns';
import type { TradeState } from '~/api/records/trade';

/** What the first step offers for its lines, and what it calls them. */
export function offerFor(lines: readonly ReturnApplyLine[]) {
  // One line speaks for all that an outside source holds as one order.
  const groups = [...new Map(lines.map((line) => [line.thirdPlatformSubOrderId || '', line])).values()];
  const isJd = ({ thirdPlatformType }: ReturnApplyLine) => thirdPlatformType === ThirdPlatformType.JD;
  const [only] = groups.length === 1 ? groups : [];
  const canRefund = only ? Boolean(only.canRefund) : true;
  const canReturn = only ? Boolean(only.canReturn) : true;
  const isOneJdOrder = Boolean(only && isJd(only));
  return {
    canRefund,
    canReturn,
    isAllJd: groups.every(isJd),
    title: canRefund ? '申请退款' : '申请退货退款',
    heading: !isOneJdOrder ? '选择退货商品' : canRefund ? '退款商品' : '退货商品',
    note: isOneJdOrder && canRefund ? 'VOP取消订单不支持部分取消' : undefined,
  };
}

/** An order that is paid and not sent yet is refunded as a whole; a single line of it can be chosen all the same. */
export const isWholeRefund = (state: TradeState | undefined, skuId: string): boolean =>
  !skuId && state?.flowState === 'AUDIT' && state.payState === 'PAID';

/** Says what happens to gifts and other extras. */
export function extrasNote(gifts: readonly unknown[], preferential: readonly unknown[]): string | undefined {
  if (gifts.length && preferential.length) return '如因退货导致活动失效，您需要要返还活动附带商品哦';
  if (preferential.length) return '如因退货导致加价购活动失效，您需要返还换购商品哦';
  return gifts.length ? '如因退货导致满赠活动失效，您需要返还赠品哦' : undefined;
}
