import { ThirdPlatformType } from '~/api/records/goods';
import type { TradeItemVO, TradeVO } from '~/api/records/trade';
import { _isBuyCycleFlag, isIn, offered } from '~/tykit/biz/orders/buttons';
import { isVirtual } from '~/tykit/biz/orders/states';

/** A line of the order, with marks that only this screen needs. */
export interface DetailLine extends TradeItemVO {
  isGift?: boolean;
  isPreferential?: boolean;
  /** The line is delivered periodically, so it can't be put into the cart. */
  isCycleGood?: boolean;
}
export interface DetailOrder extends TradeVO {
  tradeItems: DetailLine[];
}

interface Groups {
  lines: DetailLine[];
  /** The lines of a pick-up order that are delivered nevertheless. */
  sent: DetailLine[];
}

const gift = (line: TradeItemVO): DetailLine => ({ ...line, isGift: true });
const preferential = (line: TradeItemVO): DetailLine => ({ ...line, isPreferential: true });

/** All lines of the order, including gifts and goods bought at a special price. */
export function getDataSource({ pickupFlag, tradeVOList = [], tradeItems, ...order }: DetailOrder): Groups {
  const extra = [...(order.gifts ?? []).map(gift), ...(order.preferential ?? []).map(preferential)];
  if (!pickupFlag) return { lines: [...tradeItems, ...extra], sent: [] };
  // A supplier's extras are never picked up. They belong to the delivered parts, if there are any.
  const ownExtras = extra.filter(({ providerSkuId }) => !providerSkuId);
  if (!tradeVOList.length) return { lines: [...tradeItems, ...ownExtras], sent: [] };
  const isSent = ({ id }: TradeVO) => id?.startsWith('P');
  const goods = (parts: readonly TradeVO[]) => parts.flatMap((part) => part.tradeItems ?? []);
  const partExtras = tradeVOList.flatMap((part) => [
    ...(part.preferential ?? []).map(preferential),
    ...(part.gifts ?? []).map(gift),
  ]);
  return {
    lines: [...goods(tradeVOList.filter((part) => !isSent(part))), ...ownExtras],
    sent: [...goods(tradeVOList.filter(isSent)), ...partExtras.filter(({ providerSkuId }) => providerSkuId)],
  };
}

const ABROAD = ['一般贸易', '跨境直邮'];

export type LineOperation = '售后进度' | '退货退款' | '申请退款' | '加购';

function isReturnable(order: DetailOrder, { pluginType, extendedAttributes }: DetailLine): boolean {
  if (!order.canReturnFlag) return false;
  if (!order.crossBorderFlag)
    return isIn(order, 'AUDIT PAID', 'DELIVERED_PART PAID', 'DELIVERED PAID', 'COMPLETED PAID');
  const trade = extendedAttributes?.crossGoodsRateInfo?.tradeTypeName ?? '';
  return isIn(order, 'COMPLETED PAID') && (!pluginType || ABROAD.includes(trade));
}

/** The buttons of one line. A community leader gets none, since the order isn't his own. */
export function lineOperations(order: DetailOrder, line: DetailLine, communityOrder = false): LineOperation[] {
  if (communityOrder) return [];
  const isSendable = !isVirtual(order);
  const isFromJd = line.thirdPlatformType === ThirdPlatformType.JD;
  const canReturn = Number(line.canReturnNum ?? 0) > 0;
  const isBought = !line.isGift && !line.isPreferential;
  return offered<LineOperation>([
    ['售后进度', isSendable && Boolean(line.rids?.length)],
    [
      '退货退款',
      isSendable &&
        isBought &&
        isReturnable(order, line) &&
        _isBuyCycleFlag(order) &&
        (!isFromJd || (canReturn && !line.cancelFlag)),
    ],
    ['申请退款', isFromJd && canReturn && Boolean(line.cancelFlag)],
    ['加购', isSendable && !order.orderTag?.buyCycleFlag && !line.isCycleGood && order.orderType !== 'POINTS_ORDER'],
  ]);
}
