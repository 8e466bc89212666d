import type { ListedSku, ListedSpu } from '~/api/records/discovery';
import { CompanyType, OUT_OF_STOCK } from '~/api/records/goods';
import { calcEvaluateNum, calcFavorableRate, countInTenths, goodsSalesNum } from '~/core/util/format';
import type { LabelType } from '~/uilib/components/label/LabelDesign';
import { returnStockFlag } from '../choose/spu/stock';
import { type Column, shows } from './columns';

/** The label of the store that sells the goods, if it has a special one. An empty record means the plain label. */
export function storeLabelOf(sku: ListedSku, showsOwn: boolean): { text?: string; type?: LabelType } | undefined {
  if (sku.isSamClub) return { text: '京东山姆', type: 'red' };
  if (sku.isSelf) return { text: '京东自营', type: 'red' };
  if (sku.companyTypeDesc) return { text: sku.companyTypeDesc, type: 'green' };
  return sku.companyType === CompanyType.SELF_OPERATED && showsOwn ? {} : undefined;
}

/**
 * The sales and evaluations of goods, as texts. While the mall shows no evaluations, only the sales are shown: if their
 * column is switched on, or `tellsSales` is true.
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

/** Whether fewer pieces are left than the smallest order, or none. A row without a stock counts as in stock. */
export const isShort = ({ goodsStatus, stock, count }: Pick<ListedSku, 'goodsStatus' | 'stock' | 'count'>): boolean =>
  goodsStatus === OUT_OF_STOCK || (stock !== undefined && returnStockFlag(stock, count));

/** Whether the goods can be put into the cart at all. */
export const isForCart = (sku: ListedSku): boolean =>
  !sku.goodsType && !sku.isBuyCycle && sku.vendibility !== 0 && !isShort(sku);

/**
 * Goods in the form of a SKU: with their own name and picture, and without the spec of the SKU that represents them.
 * Some lists have the fields of that SKU in the goods' row itself.
 */
export function asSku({ goodsInfo, ...goods }: ListedSpu & Partial<ListedSku>): ListedSku {
  const sku = { ...goods, ...goodsInfo };
  return {
    ...sku,
    goodsInfoId: sku.goodsInfoId ?? '',
    goodsInfoName: goods.goodsName ?? sku.goodsInfoName,
    goodsInfoImg: goods.goodsImg || sku.goodsInfoImg,
    specText: undefined,
  };
}
