import type { ListedSku } from '~/api/records/discovery';
import { add } from '~/core/util/decimal';
import { offerOf } from '~/tykit/biz/price/offer';
import { BY_QUANTITY } from '~/tykit/biz/price/prices';

/** Special values of `scopeGoodsNum`, which otherwise is the number of goods that a pick-up card gives. */
export const ANY_ONE = -1;
export const ALL = -99;
const isSingle = (scope: number) => scope === ANY_ONE || scope === 1;

/** Tells how many of the goods the card can be exchanged for. */
export function scopeText(scope = 0): string | undefined {
  if (scope > 0) return `以下商品可任选${scope}件进行兑换`;
  return { [ANY_ONE]: '以下商品可任选1种进行兑换', [ALL]: '以下商品可全部兑换' }[scope];
}

export const isOnSale = ({ goodsStatus = 0 }: ListedSku): boolean => goodsStatus === 0;

/** The goods that are ticked at the start: the first one, all or none, by the card's scope. */
export function preselected(scope: number, goods: readonly ListedSku[]): readonly string[] {
  const offered = isSingle(scope) ? goods.slice(0, 1) : scope === ALL ? goods : [];
  return offered.filter(isOnSale).map(({ goodsInfoId }) => goodsInfoId);
}

/** The ticked goods after a tap on `id`, or the reason (`why`) for which the tap changes nothing. */
export function turned(
  scope: number,
  ticked: readonly string[],
  id: string,
): { ticked: readonly string[]; why?: string } {
  if (isSingle(scope)) return { ticked: [id] };
  if (scope < 1) return { ticked };
  if (ticked.includes(id))
    return ticked.length > 1 ? { ticked: ticked.filter((skuId) => skuId !== id) } : { ticked, why: '至少选中一个商品' };
  return ticked.length < scope ? { ticked: [...ticked, id] } : { ticked, why: `最多可选择${scope}件商品` };
}

/** Where the price falls with the quantity, one piece costs the highest price. */
const priceOfOne = (sku: ListedSku) =>
  (sku.priceType === BY_QUANTITY ? sku.intervalMaxPrice : undefined) ?? offerOf(sku, 'list').price;

/** The total price and points of the ticked goods. */
export const worthOf = (goods: readonly ListedSku[]) => ({
  price: goods.reduce((all, sku) => add(all, priceOfOne(sku)), 0),
  points: goods.reduce((all, { buyPoint }) => all + Number(buyPoint ?? 0), 0),
});
