import type { BargainGoodsVO, BargainVO } from '~/api/records/games';
import { isRunning } from '../choose/spu/phases';

/** The states of a bargain, with the text of its button. */
export const BARGAIN_STATUS = {
  start: '发起砍价',
  continue: '继续砍价',
  success: '砍价成功, 去下单',
  finish: '已完成',
  lack: '库存不足',
  over: '活动结束',
} as const;
export type BargainStatus = keyof typeof BARGAIN_STATUS;

const isStopped = ({ goodsStatus, beginTime, endTime, stoped }: BargainGoodsVO, now: number): boolean =>
  goodsStatus === 0 || Boolean(stoped) || !isRunning(now, beginTime, endTime);
const isSoldOut = ({ leaveStock = 1 }: BargainGoodsVO): boolean => leaveStock < 1;

/** The state of a buyer's own bargain. */
export function statusOf(bargain: BargainVO, now: number, offer = bargain.bargainGoodsVO): BargainStatus {
  if (bargain.orderId) return 'finish';
  if (!offer || isSoldOut(offer) || isStopped(offer, now)) return 'over';
  const { joinNum, targetJoinNum, bargainStatus, beginTime, endTime } = bargain;
  if (targetJoinNum === undefined ? bargainStatus === 1 : joinNum === targetJoinNum) return 'success';
  return !endTime || isRunning(now, beginTime, endTime) ? 'continue' : 'over';
}

/** The state of an offer for the present user: that of his own bargain, if he has one. */
export function statusOfOffer(offer: BargainGoodsVO, now: number): BargainStatus {
  if (offer.bargainVO) return statusOf(offer.bargainVO, now, offer);
  if (isStopped(offer, now)) return 'over';
  return isSoldOut(offer) ? 'lack' : 'start';
}
