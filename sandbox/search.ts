import { departments, named } from './goods/catalogue';
import { type Area, type Asked, held, type Visit } from './mall';

const MOST_WORDS = 20;

/** Searched words, the oldest first, by customer, kind and store. */
const histories = held(() => new Map<string, string[]>());

/** Requests for one history of searches. Each customer has one for each kind of search, and one for each store. */
function history(path: string): Area['customers'] {
  const key = ({ me, params }: Pick<Asked, 'me' | 'params'>) => `${me.customerId} ${path} ${params.storeId ?? ''}`;
  return {
    [`GET ${path}`]: (question: Asked) => histories(question.mall).get(key(question)) ?? [],
    [`POST ${path}`]: (question: Asked<{ keyword?: string }>) => {
      const word = question.body.keyword?.trim();
      const words = histories(question.mall).get(key(question)) ?? [];
      if (word)
        histories(question.mall).set(key(question), [...words.filter((one) => one !== word), word].slice(-MOST_WORDS));
    },
    [`DELETE ${path}`]: (question: Asked) => void histories(question.mall).delete(key(question)),
  };
}

const hotWords = ['礼盒', '耳机', '绿茶', '跑步鞋', '坚果', '咖啡', '抽纸', '猕猴桃', '行李箱', '闹钟'];

const families = departments.flatMap(({ brands, aisles }) =>
  Object.values(aisles).flatMap((list) => list.map((family) => ({ family, brands }))),
);

/** Suggestions that contain the typed text, each with words to narrow the search. */
function associations({ body }: Visit<{ associationalWord?: string }>) {
  const typed = body.associationalWord?.trim();
  if (!typed) return { associationLongTailLikeWordList: [] };
  const fits = families.filter(
    ({ family }) => family.name.includes(typed) || Object.keys(family.kinds).some((kind) => kind.includes(typed)),
  );
  const words = fits.flatMap(({ family, brands }) => {
    const names = Object.keys(family.kinds).map((kind) => named(kind).name);
    return [family.name, ...names]
      .filter((word) => word.includes(typed))
      .map((associationalWord) => ({ associationalWord, longTailWord: brands.slice(0, 3).map(({ name }) => name) }));
  });
  return { associationLongTailLikeWordList: words.slice(0, 10) };
}

export const search: Area = {
  customers: {
    ...history('/goods/history'),
    ...history('/store/history'),
    ...history('/goods/distribute/history'),
    ...history('/goods/distribute-goods/history'),
    ...history('/goods/groupon/history'),
    ...history('/goods/store/history/:storeId'),
  },
  everybody: {
    'POST /popular_search_terms/list': () => ({
      popularSearchTermsVO: hotWords.map((popularSearchKeyword) => ({
        popularSearchKeyword,
        relatedLandingPage: null,
      })),
    }),
    'POST /preset_search_terms/list': () => ({ presetSearchTermsVO: [{ presetSearchKeyword: '绿茶礼盒' }] }),
    'POST /search_associational_word/like_associational_word': associations,
    'POST /alibaba/api/getToken': ({ mall }) => ({ token: `speech-${mall.now()}` }),
  },
};
