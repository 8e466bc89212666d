import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { isWebAddress } from '~/tykit/biz/pages/frame';

/** Opens the partner's page. Without an address the buyer stays and is told the reason. */
function open(routeName: 'MovieBuy' | 'MovieRecord', answer: ApiResponse<string | undefined>): void {
  // Check the address itself: the partner answers with codes of its own.
  if (isWebAddress(answer.context)) msg.emit('router: goToNext', { routeName, url: answer.context });
  else if (succeeded(answer)) tip('暂时无法打开，请稍后再试');
  else tipFailure(answer);
}

export const buyMovie = async (movieActivityId: Id): Promise<void> =>
  open('MovieBuy', await ask('POST /movieactivitycustomer/queryCustomerListH5', { body: { movieActivityId } }));

export const movieDetail = async (movieActivityId: Id): Promise<void> =>
  open(
    'MovieRecord',
    await ask('POST /movieactivitycustomer/queryCustomerConsumerListH5', { body: { movieActivityId } }),
  );
