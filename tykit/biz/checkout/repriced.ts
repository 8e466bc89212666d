import type { FreightTradeParam } from '~/api/records/checkout';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { TradeItemVO } from '~/api/records/trade';
import { sub } from '~/core/util/decimal';
import { isSameId } from '~/core/util/sameId';
import { type SplitGoodsLine, total } from './cardSplit';
import type { OrderConfirmItem, StoreBlock } from './choices';
import type { CouponPageInfo } from './couponChoice';
import { isPickedUp } from './delivery';

const price = (line: TradeItemVO) => line.splitPrice ?? 0;

/** Copies of a store's lines, with their prices after coupons. */
export function repriced({ tradeItems, preferential = [] }: StoreBlock, coupons: CouponPageInfo | undefined) {
  const goods = coupons?.checkGoodsInfos ?? [];
  const offers = coupons?.checkPreferentialSku ?? [];
  return {
    tradeItems: tradeItems.map((line) => ({
      ...line,
      splitPrice: goods.find(({ goodsInfoId }) => goodsInfoId === line.skuId)?.splitPrice ?? price(line),
    })),
    preferential: preferential.map((line) => {
      const offer = offers.find(
        (one) => one.goodsInfoId === line.skuId && isSameId(one.preferentialMarketingId, line.marketingIds?.[0]),
      );
      return { ...line, splitPrice: offer?.splitPrice ?? price(line) };
    }),
  };
}

/** A store's part of the request for the freight. */
export function freightParam(
  store: StoreBlock,
  choice: OrderConfirmItem | undefined,
  { provinceId, cityId, areaId, streetId }: Partial<DeliveryAddressVO>,
  coupons: CouponPageInfo | undefined,
): FreightTradeParam {
  const { tradeItems, preferential } = repriced(store, coupons);
  const activities = total((store.discountsPrice ?? []).map(({ amount }) => amount));
  const byCoupons = sub(total(store.tradeItems.map(price)), total(tradeItems.map(price)));
  const { storeId, freightTemplateType } = store.supplier;
  return {
    supplier: { storeId, freightTemplateType },
    consignee: { provinceId, cityId, areaId, streetId },
    deliverWay: Number(choice?.deliverWay ?? 1),
    tradePrice: { totalPrice: sub(sub(store.tradePrice.goodsPrice, activities), byCoupons) },
    oldTradeItems: tradeItems,
    oldGifts: store.gifts ?? [],
    oldPreferential: preferential,
    ...(isPickedUp(store) && { pickupFlag: true }),
  };
}

/** The goods that cards may pay for, with their prices after coupons. */
export function cardLines(
  stores: readonly StoreBlock[],
  coupons: CouponPageInfo | undefined,
  isPayable: (item: TradeItemVO) => boolean = () => true,
): SplitGoodsLine[] {
  return stores.flatMap((store) => {
    const { tradeItems, preferential } = repriced(store, coupons);
    const { storeId, isSelf, storeName } = store.supplier;
    const line = (item: TradeItemVO, isPreferential: boolean): SplitGoodsLine => ({
      storeInfo: { storeId, isSelf, storeName },
      skuId: item.skuId,
      skuName: item.skuName,
      specDetails: item.specDetails,
      price: isPreferential ? price(item) : item.price,
      num: item.num,
      pic: item.pic,
      splitPrice: price(item),
      pointSplitPrice: price(item),
      marketingIds: item.marketingIds,
      isPreferential,
      storeId,
      cateId: item.cateId,
    });
    return [
      ...tradeItems.filter(isPayable).map((item) => line(item, false)),
      ...preferential.map((item) => line(item, true)),
    ];
  });
}

/** Whether goods can be paid with welfare points. A law forbids it for some. */
export const takesFudian = ({ fudianLimit }: TradeItemVO): boolean => fudianLimit !== 2;
