import { ask } from '~/api/ask';
import { tip } from '~/core/msg';
import { type ApiResponse, mayBeDone, succeeded, tipFailure } from '~/core/request/answer';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { choosePromotion } from '~/tykit/biz/cart/choosePromotion';
import { countsSent, sendInOrder } from '~/tykit/biz/cart/countQueue';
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

/** Changes the count of a line on the screen at once, then on the server. A refused change is taken back. */
export const onStepperClick = awaited(async (goodsInfoId: string, count: number): Promise<boolean> => {
  const line = cartMain.read().lines[goodsInfoId];
  if (!line || line.buyCount === count) return true;
  showCount(goodsInfoId, (current) => withCount(current, Math.max(1, count)));
  const price = getBestPriceForAdd(line.marketingPluginLabelsOrigin, line.listPrice);
  const answer = await sendInOrder(goodsInfoId, () =>
    isLoginOrNotOpen()
      ? purchaseNumChange(goodsInfoId, count, { price })
      : onDevice(putPurchase(goodsInfoId, count, { invalid: false })),
  );
  // A later count has replaced this request.
  if (!answer) return true;
  if (succeeded(answer)) {
    showCount(goodsInfoId, (current) => ({ ...current, cartCount: count }));
    return true;
  }
  const isTaken = await tellBy(answer, () => cartMain.read().lines[goodsInfoId]?.cartCount === count);
  // Needed if reloading the cart failed too. A newer count of the buyer is kept.
  showCount(goodsInfoId, (current) => (current.buyCount === count ? withCount(current, current.cartCount) : current));
  return isTaken;
});

/** Reports a failed change. Returns true if it was made and only its answer was lost, as the reloaded cart shows. */
async function tellBy(answer: ApiResponse, isDone: () => boolean): Promise<boolean> {
  if (!mayBeDone(answer)) tipFailure(answer);
  await init();
  if (!mayBeDone(answer)) return false;
  if (!isDone()) tipFailure(answer);
  return isDone();
}

/** Reports the removal of lines and reloads the cart. Returns whether they are gone. */
async function tellTakenOut(answer: ApiResponse, goodsInfoIds: readonly string[], success: string): Promise<boolean> {
  if (succeeded(answer)) {
    tip(success);
    await init();
    return true;
  }
  const isGone = await tellBy(answer, () => !goodsInfoIds.some((id) => cartMain.read().lines[id]));
  if (isGone) tip(success);
  return isGone;
}

/** Removes lines. A count that is still to be sent goes first, because it would put its line back into the cart. */
async function takeOut(goodsInfoIds: readonly string[]): Promise<ApiResponse> {
  await countsSent();
  return isLoginOrNotOpen() ? purchaseDelete(goodsInfoIds) : onDevice(delPurchase(goodsInfoIds));
}

export const onDeleteGoodsClick = awaited(async (goodsInfoIds: readonly string[]): Promise<boolean> => {
  if (!goodsInfoIds.length) return true;
  return tellTakenOut(await takeOut(goodsInfoIds), goodsInfoIds, '删除成功');
});

export const onBatchDeleteGoodsClick = (): Promise<boolean> => onDeleteGoodsClick(cartMain.read().tickedIds);

/** Moves the ticked goods to the favourites. They are only removed from the cart if all of them were added there. */
export const onBatchCollectionGoodsClick = awaited(async (): Promise<boolean> => {
  const { tickedIds } = cartMain.read();
  if (!tickedIds.length) return true;
  const follow = (goodsInfoId: string) => ask('POST /goods/goodsFollow', { body: { goodsInfoId } });
  const answers = await Promise.all(tickedIds.map(follow));
  const refusal = answers.find((answer) => !succeeded(answer));
  return tellTakenOut(refusal ?? (await takeOut(tickedIds)), tickedIds, '移入收藏夹成功');
});

/** Removes all goods that can't be bought any more. */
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

interface Choice {
  marketingId: string;
  /** Resolves to whether the mall has taken the choice. */
  done: Promise<boolean>;
}
/** By line: the promotion that the buyer has chosen last, until the cart shows it. */
const choices = new Map<string, Choice>();

/** The promotion that a line takes part in, or will as soon as the buyer's choice has been sent. */
export const promotionOf = (goodsInfoId: string): string | undefined =>
  (choices.get(goodsInfoId) ?? cartMain.read().lines[goodsInfoId])?.marketingId;

async function sendPromotion(goodsInfoId: string, marketingId: string): Promise<boolean> {
  const answer = await sendInOrder(`promotion ${goodsInfoId}`, () => choosePromotion(goodsInfoId, marketingId));
  // A later choice has replaced this one.
  if (!answer) return true;
  if (!succeeded(answer)) return tellBy(answer, () => cartMain.read().lines[goodsInfoId]?.marketingId === marketingId);
  await init();
  return true;
}

/** Chooses the promotion of a line. */
export const onCheckMarketingClick = awaited(async (goodsInfoId: string, marketingId: string): Promise<boolean> => {
  if (promotionOf(goodsInfoId) === marketingId) return choices.get(goodsInfoId)?.done ?? true;
  const choice: Choice = { marketingId, done: sendPromotion(goodsInfoId, marketingId) };
  choices.set(goodsInfoId, choice);
  const isTaken = await choice.done;
  if (choices.get(goodsInfoId) === choice) choices.delete(goodsInfoId);
  return isTaken;
});
