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

/** Votes on whether an article has helped. Returns true if the server has taken the vote. */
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
    // The server only refuses a vote that was given before. A vote that didn't reach it can be repeated.
    if (isRefused(answer)) tip(GIVEN);
    else tipFailure(answer);
    return undefined;
  });
  return Boolean(taken);
}
