import { ask } from '~/api/ask';
import type { LoginRecord, PersonDetail } from '~/api/records/account';
import { mayBeDone, succeeded, tipFailure } from '~/core/request/answer';
import { deepEqual } from '~/core/util/equal';

/** What was handed in last without an answer: the mall may have taken it. */
let unclear: PersonDetail | undefined;

/**
 * Hands in what somebody has told about himself, and gives the account; absent after a failure, of which he is told. Once the
 * mall has taken it, it refuses it a second time. If the first answer was lost, only a login shows that all is well:
 * `toLogin` leads there.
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
