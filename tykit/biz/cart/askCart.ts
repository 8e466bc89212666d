import { ask } from '../../../api/ask';
import type { CartInfo, CartRequest } from '../../../api/records/cart';
import type { ApiResponse } from '../../../core/request/answer';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { guestLines } from './guestCart';

/** The whole cart with all that the server works out for it: for a customer at an address, for a visitor of what he has. */
export async function askCart(address?: CartRequest['address']): Promise<ApiResponse<Partial<CartInfo>>> {
  const body: CartRequest = address ? { address } : {};
  if (isLoginOrNotOpen()) return ask('POST /site/cartInfo?req', { body });
  // The oldest first. Goods from stores nearby have a cart of their own.
  const lines = (await guestLines()).filter(({ businessModel }) => businessModel !== 'o2o').reverse();
  const goodsInfoList = lines.map(({ goodsInfoId, goodsNum }) => ({ goodsInfoId, buyCount: goodsNum || 1 }));
  return ask('POST /site/front/cartInfo?req', { body: { ...body, goodsInfoList } });
}
