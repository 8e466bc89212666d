import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { BargainGoodsVO } from '~/api/records/games';
import { serverNow } from '~/api/serverClock';
import { known, submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { oneAtATime } from '~/core/oneAtATime';
import { succeeded, tipFailure } from '~/core/request/answer';
import { pause } from '~/core/util/pause';
import { isSameId } from '~/core/util/sameId';
import { checkNavigate } from '../account/loggedIn';
import { openCheckout } from '../checkout/carryOver';
import { statusOfOffer } from './status';

/** Opens the page through which friends help to cut the price. */
export const openProgress = (id: Id): void => msg.emit('router: push', { routeName: 'BargainShare', id });

/** Starts a bargain and opens its page. `refused` is called if the server doesn't allow it. */
export const startBargain = (bargainGoodsId: Id, refused: () => unknown): Promise<void> =>
  submitOnce({
    what: ['bargain', bargainGoodsId],
    send: () => ask('POST /bargain/originate', { body: { bargainGoodsId } }),
    lookUp: () => ask('POST /bargain/page', { body: { pageNum: 0, pageSize: 15 } }),
    find: ({ content }, isNew) =>
      known(content).find((one) => isSameId(one.bargainGoodsId, bargainGoodsId) && isNew(one.beginTime)),
    place: '我的砍价',
    route: { routeName: 'MyBargain' },
    done: ({ bargainId = '' }) => openProgress(bargainId),
    refused(answer) {
      tipFailure(answer);
      refused();
    },
  });

const IS_CLOSED = 'K050130';
const HAS_NO_ADDRESS = 'K050131';
/** Time (ms) for reading a tip before the app moves on. */
const READING = 1_500;

async function toAddresses(message = ''): Promise<void> {
  tip(message);
  await pause(READING);
  msg.emit('router: goToNext', { routeName: 'UserReceiveAddress' });
}

/** Opens the checkout for the goods of a successful bargain. Without a delivery address, `withoutAddress` is called. */
export async function buyBargain(
  bargainId: Id,
  withoutAddress: (message?: string) => unknown = toAddresses,
): Promise<void> {
  await oneAtATime(`bargain ${bargainId}`, async () => {
    const answer = await ask('POST /optimization/trade/bargain-buy', { body: { bargainId } });
    if (succeeded(answer)) {
      await openCheckout();
      return true;
    }
    if (answer.code === IS_CLOSED) tip('店铺已过期');
    else if (answer.code === HAS_NO_ADDRESS) await withoutAddress(answer.message);
    else tipFailure(answer);
    return undefined;
  });
}

/** The action of an offer's button: starts a bargain, or continues the buyer's own. */
export async function pressOffer(offer: BargainGoodsVO, refused: () => unknown): Promise<void> {
  const { bargainGoodsId, bargainVO } = offer;
  if (!bargainVO) await checkNavigate(() => startBargain(bargainGoodsId, refused));
  else if (statusOfOffer(offer, serverNow()) === 'success') await buyBargain(bargainVO.bargainId);
  else openProgress(bargainVO.bargainId);
}
