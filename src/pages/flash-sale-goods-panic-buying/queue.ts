import { ask } from '~/api/ask';
import type { FlashSaleRush } from '~/api/records/promotions';
import { msg } from '~/core/msg';
import { type ApiResponse, isDecided, succeeded, tipFailure } from '~/core/request/answer';
import { pause } from '~/core/util/pause';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { type FlashSaleInfo, openFlashSaleCheckout } from '~/tykit/biz/checkout/carryOver';

const PERIOD = 5_000;
/** Milliseconds to read the refusal before the screen changes. */
const READING = 1_000;

/** Without an answer, or after an answer that asks for a login, the buyer keeps waiting. */
const isUndecided = (answer: ApiResponse): boolean => !isDecided(answer) || Boolean(answer.isTold);

/** The goods that the buyer has won, or the refusal. Both are absent while he has to wait. */
async function askTurn(body: FlashSaleRush): Promise<{ won?: FlashSaleInfo; refusal?: ApiResponse }> {
  if (!isLoginOrNotOpen()) return {};
  const turn = await ask('POST /flashsale/getFlashSaleGoodsQualifications', { body });
  if (isUndecided(turn)) return {};
  if (!succeeded(turn)) return { refusal: turn };
  if (!turn.context?.flashSaleGoodsId) return {};
  const { flashSaleGoodsId, flashSaleGoodsNum: flashSaleNum } = body;
  const info = await ask('POST /flashsale/getFlashSaleInfo', { body: { flashSaleGoodsId } });
  if (isUndecided(info)) return {};
  const goodsInfoId = info.context?.goodsInfo?.goodsInfoId;
  return goodsInfoId ? { won: { flashSaleGoodsId, goodsInfoId, flashSaleNum } } : { refusal: info };
}

/** Asks regularly until the buyer has his turn, is refused or leaves. `tell` reports whether he is in the queue. */
export async function waitInLine(
  rush: FlashSaleRush,
  isHere: () => boolean,
  tell: (isInLine: boolean) => void,
): Promise<void> {
  while (isHere()) {
    tell(isLoginOrNotOpen());
    await pause(PERIOD);
    const { won, refusal } = isHere() ? await askTurn(rush) : {};
    if (!isHere()) return;
    // The next screen replaces this one: on the way back there is nothing left to wait for.
    if (won) return openFlashSaleCheckout(won);
    if (!refusal) continue;
    tipFailure(refusal);
    await pause(READING);
    return msg.emit('router: replace', { routeName: 'FlashSale' });
  }
}
