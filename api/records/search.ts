import { extra, list, record, value } from './request';
import type { SeenGoods } from './unconfirmed';

/** A word that many customers search for. */
export interface HotWord {
  popularSearchKeyword: string;
  /** A link record as JSON text, with single quotes. */
  relatedLandingPage?: string;
}

export interface AssociationalWord {
  associationalWord: string;
  /** More specific words. */
  longTailWord?: string[];
}

export interface Keyword {
  keyword: string;
}

/** Each history belongs to the customer, and begins with the oldest word. */
export const searchRequests = {
  /** Takes a JPEG picture in Base64. The server misspells the path. */
  'POST /aliimage/seachimage': record<SeenGoods, { image: string }>('reads'),
  'GET /goods/history': list<string>(),
  'POST /goods/history': value<unknown, Keyword>(),
  'DELETE /goods/history': value(),
  'GET /store/history': list<string>(),
  'POST /store/history': value<unknown, Keyword>(),
  'DELETE /store/history': value(),
  'GET /goods/distribute/history': list<string>(),
  'POST /goods/distribute/history': value<unknown, Keyword>(),
  'DELETE /goods/distribute/history': value(),
  'GET /goods/distribute-goods/history': list<string>(),
  'POST /goods/distribute-goods/history': value<unknown, Keyword>(),
  'DELETE /goods/distribute-goods/history': value(),
  'GET /goods/groupon/history': list<string>(),
  'POST /goods/groupon/history': value<unknown, Keyword>(),
  'DELETE /goods/groupon/history': value(),
  'GET /goods/store/history/:storeId': list<string>(),
  'POST /goods/store/history/:storeId': value<unknown, Keyword>(),
  'DELETE /goods/store/history/:storeId': value(),
  'POST /popular_search_terms/list': extra(record<{ popularSearchTermsVO?: HotWord[] }>('reads')),
  'POST /preset_search_terms/list': extra(
    record<{ presetSearchTermsVO?: { presetSearchKeyword?: string }[] }>('reads'),
  ),
  'POST /search_associational_word/like_associational_word': extra(
    record<{ associationLongTailLikeWordList?: AssociationalWord[] }, { associationalWord: string }>('reads'),
  ),
};
