import { ask } from '~/api/ask';
import { tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { choosePromotion } from '~/tykit/biz/cart/choosePromotion';
import { sendInOrder } from '~/tykit/biz/cart/countQueue';
import { clearLostGoods, purchaseDelete, purchaseNumChange } from '~/tykit/biz/cart/customerCart';
import { delPurchase, onDevice, putPurchase } from '~/tykit/biz/cart/guestCart';
import { getBestPriceForAdd } from '~/tykit/biz/price/prices';
import { cartMain, change } from '../constant';
import { type CartLine, withCount } from '../rules/lines';
import { fnCalculateDiscountDetail } from './discount';
import { init } from './load';

function showCount(goodsInfoId: string, next: (line: CartLine) => CartLine): void {
  const { goodsInfoList, giftInfosObj, lines } = cartMain.read();
  const { [lines[goodsInfoId]?.marketingId ?? '']: gifts, ...others } = giftInfosObj;
  change({
    goodsInfoList: goodsInfoList.map((line) => (line.goodsInfoId === goodsInfoId ? next(line) : line)),
    giftInfosObj: gifts?.isCleared ? others : giftInfosObj,
  });
  void fnCalculateDiscountDetail();
}

/** Changes the count of a line: at once on the screen, and then in the cart. What the cart refuses is taken back. */
export async function onStepperClick(goodsInfoId: string, count: number): Promise<void> {
  const line = cartMain.read().lines[goodsInfoId];
  if (!line || line.buyCount === count) return;
  showCount(goodsInfoId, (shown) => withCount(shown, Math.max(1, count)));
  const price = getBestPriceForAdd(line.marketingPluginLabelsOrigin, line.listPrice);
  const answer = await sendInOrder(goodsInfoId, () =>
    isLoginOrNotOpen()
      ? purchaseNumChange(goodsInfoId, count, { price })
      : onDevice(putPurchase(goodsInfoId, count, { invalid: false })),
  );
  if (!answer) return;
  if (succeeded(answer)) return showCount(goodsInfoId, (shown) => ({ ...shown, cartCount: count }));
  tipFailure(answer);
  showCount(goodsInfoId, (shown) => withCount(shown, shown.cartCount));
  await init();
}

/** Says what has come of a change of the whole cart, which then shows what it holds. */
async function tellAndReload(answer: ApiResponse, success: string): Promise<void> {
  if (succeeded(answer)) tip(success);
  else tipFailure(answer);
  await init();
}

export async function onDeleteGoodsClick(goodsInfoIds: readonly string[]): Promise<void> {
  if (!goodsInfoIds.length) return;
  const answer = await (isLoginOrNotOpen() ? purchaseDelete(goodsInfoIds) : onDevice(delPurchase(goodsInfoIds)));
  await tellAndReload(answer, '删除成功');
}

export const onBatchDeleteGoodsClick = (): Promise<void> => onDeleteGoodsClick(cartMain.read().tickedIds);

/** Moves the ticked goods to the favourites. They leave the cart only once they are there. */
export async function onBatchCollectionGoodsClick(): Promise<void> {
  const { tickedIds } = cartMain.read();
  if (!tickedIds.length) return;
  const follow = (goodsInfoId: string) => ask('POST /goods/goodsFollow', { body: { goodsInfoId } });
  const answers = await Promise.all(tickedIds.map(follow));
  const refusal = answers.find((answer) => !succeeded(answer));
  await tellAndReload(refusal ?? (await purchaseDelete(tickedIds)), '移入收藏夹成功');
}

/** Throws out what can't be bought any more. */
export async function onEmptyInvalidGoodsClick(): Promise<void> {
  const { invalidGoodsList, currentAddressInfo: address } = cartMain.read();
  if (!invalidGoodsList.length) return;
  if (isLoginOrNotOpen()) {
    const { provinceId, cityId, areaId, streetId } = address ?? {};
    const answer = await clearLostGoods(address && { provinceId, cityId, areaId, streetId });
    if (!succeeded(answer)) tipFailure(answer);
  } else await delPurchase(invalidGoodsList.map(({ goodsInfoId }) => goodsInfoId));
  await init();
}

/** Chooses the one promotion that a line takes part in. */
export async function onCheckMarketingClick(goodsInfoId: string, marketingId: string): Promise<void> {
  if (cartMain.read().lines[goodsInfoId]?.marketingId === marketingId) return;
  const answer = await choosePromotion(goodsInfoId, marketingId);
  if (!succeeded(answer)) return tipFailure(answer);
  await init();
}
