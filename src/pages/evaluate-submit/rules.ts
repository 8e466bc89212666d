import type { GoodsAndStoreResponse, GoodsEvaluateAddRequest } from '~/api/records/evaluations';
import type { RouteParams } from '~/core/routes';

/** 0: the goods, with the store while it waits for its marks; 1: the store alone; 2: a written review. */
export type Kind = RouteParams['EvaluateSubmit']['queryType'];
export const STORE_ALONE = 1;
export const WRITTEN = 2;

/** What is being written. */
export type Draft = Required<GoodsEvaluateAddRequest>;
export const blank: Draft = {
  goodsEvaluateAddRequest: { evaluateScore: null },
  goodsEvaluateImageAddRequest: [],
  storeEvaluateAddRequestList: { goodsScore: null, serverScore: null, logisticsScore: null },
};

/** The store's marks, with what is said when one is missing. */
export const marks = [
  ['goodsScore', '商品质量', '商品质量不可为空！'],
  ['serverScore', '店家服务态度', '店家服务态度不可为空！'],
  ['logisticsScore', '物流发货速度', '物流发货速度不可为空！'],
] as const;

/** The server says nothing where there is no store to rate. */
export const awaitsMarks = ({ storeTobe }: GoodsAndStoreResponse): boolean =>
  storeTobe !== undefined && Number(storeTobe) === 0;

/** What the buyer has still to fill in. Who rates a store along with the goods rates it wholly. */
export function missing(kind: Kind, base: GoodsAndStoreResponse, draft: Draft): string | undefined {
  const { goodsEvaluateAddRequest: goods, storeEvaluateAddRequestList: store } = draft;
  const unmarked = marks.find(([score]) => !store[score])?.[2];
  if (kind === STORE_ALONE) return unmarked;
  if (!goods.evaluateScore) return '商品评分不可为空！';
  if (!goods.evaluateContent?.trim()) return '评价晒图文本不可为空！';
  return awaitsMarks(base) && marks.some(([score]) => store[score]) ? unmarked : undefined;
}
