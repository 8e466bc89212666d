import { ask } from '~/api/ask';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { activityState } from '~/tykit/biz/prizes/state';

const RUNNING = 3;

/** Opens the first running lucky draw. Without one, the draw's screen says so. */
export async function openDraw(): Promise<void> {
  const answer = await ask('POST /drawactivity/list');
  if (!succeeded(answer)) return tipFailure(answer);
  const running = answer.context.drawActivityVOList?.find((draw) => activityState(draw, serverNow()) === RUNNING);
  msg.emit('router: goToNext', { routeName: 'PrizeDraw', id: running?.id ?? '' });
}
