import { msg, tip } from '~/core/msg';
import { sendId } from '../statistics/sendId';
import { currentAddCartInfo } from './selection';

/** Tells the server which goods were just put into the cart, so that they are ticked there. */
export function rememberAdded(goodsInfoIds: readonly string[]): void {
  sendId()
    .then((key) => currentAddCartInfo(key, goodsInfoIds))
    // If this fails, only the ticks are missing.
    .catch(() => undefined);
}

/** Tells the buyer that the goods are in the cart. In a list, where he goes on browsing, their picture does so. */
export function celebrate(goodsInfoIds: readonly string[], inList?: { picture?: string; count?: number }): void {
  rememberAdded(goodsInfoIds);
  if (!inList) tip('加入成功');
  else if (inList.count) msg.emit('app:showaddsuccess', inList.picture);
  msg.emit('purchaseNum:refresh');
}
