import { ThirdPlatformType } from '~/api/records/goods';
import type { KnownSnapshot, RefundCause, ReturnApplyLine, ReturnOrderVO, ReturnType } from '~/api/records/returns';
import type { TradeItemVO, TradeVO } from '~/api/records/trade';
import { add, sub } from '~/core/util/decimal';
import { extrasFor } from '../rules/extras';
import { applyLine } from '../rules/lines';
import { counting, refundFor } from '../rules/refund';

/** The content of an application, whether it comes from the first step or from an order. */
export interface Application {
  tid: string;
  /** Absent if the buyer has had no choice. */
  returnType?: ReturnType;
  lines: readonly ReturnApplyLine[];
  gifts: readonly TradeItemVO[];
  preferential: readonly TradeItemVO[];
  returnPreferentialIds: readonly string[];
  totalPrice: number;
  points: number;
  giftCardPrice: number;
  isJd: boolean;
  isPeriodic: boolean;
  /** The goods can only be sent back by a carrier. */
  isCarrierOnly: boolean;
}

export const fromSnapshot = (snapshot: Partial<KnownSnapshot>): Application => ({
  tid: snapshot.tid ?? '',
  returnType: snapshot.returnType,
  lines: snapshot.returnItems ?? [],
  gifts: snapshot.returnGifts ?? [],
  preferential: snapshot.returnPreferential ?? [],
  returnPreferentialIds: snapshot.returnPreferentialIds ?? [],
  totalPrice: Number(snapshot.returnPrice?.totalPrice ?? 0),
  points: Number(snapshot.returnPoints?.applyPoints ?? 0),
  giftCardPrice: Number(snapshot.returnPrice?.giftCardPrice ?? 0),
  isJd: (snapshot.returnItems ?? []).some(({ thirdPlatformType }) => thirdPlatformType === ThirdPlatformType.JD),
  isPeriodic: Boolean(snapshot.returnTag?.buyCycleFlag),
  isCarrierOnly: snapshot.sellPlatformType === 0,
});

/** An application for everything that can still be refunded of an order. */
export function fromOrder(order: Partial<TradeVO>, returns: readonly ReturnOrderVO[]): Application {
  const isLeft = ({ canReturnNum = 0 }: TradeItemVO) => canReturnNum > 0;
  const chosen = (order.tradeItems ?? []).filter(isLeft).map((line) => ({ ...applyLine(line), skuChecked: true }));
  const { price, points } = refundFor(chosen, returns);
  const extras = extrasFor(order, chosen);
  const preferential = extras.preferential.filter(({ num }) => num > 0);
  const giftCards = counting(returns).reduce(
    (left, { returnPrice }) => sub(left, returnPrice?.giftCardPrice),
    Number(order.tradePrice?.giftCardPrice ?? 0),
  );
  return {
    ...fromSnapshot({ tid: order.id, returnItems: chosen, returnTag: order.returnTag }),
    giftCardPrice: giftCards,
    gifts: extras.gifts.filter(({ num }) => num > 0),
    preferential,
    returnPreferentialIds: preferential.map(({ skuId }) => skuId),
    totalPrice: preferential.reduce((all, { splitPrice }) => add(all, splitPrice), price),
    points: preferential.reduce((all, extra) => all + (extra.points ?? 0), points),
  };
}

/** Whether the mall splits the application into several returns, one for each supplier. */
export const isSplit = ({ lines, gifts, preferential }: Application): boolean =>
  new Set([...lines, ...gifts, ...preferential].map(({ providerId }) => providerId || '')).size > 1;

/** JD accepts only these reasons. */
export const jdReasons: readonly RefundCause[] = [
  '不想要了',
  '商品质量问题',
  '收到商品破损',
  '商品错发或漏发',
  '与商品描述不符',
  '发票问题',
  '未按约定时间送达',
  '价格有变动',
  '其他',
].map((cause, sort) => ({ id: sort === 8 ? cause : `00${sort + 1}`, cause, sort }));

const AT_THE_DOOR = '2';
const BY_CARRIER = '1';
const jdWays: Record<number, Record<string, string>> = {
  40: { [BY_CARRIER]: '快递' },
  4: { [AT_THE_DOOR]: '上门取件' },
};

/** The ways to send the goods back, and the id of the preselected one. */
export function waysFor({ lines, isJd, isCarrierOnly }: Application, mallWays: readonly Record<string, string>[]) {
  const codes = (lines[0]?.pickupWareType ?? []).map(Number);
  const offered = isCarrierOnly ? [{ 0: '快递' }] : isJd ? codes.map((code) => jdWays[code] ?? {}) : mallWays;
  const ways = offered.flatMap((way) => Object.entries(way).slice(0, 1)).map(([id, name]) => ({ id, name }));
  const usual = isCarrierOnly ? '0' : isJd && codes.includes(4) ? AT_THE_DOOR : BY_CARRIER;
  // Without any ways keep the default: otherwise the form would require a choice that the buyer can't make.
  return { ways, first: !ways.length || ways.some(({ id }) => id === usual) ? usual : '' };
}

/** Whether JD collects the goods, so that it needs an address. */
export const isCollected = ({ isJd }: Application, way: string): boolean => isJd && way === AT_THE_DOOR;
