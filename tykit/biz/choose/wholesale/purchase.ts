import type { CartLine } from '~/api/records/cart';
import { msg, tip } from '~/core/msg';
import { noop } from '~/core/noop';
import { succeeded, tipFailure } from '~/core/request/answer';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { celebrate, rememberAdded } from '~/tykit/biz/cart/added';
import { batchAdd } from '~/tykit/biz/cart/customerCart';
import { postPurchase } from '~/tykit/biz/cart/guestCart';

/** Adds the lines to a cart. Returns those whose counts the chooser can reset; the others are still to be bought. */
export type Purchase = (lines: readonly CartLine[], options: PurchaseOptions) => Promise<readonly CartLine[]>;

interface PurchaseOptions {
  /** Given in a list, where the picture of the goods confirms that they were added. */
  inList?: { picture?: string };
  businessModel?: string;
}

const idsOf = (lines: readonly CartLine[]) => lines.map(({ goodsInfoId }) => goodsInfoId);

const tellAdded = (lines: readonly CartLine[], { inList }: PurchaseOptions) =>
  celebrate(idsOf(lines), inList && { ...inList, count: lines.length });

/** Adds all lines to a customer's cart, or none. A visitor logs in first and chooses again. */
export const purchase: Purchase = async (lines, options) => {
  if (!lines.length) {
    tip('请先选择采购商品！');
    return [];
  }
  if (!isLoginOrNotOpen()) {
    msg.emit('loginModal:toggleVisible', { callBack: noop });
    return lines;
  }
  const answer = await batchAdd({ goodsInfos: lines });
  if (!succeeded(answer)) {
    tipFailure(answer);
    msg.emit('router: renewFront');
    return [];
  }
  tellAdded(lines, options);
  return lines;
};

/** `purchase` for places where visitors have a cart too. Lines are added one by one, until one can't be stored. */
export const purchaseAsAnybody: Purchase = async (lines, options) => {
  if (!lines.length || isLoginOrNotOpen()) return purchase(lines, options);
  const added: CartLine[] = [];
  for (const line of lines) {
    if (!(await postPurchase(line.goodsInfoId, line.buyCount, options.businessModel))) break;
    added.push(line);
  }
  if (added.length === lines.length) {
    tellAdded(added, options);
    return added;
  }
  tip('加入失败');
  if (added.length) {
    rememberAdded(idsOf(added));
    msg.emit('purchaseNum:refresh');
  }
  return added;
};
