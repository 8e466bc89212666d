import type { DetailedSku } from '~/api/records/goods';
import type { FlashSaleGoodsVO } from '~/api/records/promotions';
import { isSameId } from '~/tykit/biz/goods/page/record';
import { isSoldOut } from '~/tykit/biz/goods/rush';
import { getMarketings, isExist, isExistSomeMarketing, MarketingTypeEnum } from '~/tykit/biz/price/marketing';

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

interface UsualPrices {
  isFlashsaleGoodsOriginalPriceFlag: boolean;
  isSnapUpGoodsOriginalPriceFlag: boolean;
}

const { FlashSale, SnapUp } = MarketingTypeEnum;

/** The record of the activity that the SKU is labelled with, as far as it has come. */
function recordOf({ marketingPluginLabels, goodsInfoId: skuId }: DetailedSku, rushes: Rushes) {
  const labels = getMarketings(marketingPluginLabels);
  const records = isExist(labels, SnapUp)
    ? rushes.snapUpGoodsVOS
    : isExist(labels, FlashSale)
      ? rushes.flashSaleGoodsVOS
      : [];
  return records.findLast(({ goodsInfoId }) => isSameId(goodsInfoId, skuId));
}

/** What an activity has sold out is to be had at its usual price, or not any more; nothing as long as it has some. */
export function afterRush(sku: DetailedSku, page: Rushes & UsualPrices): 'usual price' | 'gone' | undefined {
  const record = recordOf(sku, page);
  if (sku.buyPoint || !record || !isSoldOut(record)) return undefined;
  const isSnapUp = isExistSomeMarketing(sku.marketingPluginLabels, [SnapUp]);
  return (isSnapUp ? page.isSnapUpGoodsOriginalPriceFlag : page.isFlashsaleGoodsOriginalPriceFlag)
    ? 'usual price'
    : 'gone';
}

/** The SKU as it is sold: the price of an activity ends with its last pieces, whatever the label says. */
export function asSold<Sku extends DetailedSku>(sku: Sku, page: Rushes & UsualPrices): Sku {
  if (afterRush(sku, page) !== 'usual price') return sku;
  const marketingPluginLabels = sku.marketingPluginLabels?.map((label) =>
    label.marketingType === FlashSale || label.marketingType === SnapUp ? { ...label, pluginPrice: undefined } : label,
  );
  return { ...sku, marketingPluginLabels };
}

/** Whether a SKU can't be bought at all: off the shelves, or sold out and not to be exchanged for another one. */
export function isInvalid(sku: DetailedSku, hasChoice: boolean, rushes: Rushes): boolean {
  if (sku.addedFlag === 0) return true;
  if (hasChoice || (sku.stock ?? 0) > 0) return false;
  // While the record of its activity is missing, nobody knows.
  const record = recordOf(sku, rushes);
  return record ? isSoldOut(record) : !isExistSomeMarketing(sku.marketingPluginLabels, [FlashSale, SnapUp]);
}
