import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { currentDelCartInfo, fetchCurrentAddInfo } from '~/tykit/biz/cart/selection';
import { sendId } from '~/tykit/biz/statistics/sendId';
import { cartMain, change } from '../constant';
import type { StoreBlock } from '../rules/blocks';
import { NO_GIFTS } from '../rules/gifts';
import { allTickable } from '../rules/workOut';
import { fnCalculateDiscountDetail } from './discount';

/** The running removal of unticked lines from the server's record of ticked goods. One removal follows the other. */
let forgetting: Promise<unknown> = Promise.resolve();

async function forget(goodsInfoIds: readonly string[]): Promise<void> {
  await currentDelCartInfo(await sendId(), goodsInfoIds);
  const ordered = await storage.getJson<string[]>(cache.TRADE_CONFIRM_GOODINFOIDS);
  if (!ordered?.some((id) => goodsInfoIds.includes(id))) return;
  await storage.setJson(
    cache.TRADE_CONFIRM_GOODINFOIDS,
    ordered.filter((id) => !goodsInfoIds.includes(id)),
  );
}

/** Ids of goods that other screens have added to the cart. They are ticked here. */
export async function tickedElsewhere(): Promise<string[]> {
  await forgetting;
  // The server may also send numbers.
  return ((await fetchCurrentAddInfo(await sendId())).context ?? []).map(String);
}

/** Ticks or unticks lines. A promotion that loses goods loses its gifts; one that gains goods starts anew. */
export function tick(goodsInfoIds: readonly string[], isTicked: boolean): void {
  if (!goodsInfoIds.length) return;
  const { checkedIds, lines, giftInfosObj } = cartMain.read();
  const gifts = { ...giftInfosObj };
  for (const id of goodsInfoIds) {
    const marketingId = lines[id]?.marketingId;
    if (!marketingId || checkedIds.includes(id) === isTicked) continue;
    if (!isTicked) gifts[marketingId] = NO_GIFTS;
    else if (gifts[marketingId]?.isCleared) delete gifts[marketingId];
  }
  const others = checkedIds.filter((id) => !goodsInfoIds.includes(id));
  change({ checkedIds: isTicked ? [...others, ...goodsInfoIds] : others, giftInfosObj: gifts });
  if (!isTicked) forgetting = forgetting.then(() => forget(goodsInfoIds)).catch(() => undefined);
  void fnCalculateDiscountDetail();
}

export const onCheckGoodsClick = (goodsInfoId: string, isTicked: boolean): void => tick([goodsInfoId], isTicked);

function tickStores(stores: readonly StoreBlock[], isTicked: boolean): void {
  const { lines, isEdit } = cartMain.read();
  const all = stores.flatMap(({ goodsGroupList }) => goodsGroupList.flatMap(({ goodsInfoIds }) => goodsInfoIds));
  tick(isTicked ? allTickable(stores, lines, isEdit) : all, isTicked);
}
export const onCheckStoreClick = (store: StoreBlock, isTicked: boolean): void => tickStores([store], isTicked);
export function onCheckAllClick(isTicked: boolean): void {
  const { stores, shownStores, isEdit } = cartMain.read();
  tickStores(isTicked && isEdit ? shownStores : stores, isTicked);
}

export function onEditClick(): void {
  change({ isEdit: !cartMain.read().isEdit });
  void fnCalculateDiscountDetail();
}
