import type { Id } from '../../../../api/records/common';
import type { DetailQuestion } from '../../../../core/events/kit';
import { msg, tip } from '../../../../core/msg';
import { type ApiResponse, succeeded } from '../../../../core/request/answer';
import { session } from '../../../../core/session';
import { onceFunc } from '../../../guards';
import { isLoginOrNotOpen } from '../../account/loggedIn';
import { rushToBuyFlashSaleGoods } from './webapi';

async function rush(flashSaleGoodsId: Id, flashSaleGoodsNum: number, reload: DetailQuestion): Promise<void> {
  if (!isLoginOrNotOpen()) return;
  const answer = await rushToBuyFlashSaleGoods(flashSaleGoodsId, flashSaleGoodsNum).catch(
    (failure: ApiResponse) => failure,
  );
  if (succeeded(answer)) {
    msg.emit('router: goToNext', { routeName: 'FlashSaleGoodsPanicBuying', flashSaleGoodsId });
    session.y = '';
  } else refused(answer, reload);
}

function refused({ code, message }: ApiResponse, reload: DetailQuestion): void {
  if (code === 'K080175') msg.emit('goodsDetails:backReload', reload);
  else tip(code === 'K080178' ? '抢购业务繁忙，稍后再试' : message);
}

/** Gets in line for goods of a flash sale. Impatient taps count once. */
export const rushToBuyingFlashSaleGoodsInfo = onceFunc(rush, 1_000);
