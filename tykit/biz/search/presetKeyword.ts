import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';

/** The word that the mall suggests in its search fields. Empty if there is none, undefined if the request failed. */
export async function fetchPresetKeyword(): Promise<string | undefined> {
  const answer = await ask('POST /preset_search_terms/list');
  return succeeded(answer) ? (answer.context.presetSearchTermsVO?.[0]?.presetSearchKeyword ?? '') : undefined;
}
