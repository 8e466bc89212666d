import { ask } from '~/api/ask';
import type { AnswerTo, Endpoint } from '~/api/records';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { inTime } from '~/core/util/inTime';
import { displayFieldOf, everyColumn } from './columns';

/** How many milliseconds an answer is kept, so that the next list can start with its goods. */
const FRESH = 10 * 60_000;

/** Requests a setting of the mall for its lists of goods, like `ask`, but reuses a recent answer. */
export async function askSetting<E extends Endpoint>(
  ...question: Parameters<typeof ask<E>>
): Promise<ApiResponse<AnswerTo<E>>> {
  const key = JSON.stringify(question);
  const entry = session.goodsSettings[key];
  if (entry && Date.now() - entry.time < FRESH) return entry.value as ApiResponse<AnswerTo<E>>;
  const answer = await ask(...question);
  if (succeeded(answer)) {
    session.goodsSettings = { ...session.goodsSettings, [key]: { time: Date.now(), value: answer } };
  }
  return answer;
}

/** `askSetting` for settings that a list can do without; absent when the request fails. */
export async function settingOf<E extends Endpoint>(...question: Parameters<typeof ask<E>>) {
  const answer = await askSetting<E>(...question);
  return succeeded(answer) ? (answer.context as AnswerTo<E>) : undefined;
}

/**
 * The details that lists show of goods. If the mall's setting takes too long, everything is shown, as goods without a
 * price are of no use. The late answer is kept for the next list.
 */
export async function loadDisplayField(): Promise<readonly number[]> {
  const answer = await inTime(settingOf('GET /mobile/config/audit/goods-column-show'));
  const columns = answer?.goodsColumnShowVOList;
  return columns ? displayFieldOf(columns) : everyColumn;
}
