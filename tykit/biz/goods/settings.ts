import type { GoodsColumnShowResponse } from '../../../api/records/system';
import { succeeded } from '../../../core/request/answer';
import { Fetch } from '../../../core/request/fetch';
import { session } from '../../../core/session';
import { displayFieldOf, everyColumn } from './columns';

/** How long an answer holds, so that a list that opens after another one begins with its goods. */
const FRESH = 10 * 60_000;

/** A setting of the mall that its lists of goods follow; absent when it could not be had. */
export async function settingOf<T>(path: string): Promise<T | undefined> {
  const kept = session.goodsSettings[path];
  if (kept && Date.now() - kept.time < FRESH) return kept.value as T;
  const answer = await Fetch<T>(path).catch(() => undefined);
  if (!answer || !succeeded(answer)) return undefined;
  session.goodsSettings = { ...session.goodsSettings, [path]: { time: Date.now(), value: answer.context } };
  return answer.context;
}

/** What lists tell of goods. A mall that can't say it tells everything: goods without a price are of no use. */
export async function loadDisplayField(): Promise<readonly number[]> {
  const config = await settingOf<GoodsColumnShowResponse>('/mobile/config/audit/goods-column-show');
  return config ? displayFieldOf(config.goodsColumnShowVOList) : everyColumn;
}
