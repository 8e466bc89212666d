import { ask } from '~/api/ask';
import type { CartLine } from '~/api/records/cart';
import { msg } from '~/core/msg';
import { type ApiResponse, isDecided, mayBeDone, succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { pause } from '~/core/util/pause';
import { choosePromotion } from './choosePromotion';
import { cartCounts } from './counts';
import { batchAdd } from './customerCart';
import { delPurchase, emptyGuestCart, guestChoices, guestLines } from './guestCart';

/** The server's code for a count beyond the stock or the limit for each buyer. */
const TOO_MANY = 'K050026';
const CUT = '部分商品超出限购或库存，已为您调整数量';

/** How many pieces the customer may still add of goods whose larger count was refused. */
async function allowed({ goodsInfoId, buyCount }: CartLine): Promise<ApiResponse<number>> {
  const [sku, cart] = await Promise.all([
    ask('GET /goods/new/sku/:skuId', { skuId: goodsInfoId }),
    ask('POST /site/purchases', { body: {} }),
  ]);
  const unknown = [sku, cart].find((answer) => !isDecided(answer));
  if (unknown) return { ...unknown, context: undefined };
  const { stock = 0, maxCount } = sku.context?.goodsInfo ?? {};
  const inCart = cart.context?.goodsInfos?.find((line) => line.goodsInfoId === goodsInfoId)?.buyCount ?? 0;
  return {
    code: sku.code,
    context: Math.min(buyCount, stock - inCart, (maxCount || Number.POSITIVE_INFINITY) - inCart),
  };
}

/** Adds a line to the cart. If its count is refused, adds as many pieces as are allowed. */
async function addWhatMayBe(line: CartLine): Promise<ApiResponse & { isCut?: boolean }> {
  const answer = await batchAdd({ goodsInfos: [line] });
  if (answer.code !== TOO_MANY) return answer;
  const { context: buyCount, ...limit } = await allowed(line);
  if (buyCount === undefined) return limit;
  if (buyCount < 1 || buyCount >= line.buyCount) return answer;
  return { ...(await batchAdd({ goodsInfos: [{ ...line, buyCount }] })), isCut: true };
}

/** How long the server may still be working on a request that it has not answered, in milliseconds. */
const AT_WORK = 60_000;

/** Whether the cart has received the lines although the answer was lost. */
async function haveArrived(lines: CartLine[], before: Readonly<Record<string, number>>): Promise<boolean> {
  const now = await cartCounts();
  return lines.every(({ goodsInfoId, buyCount }) => now?.[goodsInfoId] === (before[goodsInfoId] ?? 0) + buyCount);
}

/**
 * Moves the visitor's lines into the customer's cart, and tells which were cut or refused. Each line leaves the device
 * as soon as it is decided: if a later one fails, the next login must not add it again. False if lines are left.
 */
async function moveLines(lines: CartLine[]): Promise<boolean> {
  const forget = (decided: CartLine[]) => delPurchase(decided.map(({ goodsInfoId }) => goodsInfoId));
  const { token } = session;
  const before = await cartCounts();
  const all = await batchAdd({ goodsInfos: lines });
  // Once this login is over, the counts would be those of another cart.
  const haveCome = async () =>
    mayBeDone(all) && before && (await haveArrived(lines, before)) && session.token === token;
  if (succeeded(all) || (await haveCome())) return forget(lines);
  if (mayBeDone(all)) void pause(AT_WORK).then(async () => (await haveCome()) && forget(lines));
  if (!isDecided(all)) return false;
  // The server refuses all lines because of one, so each is tried alone.
  const notices: ApiResponse[] = [];
  let left = lines.length;
  for (const line of lines) {
    const answer = await addWhatMayBe(line);
    if (!isDecided(answer)) break;
    await forget([line]);
    left -= 1;
    if (!succeeded(answer)) notices.unshift(answer);
    else if (answer.isCut) notices.push({ ...answer, message: CUT });
  }
  if (notices[0]) tipFailure(notices[0]);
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
 * Runs after a login: moves the visitor's cart into the customer's, then calls `callBack`. Without a connection the
 * goods stay on the device until the next login.
 */
export async function mergePurchase(callBack?: (() => void) | null): Promise<void> {
  // If the device's storage can't be read, there is no cart to move.
  const moving = moveIntoCart().catch(() => undefined);
  msg.emit('app:atWork', moving);
  await moving;
  msg.emit('purchaseNum:refresh');
  msg.emit('purchase:refresh');
  callBack?.();
}
