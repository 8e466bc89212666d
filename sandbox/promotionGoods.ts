import { listOf, type PageQuery } from './goods';
import { skuRecord } from './goods/record';
import type { Area, Visit } from './mall';

/** Rows of their own, each with its SKU. */
function couponGoods(visit: Visit<PageQuery>) {
  const { goodsInfoPage } = listOf(visit, (viewer, goods, sku) => ({
    id: sku.goodsInfoId,
    goodsSubtitle: goods.subtitle,
    goodsInfo: skuRecord(viewer, sku),
  }));
  return { esGoodsInfoPage: goodsInfoPage };
}

/** The goods of a coupon, of an activity and of a package. */
export const promotionGoods: Area = {
  customers: {
    'POST /coupon-info/coupon-goods': couponGoods,
  },
};
