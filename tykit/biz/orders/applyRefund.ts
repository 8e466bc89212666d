import { ask } from '~/api/ask';
import type { ReturnOrderVO } from '~/api/records/returns';
import type { TradeItemVO, TradeVO } from '~/api/records/trade';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { add } from '~/core/util/decimal';
import { Alert } from '~/tykit/modal/alerts';
import { openReturnForm } from '../returns/openReturnForm';
import { isIn } from './buttons';

/** Where a return is begun from; what is said and opened differs a little. */
interface Place {
  /** Goods that can't be returned may say why. */
  tellsOwnReason?: boolean;
  /** A failure to read the order's returns is told in the server's words; otherwise only this one is. */
  tellsFailure?: boolean;
  /** Periodic purchases, too, have their goods chosen first. */
  choosesAlways?: boolean;
  /** Shows the order anew after some of its goods could no longer be returned. */
  reload?: () => unknown;
}

/** The server has said all that there is to say about this order's returns. */
const TOLD = 'K050076';
/** Some of the goods can no longer be returned. */
export const NOT_RETURNABLE = 'K050004';
const UNREADABLE = '系统异常';

const sum = (amounts: readonly (number | undefined)[]) => amounts.reduce<number>((all, one) => add(all, one), 0);
const refundOf = ({ returnPrice }: ReturnOrderVO) =>
  returnPrice?.applyStatus ? returnPrice.applyPrice : returnPrice?.totalPrice;

/** Why nothing more of an order can be returned; absent when something can. */
export function whyNotReturnable(
  { tradeState, tradeItems, payInfo, tradePrice }: Partial<TradeVO>,
  returns: readonly ReturnOrderVO[],
  tellsOwnReason = false,
): string | undefined {
  if (isIn({ tradeState }, 'AUDIT NOT_PAID') && tradeState?.deliverStatus === 'NOT_YET_SHIPPED') return '无可退金额';
  if (tradeItems && !tradeItems.some(({ canReturnNum }) => Number(canReturnNum) > 0))
    return (tellsOwnReason && tradeItems[0]?.noReturnReason) || '订单已没有可退商品';
  const paid = Number(tradePrice?.totalPrice ?? 0);
  const refunded = sum(returns.filter((one) => one.returnFlowState === 'COMPLETED').map(refundOf));
  return String(payInfo?.payTypeId) === '0' && paid !== 0 && refunded > paid ? '无可退金额' : undefined;
}

/** Begins a return, if there is anything left to give back. */
export async function applyRefund(tid: string, place: Place = {}): Promise<void> {
  const allowed = await ask('GET /return/returnable/:tid', { tid });
  if (!succeeded(allowed)) return tipFailure(allowed);
  const answer = await ask('GET /return/trade/:tid', { tid });
  if (!succeeded(answer)) return tipFailure(answer);
  const returns = await ask('GET /return/findByTid/:tid', { tid });
  if (!succeeded(returns)) {
    const isTellable = place.tellsFailure || returns.code === TOLD || returns.isTold;
    return isTellable ? tipFailure(returns, UNREADABLE) : tip(UNREADABLE);
  }
  const order = answer.context;
  const fault = whyNotReturnable(order, returns.context, place.tellsOwnReason);
  if (fault) return tip(fault);
  if (order.orderTag?.buyCycleFlag && !place.choosesAlways)
    return returnSkuSecond(tid, order.tradeItems ?? [], place.reload);
  msg.emit('router: goToNext', { routeName: 'ReturnFirstStep', tid });
}

/** Has lines of a periodic purchase refunded as they are, without a choice of goods. */
export async function returnSkuSecond(
  tid: string,
  lines: readonly TradeItemVO[],
  reload: () => unknown = () => undefined,
): Promise<void> {
  const answer = await ask('POST /return/transfer', {
    body: {
      tid,
      returnGift: true,
      returnItems: lines.map((line) => ({ ...line, skuChecked: true })),
      returnPrice: { totalPrice: sum(lines.map(({ splitPrice }) => splitPrice)) },
      returnPoints: { applyPoints: sum(lines.map(({ points }) => points)) },
      returnType: 'REFUND',
    },
  });
  if (succeeded(answer)) openReturnForm();
  else if (answer.code === NOT_RETURNABLE) Alert({ text: '存在不可退商品', fnText: '确定', fn: reload });
  else tipFailure(answer);
}
