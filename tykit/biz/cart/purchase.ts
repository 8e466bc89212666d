import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { celebrate } from './added';
import { purchaseDelete, purchaseNumAdd } from './customerCart';
import { delPurchase, postPurchase, replacePurchase } from './guestCart';
import { replaceLines } from './replaceLines';

/** A SKU with the count that was chosen for it. */
export interface ChosenSku {
  goodsInfoId: string;
  num?: number;
}

/** The part of a chooser's state that the cart needs. */
export interface Choice {
  goodsInfo?: ChosenSku;
  /** The SKU that was chosen last, with a picture of the goods if it has none of its own. */
  goodsInfoCache?: { goodsInfoImg?: string };
}

const NOTHING_CHOSEN = '请先选择采购商品！';
const NOT_DELETED = '删除失败，请重试！';

const add = ({ goodsInfoId, num = 1 }: ChosenSku, businessModel?: string | null) =>
  purchaseNumAdd(goodsInfoId, num, { businessModel: businessModel ?? 'duv' });

const tellAdded = (sku: ChosenSku, { goodsInfoCache }: Choice, isList: boolean) =>
  celebrate([sku.goodsInfoId], isList ? { picture: goodsInfoCache?.goodsInfoImg, count: sku.num } : undefined);

/** Opens the login. After it the page of the goods opens, where the buyer chooses again. */
const logInFor = ({ goodsInfoId }: ChosenSku) =>
  msg.emit('loginModal:toggleVisible', {
    callBack: () => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId: goodsInfoId }),
  });

/** Adds the chosen SKU to a customer's cart. A visitor logs in first and chooses again. */
export async function purchase(choice: Choice, businessModel?: string | null, isList = false): Promise<void> {
  const { goodsInfo } = choice;
  if (!goodsInfo) return tip(NOTHING_CHOSEN);
  if (!isLoginOrNotOpen()) return logInFor(goodsInfo);
  const answer = await add(goodsInfo, businessModel);
  if (succeeded(answer)) return tellAdded(goodsInfo, choice, isList);
  tipFailure(answer);
  // The goods have changed: they are sold out, for example, or their store has closed.
  msg.emit('router: renewFront');
}

/** `purchase` for places where visitors have a cart too. For customers, the mode of the home page names the store. */
export async function purchaseAsAnybody(choice: Choice, businessModel?: string, isList = false): Promise<void> {
  const { goodsInfo } = choice;
  if (!goodsInfo || isLoginOrNotOpen()) return purchase(choice, await storage.get(cache.INDEX_MODEL), isList);
  const isAdded = await postPurchase(goodsInfo.goodsInfoId, goodsInfo.num, businessModel);
  if (isAdded) tellAdded(goodsInfo, choice, isList);
  else tip('加入失败');
}

/** Adds the chosen SKU without telling the buyer. */
export async function purchaseBatchAdd({ goodsInfo }: Choice): Promise<void> {
  if (!isLoginOrNotOpen()) return msg.emit('loginModal:toggleVisible');
  if (goodsInfo) await add(goodsInfo);
}

function refreshCart(): void {
  msg.emit('purchaseNum:refresh');
  msg.emit('purchase:refresh');
}

/** Replaces lines of the cart with another SKU. Returns false if that fails. */
export async function changePurchase(
  oldSkuIds: readonly string[],
  { goodsInfoId, num }: ChosenSku,
  businessModel = 'duv',
): Promise<boolean> {
  if (!isLoginOrNotOpen()) {
    const isReplaced = await replacePurchase(oldSkuIds, goodsInfoId, num, businessModel);
    if (isReplaced) refreshCart();
    else tip(NOT_DELETED);
    return isReplaced;
  }
  const answer = await replaceLines(oldSkuIds, { goodsInfoId, buyCount: num ?? 1 });
  if (!succeeded(answer)) tipFailure(answer);
  refreshCart();
  return succeeded(answer);
}

export async function deletePurchase(skuIds: readonly string[]): Promise<void> {
  if (isLoginOrNotOpen()) {
    const answer = await purchaseDelete(skuIds);
    if (!succeeded(answer)) return tipFailure(answer);
  } else if (!(await delPurchase(skuIds))) return tip(NOT_DELETED);
  refreshCart();
}
