import { ask } from '~/api/ask';
import type { CartLine } from '~/api/records/cart';
import { msg } from '~/core/msg';
import { type ApiResponse, isDecided, mayBeDone, succeeded, tipFailure } from '~/core/request/answer';
import { pause } from '~/core/util/pause';
import { choosePromotion } from './choosePromotion';
import { cartCounts } from './counts';
import { batchAdd, purchaseNumInfo } from './customerCart';
import { delPurchase, emptyGuestCart, guestChoices, guestLines } from './guestCart';

/** There are fewer left than asked for, or nobody may have so many. */
const TOO_MANY = 'K050026';
const CUT = '部分商品超出限购或库存，已为您调整数量';

/** As many as the customer may still have of goods that were refused in a larger count. */
async function allowed({ goodsInfoId, buyCount }: CartLine): Promise<number> {
  const [{ context }, { goodsInfos = [] }] = await Promise.all([
    ask('GET /goods/new/sku/:skuId', { skuId: goodsInfoId }),
    purchaseNumInfo(),
  ]);
  const { stock = 0, maxCount } = context?.goodsInfo ?? {};
  const inCart = goodsInfos.find((line) => line.goodsInfoId === goodsInfoId)?.buyCount ?? 0;
  return Math.min(buyCount, stock - inCart, (maxCount || Number.POSITIVE_INFINITY) - inCart);
}

/** Puts a line into the cart, or what may be had of it. */
async function addWhatMayBe(line: CartLine): Promise<ApiResponse & { isCut?: boolean }> {
  const answer = await batchAdd({ goodsInfos: [line] });
  if (answer.code !== TOO_MANY) return answer;
  const buyCount = await allowed(line);
  if (buyCount < 1 || buyCount >= line.buyCount) return answer;
  return { ...(await batchAdd({ goodsInfos: [{ ...line, buyCount }] })), isCut: true };
}

/** So long the mall may still be working on what it has not answered. */
const AT_WORK = 60_000;

/** The answer was lost, but not the goods. */
async function haveArrived(lines: CartLine[], before: Readonly<Record<string, number>>): Promise<boolean> {
  const now = await cartCounts();
  return lines.every(({ goodsInfoId, buyCount }) => now?.[goodsInfoId] === (before[goodsInfoId] ?? 0) + buyCount);
}

/**
 * Moves the visitor's lines into the customer's cart, and tells what was cut or refused. What is decided leaves the device
 * at once: whatever fails later must not bring it a second time with the next login. False when something is left.
 */
async function moveLines(lines: CartLine[]): Promise<boolean> {
  const forget = (decided: CartLine[]) => delPurchase(decided.map(({ goodsInfoId }) => goodsInfoId));
  const before = await cartCounts();
  const all = await batchAdd({ goodsInfos: lines });
  const haveCome = async () => mayBeDone(all) && before && (await haveArrived(lines, before));
  if (succeeded(all) || (await haveCome())) return forget(lines);
  if (mayBeDone(all)) void pause(AT_WORK).then(async () => (await haveCome()) && forget(lines));
  if (!isDecided(all)) return false;
  // One refused kind of goods refuses them all, so each is tried alone.
  const told: ApiResponse[] = [];
  let left = lines.length;
  for (const line of lines) {
    const answer = await addWhatMayBe(line);
    if (!isDecided(answer)) break;
    await forget([line]);
    left -= 1;
    if (!succeeded(answer)) told.unshift(answer);
    else if (answer.isCut) told.push({ ...answer, message: CUT });
  }
  if (told[0]) tipFailure(told[0]);
  return !left;
}

async function moveIntoCart(): Promise<void> {
  // The oldest first, so that the cart keeps the order.
  const lines = (await guestLines())
    .map(({ goodsInfoId, goodsNum }) => ({ goodsInfoId, buyCount: goodsNum || 1 }))
    .reverse();
  if (lines.length) {
    if (!(await moveLines(lines))) return;
    for (const { goodsInfoId, marketingId } of await guestChoices()) await choosePromotion(goodsInfoId, marketingId);
  }
  await emptyGuestCart();
}

/**
 * After a login: what the visitor had in the cart joins the customer's, then `callBack` runs. Without a connection the
 * goods stay on the device, and the next login takes them along.
 */
export async function mergePurchase(callBack?: (() => void) | null): Promise<void> {
  // A device that can't be read has no cart to bring.
  const moving = moveIntoCart().catch(() => undefined);
  msg.emit('app:atWork', moving);
  await moving;
  msg.emit('purchaseNum:refresh');
  msg.emit('purchase:refresh');
  callBack?.();
}
