import { ask } from '../../../api/ask';
import type { TradeVO } from '../../../api/records/trade';
import { msg, tip } from '../../../core/msg';
import { succeeded, tipFailure } from '../../../core/request/answer';
import { Confirm } from '../../modal/alerts';
import { celebrate } from '../cart/added';

/** How the next screen is opened: above a list, but in the place of an order's detail. */
type How = 'router: goToNext' | 'router: replace';

/** Pays an order: at the cashier, by a transfer slip, or at once when nothing is left to pay. */
export async function payOrder({ id: tid, payInfo, tradePrice }: TradeVO, how: How = 'router: goToNext') {
  if (Number(tradePrice.totalPrice) === 0) return defaultPay(tid, how);
  const payType = Number(payInfo?.payTypeId ?? 0);
  if (payType === 0) {
    msg.emit('router: goToNext', { routeName: 'PayOrder', tid });
    msg.emit('payOrder:refresh', { tid });
  } else if (payType === 1) msg.emit('router: goToNext', { routeName: 'FillPayment', tid });
}

export async function defaultPay(tid: string, how: How = 'router: goToNext'): Promise<void> {
  const answer = await ask('GET /trade/default/pay/:tid', { tid });
  if (succeeded(answer)) msg.emit(how, { routeName: 'PaySuccess', tid, payType: 'online' });
  else tipFailure(answer);
}

/** Calls an order off when the buyer is sure; `done` then shows what has become of it. */
export function cancelOrder(tid: string, done: () => unknown): void {
  const confirm = async () => {
    const answer = await ask('GET /trade/cancel/:tid', { tid });
    if (!succeeded(answer)) return tipFailure(answer);
    tip('取消成功');
    done();
  };
  Confirm({
    title: '取消订单',
    text: '您确定要取消该订单?',
    okText: '确定',
    okFn: () => void confirm(),
    cancelText: '取消',
  });
}

/** Puts everything that was bought into the cart once more. */
export async function addShopCart({ tradeItems, supplier }: TradeVO): Promise<void> {
  const goodsInfos = tradeItems.map(({ skuId, num, price }) => ({
    goodsInfoId: skuId,
    buyCount: num,
    firstPurchasePrice: price,
    price,
  }));
  const answer = await ask('POST /site/batchAddNew', { body: { goodsInfos, storeId: supplier?.storeId ?? '' } });
  if (succeeded(answer)) celebrate(tradeItems.map(({ skuId }) => skuId));
  else tipFailure(answer);
}
