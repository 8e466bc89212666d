import type { DetailedSku } from '~/api/records/goods';
import type { FlashSaleGoodsVO } from '~/api/records/promotions';
import { isSameId } from '~/tykit/biz/goods/page/record';
import { isSoldOut, leftIn } from '~/tykit/biz/goods/rush';
import { getMarketings, isExist, MarketingTypeEnum } from '~/tykit/biz/price/marketing';

/**
 * The record by which a SKU is sold in a flash sale or a snap-up, and whether enough is left for one buyer. The last
 * record of the SKU decides that.
 */
export function chooseRush(records: readonly FlashSaleGoodsVO[], skuId: string) {
  const own = records.filter(({ goodsInfoId }) => isSameId(goodsInfoId, skuId));
  const isOpen = (record: FlashSaleGoodsVO) => !isSoldOut(record);
  const last = own.at(-1);
  return { goods: own.findLast(isOpen), flag: Boolean(last && isOpen(last)) };
}

interface Rushes {
  flashSaleGoodsVOS: readonly FlashSaleGoodsVO[];
  snapUpGoodsVOS: readonly FlashSaleGoodsVO[];
}

/** What is left of the SKU in its activity; none without one, and unknown while the activity's record is missing. */
export function rushStock(sku: DetailedSku, { flashSaleGoodsVOS, snapUpGoodsVOS }: Rushes): number {
  const labels = getMarketings(sku.marketingPluginLabels);
  const find = (records: readonly FlashSaleGoodsVO[]) =>
    records.find(({ goodsInfoId }) => isSameId(goodsInfoId, sku.goodsInfoId));
  const left = (record?: FlashSaleGoodsVO) => (record ? leftIn(record) : Number.NaN);
  if (isExist(labels, MarketingTypeEnum.SnapUp)) return left(find(snapUpGoodsVOS));
  return isExist(labels, MarketingTypeEnum.FlashSale) ? left(find(flashSaleGoodsVOS)) : 0;
}

/** Whether a SKU can't be bought at all: off the shelves, or sold out and not to be exchanged for another one. */
export function isInvalid(sku: DetailedSku, hasChoice: boolean, rushes: Rushes): boolean {
  if (sku.addedFlag === 0) return true;
  return !hasChoice && (sku.stock ?? 0) <= 0 && rushStock(sku, rushes) <= 0;
}
