import type { GoodsAndStoreResponse, GoodsEvaluateAddRequest } from '~/api/records/evaluations';
import type { RouteParams } from '~/core/routes';

/** 0: review the goods, and the store if it isn't rated yet; 1: rate the store only; 2: show a written review. */
export type Kind = RouteParams['EvaluateSubmit']['queryType'];
export const STORE_ALONE = 1;
export const WRITTEN = 2;

/** The form's content. */
export type Draft = Required<GoodsEvaluateAddRequest>;
export const blank: Draft = {
  goodsEvaluateAddRequest: { evaluateScore: null },
  goodsEvaluateImageAddRequest: [],
  storeEvaluateAddRequestList: { goodsScore: null, serverScore: null, logisticsScore: null },
};

/** The store's ratings, with the message for a missing one. */
export const marks = [
  ['goodsScore', '商品质量', '商品质量不可为空！'],
  ['serverScore', '店家服务态度', '店家服务态度不可为空！'],
  ['logisticsScore', '物流发货速度', '物流发货速度不可为空！'],
] as const;

/** The server leaves `storeTobe` out if there is no store to rate. */
export const awaitsMarks = ({ storeTobe }: GoodsAndStoreResponse): boolean =>
  storeTobe !== undefined && Number(storeTobe) === 0;

/** The message about the first missing field. With a review the store's rating is optional, but must be complete. */
export function missing(kind: Kind, base: GoodsAndStoreResponse, draft: Draft): string | undefined {
  const { goodsEvaluateAddRequest: goods, storeEvaluateAddRequestList: store } = draft;
  const unmarked = marks.find(([score]) => !store[score])?.[2];
  if (kind === STORE_ALONE) return unmarked;
  if (!goods.evaluateScore) return '商品评分不可为空！';
  if (!goods.evaluateContent?.trim()) return '评价晒图文本不可为空！';
  return awaitsMarks(base) && marks.some(([score]) => store[score]) ? unmarked : undefined;
}
