import { ask } from '~/api/ask';
import type { AnswerTo, Endpoint } from '~/api/records';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { inTime } from '~/core/util/inTime';
import { displayFieldOf, everyColumn } from './columns';

/** How long an answer holds, so that a list that opens after another one begins with its goods. */
const FRESH = 10 * 60_000;

/** Asks for a setting of the mall that its lists of goods follow, as `ask` does, unless it has just been told. */
export async function askSetting<E extends Endpoint>(
  ...question: Parameters<typeof ask<E>>
): Promise<ApiResponse<AnswerTo<E>>> {
  const key = JSON.stringify(question);
  const kept = session.goodsSettings[key];
  if (kept && Date.now() - kept.time < FRESH) return kept.value as ApiResponse<AnswerTo<E>>;
  const answer = await ask(...question);
  if (succeeded(answer)) {
    session.goodsSettings = { ...session.goodsSettings, [key]: { time: Date.now(), value: answer } };
  }
  return answer;
}

/** The same where the list can do without; absent when it could not be had. */
export async function settingOf<E extends Endpoint>(...question: Parameters<typeof ask<E>>) {
  const answer = await askSetting<E>(...question);
  return succeeded(answer) ? (answer.context as AnswerTo<E>) : undefined;
}

/**
 * What lists tell of goods. A mall that can't say it soon tells everything: goods without a price are of no use. What comes
 * later is there for the next list.
 */
export async function loadDisplayField(): Promise<readonly number[]> {
  const answer = await inTime(settingOf('GET /mobile/config/audit/goods-column-show'));
  const columns = answer?.goodsColumnShowVOList;
  return columns ? displayFieldOf(columns) : everyColumn;
}
