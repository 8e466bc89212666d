import type { FreightTradeParam } from '~/api/records/checkout';
import { freightOf } from '~/api/records/freight';
import type { TradeItemVO } from '~/api/records/trade';
import { shops, skuOf } from '../goods/catalogue';
import { freightRules } from '../goods/freight';
import type { Place } from '../goods/stock';
import { refuse } from '../mall';

type Line = Pick<TradeItemVO, 'skuId' | 'num' | 'splitPrice' | 'marketingIds'>;

/** The freight for goods of a store, by their prices after promotions and coupons. */
export function freightFor(
  storeId: number,
  { tradeItems, preferential }: { tradeItems: readonly Line[]; preferential: readonly Line[] },
  place?: Place,
) {
  const shop = shops.find((one) => one.storeId === storeId) ?? refuse('K000004', '店铺不存在');
  const skus = tradeItems.map(({ skuId }) => skuOf(skuId));
  const paid = Object.fromEntries(tradeItems.map(({ skuId, splitPrice = 0 }) => [skuId, splitPrice]));
  // Exchange goods count towards free delivery, as a part of the line that they came with.
  for (const { marketingIds = [], splitPrice = 0 } of preferential) {
    const first = tradeItems.find((line) => line.marketingIds?.some((id) => marketingIds.includes(id)));
    if (first) paid[first.skuId] = (paid[first.skuId] ?? 0) + splitPrice;
  }
  const sent = tradeItems.map(({ skuId, num }) => {
    const { weight, cubage } = skuOf(skuId).goods.traits;
    return { goodsInfoId: skuId, buyCount: num, goodsWeight: weight, goodsCubage: cubage };
  });
  return freightOf(freightRules(shop, skus, place), sent, paid);
}

/** The freight for a store's part of a purchase. Free for bargained goods and for goods that the buyer collects. */
export function freight(
  { supplier, consignee, oldTradeItems, oldPreferential, pickupFlag }: FreightTradeParam,
  isBargain: boolean,
) {
  const isFree = pickupFlag || isBargain;
  const block = { tradeItems: oldTradeItems, preferential: oldPreferential };
  const { freight, singleFreight } = freightFor(Number(supplier.storeId), block, consignee);
  return {
    storeId: supplier.storeId,
    deliveryPrice: isFree ? 0 : freight,
    freightInfo: singleFreight.map(({ goodsInfoIds, missing, ...one }) => ({
      collectFlag: Boolean(!isFree && one.freight && missing),
      freightTemplateId: Number(supplier.storeId),
      freightTemplateType: 0,
      freeId: 1,
      skuIdList: goodsInfoIds,
      freightDescribe: missing ? `满${one.rule.freeAmount}元包邮，还差${missing}元` : '',
    })),
  };
}
