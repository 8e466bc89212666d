import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { DetailQuestion } from '~/core/events/kit';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { onceFunc } from '~/tykit/guards';
import { isLoginOrNotOpen } from '../account/loggedIn';

async function rush(flashSaleGoodsId: Id, flashSaleGoodsNum: number, reload: DetailQuestion): Promise<void> {
  if (!isLoginOrNotOpen()) return;
  const answer = await ask('POST /flashsale/rushToBuyFlashSaleGoods', {
    body: { flashSaleGoodsId, flashSaleGoodsNum },
  });
  if (succeeded(answer)) {
    msg.emit('router: goToNext', { routeName: 'FlashSaleGoodsPanicBuying', flashSaleGoodsId, flashSaleGoodsNum });
    session.y = '';
  } else refused(answer, reload);
}

function refused(answer: ApiResponse, reload: DetailQuestion): void {
  if (answer.code === 'K080175') msg.emit('goodsDetails:backReload', reload);
  else if (answer.code === 'K080178') tip('抢购业务繁忙，稍后再试');
  else tipFailure(answer);
}

/** Joins the queue for a flash sale, once for repeated taps. The chooser has closed: the screen shows the progress. */
export const rushToBuyingFlashSaleGoodsInfo = onceFunc((...wanted: Parameters<typeof rush>) => {
  const task = rush(...wanted);
  msg.emit('app:atWork', task);
  return task;
}, 1_000);
