import { ThirdPlatformType } from '~/api/records/goods';
import type { ReturnApplyLine } from '~/api/records/returns';
import type { TradeState } from '~/api/records/trade';

/** The kinds of applications that the first step offers for these lines, with its title and texts. */
export function offerFor(lines: readonly ReturnApplyLine[]) {
  // Lines that belong to one order of an outside source count as one.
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

/** A paid order that hasn't been shipped is refunded as a whole, unless the buyer applies for a single line. */
export const isWholeRefund = (state: TradeState | undefined, skuId: string): boolean =>
  !skuId && state?.flowState === 'AUDIT' && state.payState === 'PAID';

/** Explains that gifts and other extras may have to go back. */
export function extrasNote(gifts: readonly unknown[], preferential: readonly unknown[]): string | undefined {
  if (gifts.length && preferential.length) return '如因退货导致活动失效，您需要要返还活动附带商品哦';
  if (preferential.length) return '如因退货导致加价购活动失效，您需要返还换购商品哦';
  return gifts.length ? '如因退货导致满赠活动失效，您需要返还赠品哦' : undefined;
}
