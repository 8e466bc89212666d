import { ask } from '~/api/ask';
import type { GrouponBuyRequest } from '~/api/records/promotions';
import { succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { checkNavigate, isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { openCheckout } from '~/tykit/biz/checkout/carryOver';

/** Has the server prepare an order that opens or joins a group. `leave` closes the sheet before the checkout opens. */
export async function buyInGroup(request: GrouponBuyRequest, leave: () => unknown): Promise<void> {
  if (!isLoginOrNotOpen()) {
    leave();
    return checkNavigate(() => void buyInGroup(request, leave));
  }
  const check = await ask('POST /groupon/vaildateGrouponStatusForOpenOrJoin', { body: request });
  const answer = succeeded(check) ? await ask('POST /optimization/trade/groupon-buy', { body: request }) : check;
  if (!succeeded(answer)) return tipFailure(answer);
  session.y = '';
  leave();
  await openCheckout({ skuId: request.goodsInfoId });
}
