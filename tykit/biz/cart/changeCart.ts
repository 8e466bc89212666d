import { apiControllers } from '../../../api';
import { tip } from '../../../core/msg';
import { type ApiResponse, succeeded } from '../../../core/request/answer';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { rememberAdded } from '../choose/cart/added';
import { delPurchase, guestLines, postPurchase, replacePurchase } from '../choose/cart/guestCart';
import { purchaseDelete, purchaseNumAdd, purchaseNumChange } from './purchase';

export interface CartChange {
  goodsInfoId: string;
  count: number;
  /** So many more, or so many fewer. Without it, so many altogether. */
  more?: boolean;
  storeType?: number;
}

/** Writes the change into the buyer's cart. Says so and gives false when it was refused. */
export async function changeCart(change: CartChange): Promise<boolean> {
  const refusal = isLoginOrNotOpen() ? await changeCustomerCart(change) : await changeGuestCart(change);
  if (refusal) {
    tip(refusal.message);
    return false;
  }
  if (change.count && change.more !== false) rememberAdded([change.goodsInfoId]);
  return true;
}

type Refusal = Pick<ApiResponse, 'message'> | undefined;

async function changeGuestCart({ goodsInfoId, count, more }: CartChange): Promise<Refusal> {
  const left = more === false ? (await guestCount(goodsInfoId)) - count : count;
  const isKept = await (more
    ? postPurchase(goodsInfoId, count)
    : left > 0
      ? replacePurchase([goodsInfoId], goodsInfoId, left)
      : delPurchase([goodsInfoId]));
  return isKept ? undefined : { message: '加入失败' };
}

async function guestCount(goodsInfoId: string): Promise<number> {
  return (await guestLines()).find((line) => line.goodsInfoId === goodsInfoId)?.goodsNum ?? 0;
}

const changeCustomerCart = (change: CartChange): Promise<Refusal> =>
  (change.more === false ? takeOut(change) : put(change)).then(
    (answer) => (answer && !succeeded(answer) ? answer : undefined),
    (failure: ApiResponse) => failure,
  );

function put({ goodsInfoId, count, more, storeType }: CartChange) {
  if (more) return purchaseNumAdd(goodsInfoId, count, storeType);
  return count ? purchaseNumChange(goodsInfoId, count, storeType) : purchaseDelete(goodsInfoId);
}

/** The server is told how many are left, which only the cart itself knows. */
async function takeOut({ goodsInfoId, count, storeType }: CartChange) {
  const cart = await apiControllers.purchaseBaseController.getCartInfo();
  const lines = (cart.goodsInfos ?? []) as { goodsInfoId: string; buyCount: number }[];
  const line = lines.find((sku) => sku.goodsInfoId === goodsInfoId);
  return line && put({ goodsInfoId, count: Math.max(0, line.buyCount - count), storeType });
}
