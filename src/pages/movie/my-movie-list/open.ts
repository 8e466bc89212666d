import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { isWebAddress } from '~/tykit/biz/pages/frame';

/** Opens the partner's page; without one the buyer stays, and hears why. */
function open(routeName: 'MovieBuy' | 'MovieRecord', answer: ApiResponse<string | undefined>): void {
  if (!succeeded(answer)) return tipFailure(answer);
  if (!isWebAddress(answer.context)) return tip('暂时无法打开，请稍后再试');
  msg.emit('router: goToNext', { routeName, url: answer.context });
}

export const buyMovie = async (movieActivityId: Id): Promise<void> =>
  open('MovieBuy', await ask('POST /movieactivitycustomer/queryCustomerListH5', { body: { movieActivityId } }));

export const movieDetail = async (movieActivityId: Id): Promise<void> =>
  open(
    'MovieRecord',
    await ask('POST /movieactivitycustomer/queryCustomerConsumerListH5', { body: { movieActivityId } }),
  );
