import { ask } from '~/api/ask';
import type { LoginRecord, PersonDetail } from '~/api/records/account';
import { mayBeDone, succeeded, tipFailure } from '~/core/request/answer';
import { deepEqual } from '~/core/util/equal';

/** The last submitted details that got no answer: the server may have accepted them. */
let unclear: PersonDetail | undefined;

/**
 * Submits a person's details, and returns the account. If that fails, tells the user and returns nothing. The server
 * refuses details that it has accepted before. So if the first answer was lost, a second attempt fails too, and only a
 * login shows that all is well: `toLogin` leads there.
 */
export async function completePerson(detail: PersonDetail, toLogin: () => void): Promise<LoginRecord | undefined> {
  const answer = await ask('POST /perfect', { body: detail });
  if (succeeded(answer)) return answer.context;
  tipFailure(answer);
  if (mayBeDone(answer)) unclear = detail;
  else if (unclear && deepEqual(unclear, detail)) {
    unclear = undefined;
    toLogin();
  }
  return undefined;
}
