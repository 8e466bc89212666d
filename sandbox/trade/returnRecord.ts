import type { RefundOrderResponse, ReturnOrderVO } from '~/api/records/returns';
import { sum } from '../amounts';
import { shops } from '../goods/catalogue';
import { chain } from '../goods/regions';
import type { Shop } from '../goods/shops';
import { writeTime } from '../time';
import type { Part, Return } from './returned';
import { type Trade, tradeRecord } from './trades';

const whole = (address: Shop['address']): string =>
  [...chain(address).map(({ addrName }) => addrName), address.detail].join('');

/** A return as the server describes it. */
export function returnRecord(trade: Trade, returnOrder: Return): ReturnOrderVO {
  const shop = shops.find(({ storeId }) => storeId === trade.supplier?.storeId);
  const { state, lines, createTime, reason, cards, refundTime, ...asFiled } = returnOrder;
  const isDone = state === 'COMPLETED';
  const all = (kind: 'splitPrice' | 'points' | 'fudianCardPrice' | 'giftCardPrice') =>
    sum(lines.map((line) => line[kind]));
  const goods = (wanted: Part) =>
    lines.flatMap(({ part, skuId, ...returned }) => {
      const line = trade[part]?.find((item) => item.skuId === skuId);
      return line && part === wanted ? { ...line, ...returned, marketingId: line.marketingIds?.[0] } : [];
    });
  const isOutside = shop?.thirdPlatformType !== undefined;
  return {
    ...asFiled,
    tid: trade.id,
    ...(isOutside && {
      thirdPlatformType: shop.thirdPlatformType,
      thirdPlatformOrderId: `J${trade.id.slice(1)}`,
      outOrderId: `J${trade.id.slice(1)}`,
    }),
    platform: 'CUSTOMER',
    createTime: writeTime(createTime),
    returnFlowState: state,
    rejectReason: reason,
    company: { storeId: trade.supplier?.storeId, storeName: trade.supplier?.storeName, companyType: shop?.companyType },
    returnItems: goods('tradeItems'),
    returnGifts: goods('gifts'),
    returnPreferential: goods('preferential'),
    returnTag: { buyCycleFlag: trade.orderTag?.buyCycleFlag },
    tradeVO: tradeRecord(trade),
    returnPrice: {
      totalPrice: all('splitPrice'),
      ...(isDone && { actualReturnPrice: all('splitPrice') }),
      fudianCardPrice: all('fudianCardPrice'),
      giftCardPrice: all('giftCardPrice'),
      applyStatus: false,
      applyPrice: 0,
    },
    returnPoints: { applyPoints: all('points'), ...(isDone && { actualPoints: all('points') }) },
    ...(returnOrder.returnType === 'RETURN' &&
      !['INIT', 'VOID'].includes(state) && {
        returnAddress: { name: '售后组', phone: shop?.phone, detailAddress: shop && whole(shop.address) },
      }),
  };
}

/** The refund records of a return. There are none before the refund is due. */
export function refundRecords({ trade, returnOrder }: { trade: Trade; returnOrder: Return }) {
  const isDue =
    ['RECEIVED', 'COMPLETED', 'REJECT_REFUND'].includes(returnOrder.state) ||
    (returnOrder.state === 'AUDIT' && returnOrder.returnType === 'REFUND');
  const { returnPrice, returnPoints } = returnRecord(trade, returnOrder);
  const refund: RefundOrderResponse = {
    payType: trade.payInfo?.payTypeId,
    returnPrice: returnPrice?.totalPrice,
    actualReturnPrice: returnPrice?.actualReturnPrice,
    refundBillTime: returnOrder.refundTime ? writeTime(returnOrder.refundTime) : undefined,
    refundBillCode: `F${returnOrder.id.slice(1)}`,
    returnPoints: returnPoints?.applyPoints,
    actualReturnPoints: returnPoints?.actualPoints,
    fudianCardPrice: returnPrice?.fudianCardPrice,
    fudianCardItemList: returnOrder.cards,
    refuseReason: returnOrder.state === 'REJECT_REFUND' ? returnOrder.reason : undefined,
  };
  return { refundOrderResponseList: isDue ? [refund] : [] };
}
