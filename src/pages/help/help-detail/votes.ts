import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { tip } from '~/core/msg';
import { oneAtATime } from '~/core/oneAtATime';
import { isRefused, succeeded, tipFailure } from '~/core/request/answer';

const requests = {
  solve: 'GET /helpCenterArticle/clickSolve/:id',
  unSolve: 'GET /helpCenterArticle/clickUnresolved/:id',
} as const;
export type Vote = keyof typeof requests;

const GIVEN = '您已提交反馈';

/** Says whether an article has helped. True when the server has taken it. */
export async function vote(id: Id, how: Vote, isGiven: boolean): Promise<boolean> {
  if (isGiven) {
    tip(GIVEN);
    return false;
  }
  const taken = await oneAtATime(`help ${id} ${how}`, async () => {
    const answer = await ask(requests[how], { id });
    if (succeeded(answer)) {
      tip('感谢您的反馈');
      return true;
    }
    // What the server refuses it has already. A vote that did not reach it can be given again.
    if (isRefused(answer)) tip(GIVEN);
    else tipFailure(answer);
    return undefined;
  });
  return Boolean(taken);
}
