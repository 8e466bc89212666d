import { ask } from '~/api/ask';
import { tip } from '~/core/msg';
import { type ApiResponse, mayBeDone, succeeded, tipFailure } from '~/core/request/answer';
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
import { awaited } from './underWay';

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
  await tellBy(answer, () => cartMain.read().lines[goodsInfoId]?.cartCount === count);
  // The cart may not have come, and the buyer have gone on.
  showCount(goodsInfoId, (shown) => (shown.buyCount === count ? withCount(shown, shown.cartCount) : shown));
}

/** Says that a change has failed. Without an answer the cart itself knows whether it has. */
async function tellBy(answer: ApiResponse, isDone: () => boolean): Promise<boolean> {
  if (!mayBeDone(answer)) tipFailure(answer);
  await init();
  if (!mayBeDone(answer)) return false;
  if (!isDone()) tipFailure(answer);
  return isDone();
}

/** Says what has come of taking lines out of the cart, which then shows what it holds. */
async function tellTakenOut(answer: ApiResponse, goodsInfoIds: readonly string[], success: string): Promise<void> {
  if (succeeded(answer)) {
    tip(success);
    return init();
  }
  const isGone = () => !goodsInfoIds.some((id) => cartMain.read().lines[id]);
  if (await tellBy(answer, isGone)) tip(success);
}

export const onDeleteGoodsClick = awaited(async (goodsInfoIds: readonly string[]): Promise<void> => {
  if (!goodsInfoIds.length) return;
  const answer = await (isLoginOrNotOpen() ? purchaseDelete(goodsInfoIds) : onDevice(delPurchase(goodsInfoIds)));
  await tellTakenOut(answer, goodsInfoIds, '删除成功');
});

export const onBatchDeleteGoodsClick = (): Promise<void> => onDeleteGoodsClick(cartMain.read().tickedIds);

/** Moves the ticked goods to the favourites. They leave the cart only once they are there. */
export async function onBatchCollectionGoodsClick(): Promise<void> {
  const { tickedIds } = cartMain.read();
  if (!tickedIds.length) return;
  const follow = (goodsInfoId: string) => ask('POST /goods/goodsFollow', { body: { goodsInfoId } });
  const answers = await Promise.all(tickedIds.map(follow));
  const refusal = answers.find((answer) => !succeeded(answer));
  await tellTakenOut(refusal ?? (await purchaseDelete(tickedIds)), tickedIds, '移入收藏夹成功');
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
export const onCheckMarketingClick = awaited(async (goodsInfoId: string, marketingId: string): Promise<void> => {
  if (cartMain.read().lines[goodsInfoId]?.marketingId === marketingId) return;
  const answer = await choosePromotion(goodsInfoId, marketingId);
  if (!succeeded(answer)) return tipFailure(answer);
  await init();
});
