import { ask } from '~/api/ask';
import type { GoodsEvaluateVO } from '~/api/records/evaluations';
import { msg, tip } from '~/core/msg';
import { oneAtATime } from '~/core/oneAtATime';
import { succeeded, tipFailure } from '~/core/request/answer';
import { isSameId } from '~/core/util/sameId';
import { isLoginOrNotOpen } from '../account/loggedIn';

/** The present records of reviews whose likes have changed since their list was loaded. */
export interface Likes {
  /** Liked by the buyer. */
  zanGoodsEvaluateList: readonly GoodsEvaluateVO[];
  /** No longer liked by the buyer. */
  cancelZanGoodsEvaluateList: readonly GoodsEvaluateVO[];
}

const isSame = (a: GoodsEvaluateVO, b: GoodsEvaluateVO) => isSameId(a.evaluateId, b.evaluateId);

/** A review of the list, with its present likes. */
export function withLikes(review: GoodsEvaluateVO, likes: Likes): GoodsEvaluateVO {
  const liked = likes.zanGoodsEvaluateList.find((one) => isSame(one, review));
  const unliked = likes.cancelZanGoodsEvaluateList.find((one) => isSame(one, review));
  if (liked) return { ...review, isPraise: 1, goodNum: liked.goodNum };
  return unliked ? { ...review, isPraise: 0, goodNum: unliked.goodNum } : review;
}

/**
 * Likes a review, or removes the like. Visitors have to log in first. Returns the new lists, based on those that `read`
 * returns after the answer; nothing if the likes stay as they are.
 */
export async function likeReview(review: GoodsEvaluateVO, read: () => Likes): Promise<Likes | undefined> {
  if (!isLoginOrNotOpen()) {
    msg.emit('loginModal:toggleVisible');
    return undefined;
  }
  // Each request toggles the like, so a double tap must send only one.
  return oneAtATime(`like@${review.evaluateId}`, () => turn(review, read));
}

async function turn(review: GoodsEvaluateVO, read: () => Likes): Promise<Likes | undefined> {
  const { evaluateId = '', goodNum = 0 } = review;
  const answer = await ask('POST /customergoodsevaluatepraise/add', { body: { goodsEvaluateId: evaluateId } });
  if (!succeeded(answer)) {
    tipFailure(answer);
    return undefined;
  }
  const isLiked = Boolean(answer.context.customerGoodsEvaluatePraiseVO);
  const { context } = await ask('POST /goodsEvaluate/getCustomerGoodsEvaluate', { body: { evaluateId } });
  const now = { ...review, goodNum: goodNum + (isLiked ? 1 : -1), ...context };
  tip(isLiked ? '点赞成功!' : '已取消点赞!');
  const likes = read();
  const [liked, unliked] = [likes.zanGoodsEvaluateList, likes.cancelZanGoodsEvaluateList].map((list) =>
    list.filter((one) => !isSame(one, now)),
  ) as [GoodsEvaluateVO[], GoodsEvaluateVO[]];
  return {
    zanGoodsEvaluateList: isLiked ? [...liked, now] : liked,
    cancelZanGoodsEvaluateList: isLiked ? unliked : [...unliked, now],
  };
}
