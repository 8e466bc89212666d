import { add, div, mul, sub } from '~/core/util/decimal';
import type { CartGoodsVO, FreightRuleVO } from './cart';

/** A line of goods to be delivered. */
type Sent = Pick<CartGoodsVO, 'goodsInfoId' | 'buyCount' | 'goodsWeight' | 'goodsCubage'>;

/** The delivery fee of one rule, for the goods that it covers. */
export interface RuleFreight {
  rule: FreightRuleVO;
  goodsInfoIds: string[];
  freight: number;
  /** The yuan of further goods that would make the delivery free. */
  missing?: number;
}

export interface FreightInfo {
  freight: number;
  /** More goods would lower the fee. */
  collectFlag: boolean;
  singleFreight: RuleFreight[];
}

const BY_PIECES = 0;
const BY_WEIGHT = 1;
const BY_VOLUME = 2;

function quantityOf({ buyCount, goodsWeight = 0, goodsCubage = 0 }: Sent, valuationType?: number): number {
  switch (Number(valuationType)) {
    case BY_PIECES:
      return buyCount;
    case BY_WEIGHT:
      return mul(goodsWeight, buyCount);
    case BY_VOLUME:
      return mul(goodsCubage, buyCount);
    default:
      return 1;
  }
}

/** One price for the first pieces (or kilos), plus a price for each further step, also for one that is only begun. */
export function calcFreightNotFree(rule: FreightRuleVO, lines: readonly Sent[]): number {
  const quantity = lines.reduce((all, line) => add(all, quantityOf(line, rule.valuationType)), 0);
  if (!quantity) return 0;
  const more = Math.max(0, sub(quantity, rule.freightStartNum || 1));
  const steps = Math.ceil(div(more, rule.freightPlusNum || 1));
  return add(rule.freightStartPrice, mul(steps, rule.freightPlusPrice));
}

/** A store's delivery fee for goods. `paid` is the price of each SKU after promotions and coupons. */
export function freightOf(
  rules: readonly FreightRuleVO[],
  goods: readonly Sent[],
  paid: Readonly<Record<string, number>>,
): FreightInfo {
  const singleFreight = rules.flatMap((rule): RuleFreight[] => {
    const lines = goods.filter(({ goodsInfoId }) => rule.goodsInfoId?.includes(goodsInfoId));
    if (!lines.length) return [];
    const amount = lines.reduce((all, { goodsInfoId }) => add(all, paid[goodsInfoId]), 0);
    const missing = rule.freeAmount ? Math.max(0, sub(rule.freeAmount, amount)) : undefined;
    const freight = missing === 0 ? 0 : calcFreightNotFree(rule, lines);
    return [{ rule, goodsInfoIds: lines.map(({ goodsInfoId }) => goodsInfoId), freight, missing }];
  });
  return {
    freight: singleFreight.reduce((all, { freight }) => add(all, freight), 0),
    collectFlag: singleFreight.some(({ freight, missing }) => freight && missing),
    singleFreight,
  };
}
