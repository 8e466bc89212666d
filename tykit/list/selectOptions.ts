import { ask } from '~/api/ask';
import { hooks } from '~/core/hooks';
import type { ApiResponse } from '~/core/request/answer';
import { session } from '~/core/session';

type Question = Record<string, unknown>;
type Answer = Promise<ApiResponse>;

export const fetchSelectOptions = (question: Question): Answer => ask('POST /goods/selectOptions', { body: question });
export const fetchUnLoginSelectOptions = (question: Question): Answer =>
  ask('POST /goods/unLogin/selectOptions', { body: question });

/** The filter options for the goods that a list's request finds. */
export function selectOptions(question: Question): Answer {
  return session.token
    ? (hooks.o2oFetchSelectOptionsRes(question) ?? fetchSelectOptions(question))
    : (hooks.o2oUnLoginFetchSelectOptionsRes(question) ?? fetchUnLoginSelectOptions(question));
}
