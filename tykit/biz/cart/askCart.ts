import { ask } from '~/api/ask';
import type { CartInfo, CartRequest } from '~/api/records/cart';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { isSameId } from '~/core/util/sameId';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { guestChoices, guestLines } from './guestCart';

/** The id of exchange purchases among the chosen promotions. They apply besides the promotion of the line. */
export const EXCHANGE = '-1';

/** The whole cart with all that the server calculates. A visitor's lines are only on the device, and are sent along. */
export async function askCart(address?: CartRequest['address']): Promise<ApiResponse<Partial<CartInfo>>> {
  const body: CartRequest = address ? { address } : {};
  if (isLoginOrNotOpen()) return ask('POST /site/cartInfo?req', { body });
  // Oldest first. Goods from stores nearby have a cart of their own.
  const lines = (await guestLines()).filter(({ businessModel }) => businessModel !== 'o2o').reverse();
  const goodsInfoList = lines.map(({ goodsInfoId, goodsNum }) => ({ goodsInfoId, buyCount: goodsNum || 1 }));
  const answer = await ask('POST /site/front/cartInfo?req', { body: { ...body, goodsInfoList } });
  return succeeded(answer) ? { ...answer, context: await withOwnChoices(answer.context) } : answer;
}

/** Adds the promotions that the visitor has chosen, which only his device knows, if the goods still offer them. */
async function withOwnChoices(cart: Partial<CartInfo>): Promise<Partial<CartInfo>> {
  const { goodsInfos = [], goodsMarketings = [] } = cart;
  const chosen = (await guestChoices()).filter(({ goodsInfoId, marketingId }) =>
    goodsInfos
      .find((line) => line.goodsInfoId === goodsInfoId)
      ?.marketingPluginLabels?.some((label) => isSameId(label.marketingId, marketingId)),
  );
  const isReplaced = ({ id, goodsInfoId }: CartInfo['goodsMarketings'][number]) =>
    !isSameId(id, EXCHANGE) && chosen.some((choice) => choice.goodsInfoId === goodsInfoId);
  return { ...cart, goodsMarketings: [...goodsMarketings.filter((one) => !isReplaced(one)), ...chosen] };
}
