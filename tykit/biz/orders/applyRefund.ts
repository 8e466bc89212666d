import { ask } from '~/api/ask';
import type { ReturnOrderVO } from '~/api/records/returns';
import type { TradeItemVO, TradeVO } from '~/api/records/trade';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { add } from '~/core/util/decimal';
import { Alert } from '~/tykit/modal/alerts';
import { openReturnForm } from '../returns/openReturnForm';
import { isIn } from './buttons';

/** Differences between the screens from which a return is started. */
interface Place {
  /** Shows the goods' own reason, if they can't be returned. */
  tellsOwnReason?: boolean;
  /** If the order's returns can't be read, shows the server's message instead of a general one. */
  tellsFailure?: boolean;
  /** The buyer also chooses the goods of a periodic purchase. */
  choosesAlways?: boolean;
  /** Reloads the order when some of its goods turn out to be no longer returnable. */
  reload?: () => unknown;
}

/** The code of a refusal whose message is meant for the buyer. */
const TOLD = 'K050076';
/** The code for goods that can no longer be returned. */
export const NOT_RETURNABLE = 'K050004';
const UNREADABLE = '系统异常';

const sum = (amounts: readonly (number | undefined)[]) => amounts.reduce<number>((all, one) => add(all, one), 0);
const refundOf = ({ returnPrice }: ReturnOrderVO) =>
  returnPrice?.applyStatus ? returnPrice.applyPrice : returnPrice?.totalPrice;

/** Why nothing more of an order can be returned; undefined if something can. */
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

/** Starts a return, if the order has anything left to refund. */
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

/** Requests a refund for the lines of a periodic purchase, without a choice of goods. */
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
