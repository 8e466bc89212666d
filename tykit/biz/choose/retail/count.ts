import type { FlashSaleGoodsVO } from '~/api/records/promotions';
import { returnCartStockFlag } from '../spu/stock';
import { changeNum, type SpecChooseModel } from './model';

/** The pieces that are left, in the flash sale or in stock. */
export const stockOf = ({ goodsInfo }: SpecChooseModel, flashSale?: FlashSaleGoodsVO): number =>
  (flashSale?.stock ?? goodsInfo?.stock ?? 0) - (flashSale?.salesVolume ?? 0);

/** The smallest count that can be chosen. */
export function numberInputMin({ goodsInfo }: SpecChooseModel, flashSale?: FlashSaleGoodsVO): number {
  if (flashSale) return flashSale.minNum || 1;
  return returnCartStockFlag(goodsInfo?.stock) ? 0 : goodsInfo?.startSaleNum || 1;
}

/** The largest count that can be chosen: all pieces that are left, or the limit for one buyer. */
export function numberInputMax(model: SpecChooseModel, flashSale?: FlashSaleGoodsVO): number {
  const limit = flashSale ? flashSale.maxNum : model.goodsInfo?.maxCount;
  return Math.max(0, Math.min(stockOf(model, flashSale), limit || Number.POSITIVE_INFINITY));
}

/** Sets the buyer's count, within the limits of the chosen SKU. */
export function withCount(model: SpecChooseModel, count?: number, flashSale?: FlashSaleGoodsVO): SpecChooseModel {
  if (!model.goodsInfo || count === undefined) return model;
  const num = Math.max(numberInputMin(model, flashSale), Math.min(count, numberInputMax(model, flashSale)));
  return changeNum(model, { goodsInfoId: model.goodsInfo.goodsInfoId, num });
}

/** Sets the smallest count that the flash sale sells. */
export function startFlashSale(model: SpecChooseModel, flashSale?: FlashSaleGoodsVO): SpecChooseModel {
  if (!flashSale) return model;
  const { goodsInfoId, minNum = 1, stock = 0 } = flashSale;
  return changeNum(model, { goodsInfoId, num: Math.max(0, Math.min(minNum, stock)) });
}
