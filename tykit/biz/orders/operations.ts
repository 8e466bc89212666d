import { ask } from '~/api/ask';
import type { TradeVO } from '~/api/records/trade';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { Confirm } from '~/tykit/modal/alerts';
import { celebrate } from '../cart/added';
import { added } from '../cart/customerCart';

/** How to open the next screen: above a list, but in place of an order's detail. */
type How = 'router: goToNext' | 'router: replace';

/** Starts the payment of an order: at the cashier or by a transfer slip. If nothing is due, it is completed at once. */
export async function payOrder({ id: tid, payInfo, tradePrice }: TradeVO, how: How = 'router: goToNext') {
  if (tradePrice.totalPrice === 0) return defaultPay(tid, how);
  const payType = Number(payInfo?.payTypeId ?? 0);
  if (payType === 0) {
    msg.emit('router: goToNext', { routeName: 'PayOrder', tid });
    msg.emit('payOrder:refresh', { tid });
  } else if (payType === 1) msg.emit('router: goToNext', { routeName: 'FillPayment', tid });
}

/** Checks the order when the answer to an operation was lost. */
const orderOf = (tid: string) => ({
  lookUp: () => ask('GET /trade/:tid', { tid }),
  place: '订单详情',
  route: { routeName: 'OrderDetail', oId: tid } as const,
});

export const defaultPay = (tid: string, how: How = 'router: goToNext'): Promise<void> =>
  submitOnce({
    ...orderOf(tid),
    what: ['payment', tid],
    send: () => ask('GET /trade/default/pay/:tid', { tid }),
    find: ({ tradeState }) => tradeState?.payState === 'PAID',
    done: () => msg.emit(how, { routeName: 'PaySuccess', tid, payType: 'online' }),
  });

/** Cancels an order after a confirmation. `renew` then updates the screen. */
export function cancelOrder(tid: string, renew: () => unknown): void {
  const confirm = () =>
    submitOnce({
      ...orderOf(tid),
      what: ['cancelled order', tid],
      send: () => ask('GET /trade/cancel/:tid', { tid }),
      find: ({ tradeState }) => tradeState?.flowState === 'VOID',
      done: () => {
        tip('取消成功');
        renew();
      },
    });
  Confirm({
    title: '取消订单',
    text: '您确定要取消该订单?',
    okText: '确定',
    okFn: confirm,
    cancelText: '取消',
  });
}

/** `orderOf` for a community leader, who hands out orders of residents. */
const residentOrder = (tid: string) => ({
  ...orderOf(tid),
  route: { routeName: 'OrderDetail', oId: tid, communityOrder: true } as const,
});

/** Marks an order as handed out, with or without its code. */
export const writeOff = (tid: string, done: () => unknown, writeOffCode?: string): Promise<void> =>
  submitOnce({
    ...residentOrder(tid),
    what: ['write-off', tid],
    send: () => ask('POST /community/trade/write/off/order', { body: writeOffCode ? { writeOffCode } : { tid } }),
    find: ({ writeOffInfo }) => writeOffInfo?.writeOffStatus === 1,
    done,
  });

/** Notifies the buyer that his order is ready for pick-up. */
export const callForPickup = (tid: string, done: () => unknown): Promise<void> =>
  submitOnce({
    ...residentOrder(tid),
    what: ['call for pick-up', tid],
    send: () => ask('POST /community/trade/deliver/:tid', { tid }),
    find: ({ tradeState }) => tradeState?.deliverStatus === 'SHIPPED',
    done,
  });

/** Puts all goods of an order into the cart again. */
export async function addShopCart({ tradeItems, supplier }: TradeVO): Promise<void> {
  const goodsInfos = tradeItems.map(({ skuId, num, price }) => ({
    goodsInfoId: skuId,
    buyCount: num,
    firstPurchasePrice: price,
    price,
  }));
  const answer = await added(ask('POST /site/batchAddNew', { body: { goodsInfos, storeId: supplier?.storeId ?? '' } }));
  if (succeeded(answer)) celebrate(tradeItems.map(({ skuId }) => skuId));
  else tipFailure(answer);
}
