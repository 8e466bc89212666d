import { ask } from '~/api/ask';
import { tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { rememberAdded } from './added';
import { purchaseDelete, purchaseNumAdd, purchaseNumChange, type Source } from './customerCart';
import { delPurchase, guestLines, postPurchase, putPurchase } from './guestCart';
import { CART_FULL } from './replaceLines';

export interface CartChange extends Source {
  goodsInfoId: string;
  count: number;
  /** True adds `count` pieces, false removes them. Without it, `count` is the new total. */
  more?: boolean;
}

/** Writes the change into the buyer's cart. If it is refused, tells him so and returns false. */
export async function changeCart(change: CartChange): Promise<boolean> {
  const isDone = await (isLoginOrNotOpen() ? changeCustomerCart(change) : changeGuestCart(change));
  if (isDone && change.count && change.more !== false) rememberAdded([change.goodsInfoId]);
  return isDone;
}

async function changeGuestCart({ goodsInfoId, count, more, businessModel }: CartChange): Promise<boolean> {
  const left = more === false ? (await guestCount(goodsInfoId)) - count : count;
  const isKept = await (more
    ? postPurchase(goodsInfoId, count, businessModel)
    : left > 0
      ? putPurchase(goodsInfoId, left, { businessModel })
      : delPurchase([goodsInfoId]));
  if (!isKept) tip('加入失败');
  return isKept;
}

async function guestCount(goodsInfoId: string): Promise<number> {
  return (await guestLines()).find((line) => line.goodsInfoId === goodsInfoId)?.goodsNum ?? 0;
}

async function changeCustomerCart(change: CartChange): Promise<boolean> {
  const answer = await (change.more === false ? takeOut(change) : put(change));
  if (answer?.code === CART_FULL) tip('购物车容量达到50种上限！');
  else if (answer && !succeeded(answer)) tipFailure(answer);
  return !answer || succeeded(answer);
}

function put({ goodsInfoId, count, more, ...source }: CartChange): Promise<ApiResponse> {
  if (more) return purchaseNumAdd(goodsInfoId, count, source);
  return count ? purchaseNumChange(goodsInfoId, count, source) : purchaseDelete([goodsInfoId], source);
}

/** The server expects the new total, so the present count is read from the cart first. */
async function takeOut({ goodsInfoId, count, more, ...source }: CartChange): Promise<ApiResponse | undefined> {
  const cart = await ask('POST /site/purchases', { body: {} });
  if (!succeeded(cart)) return cart;
  const line = cart.context.goodsInfos?.find((sku) => sku.goodsInfoId === goodsInfoId);
  return line && put({ goodsInfoId, count: Math.max(0, line.buyCount - count), ...source });
}
