/*
 * Changes the state of the page with all reviews: which goods it shows, which reviews are
 * unfolded, which pictures are open and what was liked.
 */
import type { GoodsEvaluateVO } from '~/api/records/evaluations';
import { readEnterpriseNames } from '~/tykit/biz/goods/enterpriseNames';
import { likeReview } from '~/tykit/biz/goods/likes';
import { goodsDetailEvaluationListMain as page } from './constant';

export const { clean } = page;

export async function init(goodsId: string): Promise<void> {
  await page.init({ isReady: true, goodsId });
  const names = await readEnterpriseNames();
  // The names arrive later, when the page may have been cleaned or moved to other goods; they are
  // then dropped.
  if (names && page.read().goodsId === goodsId) page.set(names);
}

export function changeText(evaluateId = ''): void {
  const { visibleMap } = page.read();
  page.set({ visibleMap: { ...visibleMap, [evaluateId]: !visibleMap[evaluateId] } });
}

export function showBigImg({ evaluateImageList = [] }: GoodsEvaluateVO, at: number): void {
  page.set({ bigImgList: evaluateImageList, bigImgIndex: at, visible: true });
}
export const closeBigImg = (): void => page.set({ visible: false });

export async function giveLike(review: GoodsEvaluateVO): Promise<void> {
  // Passes the read function and not a snapshot, so the current likes can be read at any time.
  const likes = await likeReview(review, page.read);
  if (likes) page.set(likes);
}
