import type { DetailedSku } from '~/api/records/goods';
import type { FlashSaleGoodsVO } from '~/api/records/promotions';
import { isSameId } from '~/core/util/sameId';
import { isSoldOut } from '~/tykit/biz/goods/rush';
import { getMarketings, isExist, isExistSomeMarketing, MarketingTypeEnum } from '~/tykit/biz/price/marketing';

/**
 * The record by which a SKU is sold in a flash sale or a snap-up, and whether one buyer can still get enough. The flag
 * goes by the last record of the SKU.
 */
export function chooseRush(records: readonly FlashSaleGoodsVO[], skuId: string) {
  const skuRecords = records.filter(({ goodsInfoId }) => isSameId(goodsInfoId, skuId));
  const isOpen = (record: FlashSaleGoodsVO) => !isSoldOut(record);
  const last = skuRecords.at(-1);
  return { goods: skuRecords.findLast(isOpen), flag: Boolean(last && isOpen(last)) };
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

/** The record of the activity that the SKU is labelled with; undefined until it has loaded. */
function recordOf({ marketingPluginLabels, goodsInfoId: skuId }: DetailedSku, rushes: Rushes) {
  const labels = getMarketings(marketingPluginLabels);
  const records = isExist(labels, SnapUp)
    ? rushes.snapUpGoodsVOS
    : isExist(labels, FlashSale)
      ? rushes.flashSaleGoodsVOS
      : [];
  return records.findLast(({ goodsInfoId }) => isSameId(goodsInfoId, skuId));
}

/** Whether sold-out goods of an activity stay available at their usual price. Undefined while there are some left. */
export function afterRush(sku: DetailedSku, page: Rushes & UsualPrices): 'usual price' | 'gone' | undefined {
  const record = recordOf(sku, page);
  if (sku.buyPoint || !record || !isSoldOut(record)) return undefined;
  const isSnapUp = isExistSomeMarketing(sku.marketingPluginLabels, [SnapUp]);
  return (isSnapUp ? page.isSnapUpGoodsOriginalPriceFlag : page.isFlashsaleGoodsOriginalPriceFlag)
    ? 'usual price'
    : 'gone';
}

/** The SKU without the activity's price, once the activity is sold out. The labels still hold that price. */
export function asSold<Sku extends DetailedSku>(sku: Sku, page: Rushes & UsualPrices): Sku {
  if (afterRush(sku, page) !== 'usual price') return sku;
  const marketingPluginLabels = sku.marketingPluginLabels?.map((label) =>
    label.marketingType === FlashSale || label.marketingType === SnapUp ? { ...label, pluginPrice: undefined } : label,
  );
  return { ...sku, marketingPluginLabels };
}

/** Whether a SKU can't be bought at all: it is off the shelves, or sold out and without other SKUs to choose. */
export function isInvalid(sku: DetailedSku, hasChoice: boolean, rushes: Rushes): boolean {
  if (sku.addedFlag === 0) return true;
  if (hasChoice || (sku.stock ?? 0) > 0) return false;
  // Until the record of its activity has loaded, the SKU counts as available.
  const record = recordOf(sku, rushes);
  return record ? isSoldOut(record) : !isExistSomeMarketing(sku.marketingPluginLabels, [FlashSale, SnapUp]);
}
