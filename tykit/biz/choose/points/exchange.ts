import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { noop } from '~/core/noop';
import { succeeded, tipFailure } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { tellFailure } from '~/tykit/buttons/useClickGuard';
import type { CountedPointsGoods } from './model';

/** Starts an exchange, which the buyer confirms on the next screen. `leave` closes the sheet before that opens. */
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
  const answer = await ask('POST /pointsTrade/exchange', { body: params });
  if (!succeeded(answer)) return tipFailure(answer);
  await storage.remove(cache.ORDER_CONFIRM);
  leave();
  msg.emit('router: goToNext', { routeName: 'PointsOrderConfirm', params });
}
