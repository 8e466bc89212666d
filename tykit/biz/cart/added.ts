import { msg, tip } from '~/core/msg';
import { sendId } from '../statistics/sendId';
import { currentAddCartInfo } from './selection';

/** What has just been put into the cart is ticked there. */
export function rememberAdded(goodsInfoIds: readonly string[]): void {
  sendId()
    .then((key) => currentAddCartInfo(key, goodsInfoIds))
    // Nothing is lost but a tick.
    .catch(() => undefined);
}

/** The goods are in the cart. In a list, where the buyer goes on looking, their picture says so. */
export function celebrate(goodsInfoIds: readonly string[], inList?: { picture?: string; count?: number }): void {
  rememberAdded(goodsInfoIds);
  if (!inList) tip('加入成功');
  else if (inList.count) msg.emit('app:showaddsuccess', inList.picture);
  msg.emit('purchaseNum:refresh');
}
