import { ask } from '~/api/ask';
import type { FlashSaleRush } from '~/api/records/promotions';
import { msg } from '~/core/msg';
import { type ApiResponse, isDecided, succeeded, tipFailure } from '~/core/request/answer';
import { pause } from '~/core/util/pause';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { type FlashSaleInfo, openFlashSaleCheckout } from '~/tykit/biz/checkout/carryOver';

const PERIOD = 5_000;
/** So long the buyer can read why he gets nothing. */
const READING = 1_000;

/** No answer decides anything, and neither does one that has the buyer log in again. */
const isUndecided = (answer: ApiResponse): boolean => !isDecided(answer) || Boolean(answer.isTold);

/** What the buyer may buy now, or why he gets nothing; neither as long as he is in line. */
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

/** Asks again and again whether it is the buyer's turn, until that is decided or he leaves. `tell` hears whether he is in line. */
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
    // What follows takes this screen's place: on the way back nobody would wait for anything.
    if (won) return openFlashSaleCheckout(won);
    if (!refusal) continue;
    tipFailure(refusal);
    await pause(READING);
    return msg.emit('router: replace', { routeName: 'FlashSale' });
  }
}
