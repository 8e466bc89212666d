import { type ApiResponse, succeeded } from '../../../core/request/answer';
import type { DetailState } from '../state';

/** What a question brings into the page's state. What can't be had leaves the state as it is. */
export type Part = Promise<Partial<DetailState> | undefined>;

export async function partOf<Context>(
  question: Promise<ApiResponse<Context>>,
  take: (context: Context) => Partial<DetailState>,
): Part {
  const answer = await question;
  return succeeded(answer) ? take(answer.context as Context) : undefined;
}
