import type { ListedSku, ListedSpu } from '~/api/records/discovery';
import { calcEvaluateNum, calcFavorableRate, countInTenths, goodsSalesNum } from '~/core/util/format';
import type { LabelType } from '~/uilib/components/label/LabelDesign';
import { returnCartStockFlag } from '../choose/spu/stock';
import { type Column, shows } from './columns';

/** Who sells the goods, where that speaks for them. An empty record is the plain label. */
export function storeLabelOf(sku: ListedSku, showsOwn: boolean): { text?: string; type?: LabelType } | undefined {
  if (sku.isSamClub) return { text: '京东山姆', type: 'red' };
  if (sku.isSelf) return { text: '京东自营', type: 'red' };
  if (sku.companyTypeDesc) return { text: sku.companyTypeDesc, type: 'green' };
  return sku.companyType === 0 && showsOwn ? {} : undefined;
}

/**
 * What buyers have done with the goods. While the mall shows no evaluations that is how often they were sold, which
 * some lists then tell in any case.
 */
export function saleInfoOf(
  { goodsSalesNum: sales, goodsEvaluateNum: evaluations, goodsFavorableCommentNum: liked }: ListedSku,
  displayField: readonly number[],
  { isShow, tellsSales, inTenths }: { isShow?: boolean; tellsSales?: boolean; inTenths?: boolean },
): string[] {
  const sold = `${inTenths ? countInTenths(sales) : sales ? goodsSalesNum(sales) : '暂无'}销量`;
  if (!isShow) return tellsSales || shows(displayField, 'sales_volume') ? [sold] : [];
  const facts: [Column, string][] = [
    ['sales_volume', sold],
    ['comments_num', `${(inTenths ? countInTenths : calcEvaluateNum)(evaluations)}评价`],
    ['praise_probability', `${calcFavorableRate(evaluations, liked)}%好评`],
  ];
  return facts.flatMap(([column, fact]) => (shows(displayField, column) ? fact : []));
}

export const isSoldOut = ({ stock }: Pick<ListedSku, 'stock'>): boolean =>
  stock !== undefined && returnCartStockFlag(stock);

/** Sold out, or fewer are left than are sold at once. */
export const isShort = (sku: Pick<ListedSku, 'stock' | 'count'>): boolean =>
  isSoldOut(sku) || Boolean(sku.count && sku.count > (sku.stock ?? 0));

/** Whether the goods can be put into the cart at all. */
export const isForCart = (sku: ListedSku): boolean =>
  !sku.goodsType && !sku.isBuyCycle && sku.vendibility !== 0 && !isSoldOut(sku);

/** Goods in the form of a SKU: under their own name and picture, and without the spec of the one that stands for them. */
export function asSku({ goodsInfo, ...goods }: ListedSpu & Partial<ListedSku>): ListedSku {
  const goodsInfoId = goodsInfo?.goodsInfoId ?? goods.goodsInfoId ?? '';
  return {
    ...goods,
    ...goodsInfo,
    goodsInfoId,
    goodsInfoName: goods.goodsName ?? goodsInfo?.goodsInfoName,
    goodsInfoImg: goods.goodsImg || goodsInfo?.goodsInfoImg,
    specText: undefined,
  };
}
