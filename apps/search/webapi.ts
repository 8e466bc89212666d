import { Fetch } from '../../core/request/fetch';
import { kinds, type SearchKind } from './kinds';

export interface HotWord {
  popularSearchKeyword: string;
  /** A link record as JSON text, with single quotes. */
  relatedLandingPage?: string | null;
}

export interface AssociationalWord {
  associationalWord: string;
  /** Words that narrow it down. */
  longTailWord?: string[] | null;
}

export const searchWebapi = {
  /** Oldest first. */
  getHistory: (kind: SearchKind) => Fetch<string[]>(kinds[kind].history),
  addHistory: (kind: SearchKind, keyword: string) =>
    Fetch(kinds[kind].history, { method: 'POST', body: JSON.stringify({ keyword }) }),
  clearHistory: (kind: SearchKind) => Fetch(kinds[kind].history, { method: 'DELETE' }),
  getHotSearchList: () => Fetch<{ popularSearchTermsVO?: HotWord[] }>('/popular_search_terms/list', { method: 'POST' }),
  likeAssociationalWord: (associationalWord: string) =>
    Fetch<{ associationLongTailLikeWordList?: AssociationalWord[] }>(
      '/search_associational_word/like_associational_word',
      {
        method: 'POST',
        body: JSON.stringify({ associationalWord }),
      },
    ),
  /** The speech service's token. */
  getAliyunCode: () => Fetch<{ token?: string }>('/alibaba/api/getToken', { method: 'POST' }),
};
