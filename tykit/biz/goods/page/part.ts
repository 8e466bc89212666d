import { type ApiResponse, succeeded } from '~/core/request/answer';
import type { GoodsPageState } from './state';

/** What a question brings into a page's state. What can't be had leaves the state as it is. */
export type Part<State = GoodsPageState> = Promise<Partial<State> | undefined>;

export async function partOf<Context, Values>(
  question: Promise<ApiResponse<Context>>,
  take: (context: Context) => Values,
): Promise<Values | undefined> {
  const answer = await question;
  return succeeded(answer) ? take(answer.context as Context) : undefined;
}
