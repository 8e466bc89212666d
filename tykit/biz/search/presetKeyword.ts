import { succeeded } from '../../../core/request/answer';
import { Fetch } from '../../../core/request/fetch';

interface PresetTerms {
  presetSearchTermsVO?: { presetSearchKeyword?: string }[] | null;
}

/** What the mall proposes in its search fields: an empty text where it has nothing, absent when it did not say. */
export async function fetchPresetKeyword(): Promise<string | undefined> {
  const answer = await Fetch<PresetTerms>('/preset_search_terms/list', { method: 'POST' }).catch(() => undefined);
  return answer && succeeded(answer)
    ? (answer.context?.presetSearchTermsVO?.[0]?.presetSearchKeyword ?? '')
    : undefined;
}
