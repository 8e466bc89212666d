import { msg, tip } from '../../../../core/msg';
import { succeeded } from '../../../../core/request/answer';
import { Fetch } from '../../../../core/request/fetch';
import { noop } from '../../../../core/state/store';
import { cache } from '../../../../core/storage/keys';
import { storage } from '../../../../core/storage/storage';
import { tellFailure } from '../../../buttons/useClickGuard';
import { isLoginOrNotOpen } from '../../account/loggedIn';
import type { CountedPointsGoods } from './model';

interface PointsExchange {
  pointsGoodsId: string;
  num: number;
}

const askForExchange = (body: PointsExchange) =>
  Fetch('/pointsTrade/exchange', { method: 'POST', body: JSON.stringify(body) });

/** Begins an exchange, which the buyer confirms on the next screen. `leave` hides what is in the way of it. */
export async function exchange(pointsGoods: CountedPointsGoods | undefined, leave: () => unknown): Promise<void> {
  if (!pointsGoods?.num) return tip('请先选择采购商品！');
  if (!isLoginOrNotOpen()) {
    leave();
    return msg.emit('loginModal:toggleVisible', {
      callBack: () => void exchange(pointsGoods, noop).catch(tellFailure),
    });
  }
  const { pointsGoodsId, num } = pointsGoods;
  const params = { pointsGoodsId, num };
  const answer = await askForExchange(params);
  if (!succeeded(answer)) {
    // The login that has just ended is asked for anew behind the chooser.
    if (!isLoginOrNotOpen()) leave();
    return tip(answer.message);
  }
  await storage.remove(cache.ORDER_CONFIRM);
  leave();
  msg.emit('router: goToNext', { routeName: 'PointsOrderConfirm', params });
}
