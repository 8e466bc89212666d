import { calculateSpeInfo, chooseAgain, createImmutableData, type SpecChooseModel } from '../retail/model';
import type { OfferedSku, SpuContext } from '../spu/spuContext';

/** The fewest pieces that a group's order may have of a SKU. */
export const leastOf = ({ count, startSaleNum }: OfferedSku): number => Math.max(1, count ?? 0, startSaleNum ?? 0);
export const mostOf = ({ stock = 0, maxCount }: OfferedSku): number => Math.min(stock, maxCount || stock);
export const isForSale = (sku: OfferedSku): boolean => mostOf(sku) >= leastOf(sku);

/** The initial model. Each SKU has the smallest count that can be bought, or the larger one that it had `before`. */
export function createChoice(context: SpuContext, before?: SpecChooseModel): SpecChooseModel {
  const model = createImmutableData(context);
  const countOf = (sku: OfferedSku) => {
    const wanted = before?.goodsInfos.find(({ goodsInfoId }) => goodsInfoId === sku.goodsInfoId)?.num ?? 0;
    return isForSale(sku) ? Math.max(leastOf(sku), Math.min(wanted, mostOf(sku))) : 0;
  };
  const goodsInfos = model.goodsInfos.map((sku) => ({ ...sku, num: countOf(sku) }));
  return chooseAgain(calculateSpeInfo({ ...model, goodsInfos }), before);
}
