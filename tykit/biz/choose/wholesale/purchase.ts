import { msg, tip } from '../../../../core/msg';
import { succeeded } from '../../../../core/request/answer';
import { noop } from '../../../../core/state/store';
import { isLoginOrNotOpen } from '../../account/loggedIn';
import { celebrate, rememberAdded } from '../cart/added';
import { postPurchase } from '../cart/guestCart';
import { batchAdd } from '../cart/webapi';
import type { BatchLine } from './model';

/** Adds the lines to a cart. Gives those that the chooser is done with; the others are still to be bought. */
export type Purchase = (lines: readonly BatchLine[], options: PurchaseOptions) => Promise<readonly BatchLine[]>;

interface PurchaseOptions {
  /** In a list the picture of the goods says that they were added. */
  inList?: { picture?: string };
  businessModel?: string;
}

const idsOf = (lines: readonly BatchLine[]) => lines.map(({ goodsInfoId }) => goodsInfoId);

const tellAdded = (lines: readonly BatchLine[], { inList }: PurchaseOptions) =>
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
    tip(answer.message);
    // Whose login has just ended is asked for another one, like a visitor.
    return isLoginOrNotOpen() ? [] : lines;
  }
  tellAdded(lines, options);
  return lines;
};

/** The same where visitors have a cart too: it takes one line after the other, up to the first that it refuses. */
export const purchaseAsAnybody: Purchase = async (lines, options) => {
  if (!lines.length || isLoginOrNotOpen()) return purchase(lines, options);
  const added: BatchLine[] = [];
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
