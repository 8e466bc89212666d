import type { FreightTradeParam } from '../../api/records/checkout';
import { cents, shops, skuOf } from '../goods/catalogue';
import { deliveryPrice, FREE_FROM } from '../goods/freight';
import { refuse } from '../mall';
import type { Line } from './purchase';
import { sum } from './split';

/** What a store asks for sending these lines. Virtual goods are not sent. */
export function freightFor(storeId: number, lines: Pick<Line, 'skuId' | 'num'>[], amount: number): number {
  const shop = shops.find((one) => one.storeId === storeId) ?? refuse('K000004', '店铺不存在');
  const sent = lines.filter(({ skuId }) => !skuOf(skuId).goods.traits.goodsType);
  return deliveryPrice(shop, sum(sent.map(({ num }) => num)), amount);
}

export function freight({ supplier, tradePrice, oldTradeItems, pickupFlag }: FreightTradeParam) {
  const price = pickupFlag ? 0 : freightFor(supplier.storeId, oldTradeItems, tradePrice.totalPrice);
  return {
    storeId: supplier.storeId,
    deliveryPrice: price,
    freightInfo: [
      {
        collectFlag: price > 0,
        skuIdList: oldTradeItems.map(({ skuId }) => skuId),
        freightDescribe: `满${FREE_FROM}元包邮，还差${cents(Math.max(0, FREE_FROM - tradePrice.totalPrice))}元`,
      },
    ],
  };
}
