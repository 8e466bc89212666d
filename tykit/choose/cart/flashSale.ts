import type { Id } from '../../../api/records/common';
import { msg, tip } from '../../../core/msg';
import { type ApiResponse, succeeded } from '../../../core/request/answer';
import { session } from '../../../core/session';
import { onceFunc } from '../../guards';
import { isLoginOrNotOpen } from '../../login';
import { rushToBuyFlashSaleGoods } from './webapi';

/** What the goods detail is opened with. */
export interface DetailQuestion {
  skuId?: string;
  pointsGoodsId?: string | null;
  initFirst?: boolean;
}

declare module '../../../core/events' {
  interface Events {
    /** The goods on show have changed at the server: their detail loads again. */
    'goodsDetails:backReload': DetailQuestion;
  }
}

async function rush(flashSaleGoodsId: Id, flashSaleGoodsNum: number, reload: DetailQuestion): Promise<void> {
  if (!isLoginOrNotOpen()) return;
  // A request that did not arrive has told the buyer itself.
  const answer = await rushToBuyFlashSaleGoods(flashSaleGoodsId, flashSaleGoodsNum).catch(() => undefined);
  if (!answer) return;
  if (succeeded(answer)) {
    msg.emit('router: goToNext', { routeName: 'FlashSaleGoodsPanicBuying', flashSaleGoodsId });
    // The order's form opens at its top.
    Object.assign(session, { y: '' });
  } else refused(answer, reload);
}

function refused({ code, message }: ApiResponse, reload: DetailQuestion): void {
  if (code === 'K080175') msg.emit('goodsDetails:backReload', reload);
  else tip(code === 'K080178' ? '抢购业务繁忙，稍后再试' : message);
}

/** Gets in line for goods of a flash sale. Impatient taps count once. */
export const rushToBuyingFlashSaleGoodsInfo = onceFunc(rush, 1_000);
