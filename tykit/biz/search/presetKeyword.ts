import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';

/** What the mall proposes in its search fields: an empty text where it has nothing, absent when it did not say. */
export async function fetchPresetKeyword(): Promise<string | undefined> {
  const answer = await ask('POST /preset_search_terms/list');
  return succeeded(answer) ? (answer.context.presetSearchTermsVO?.[0]?.presetSearchKeyword ?? '') : undefined;
}
