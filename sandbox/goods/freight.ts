import type { FreightRuleVO } from '~/api/records/cart';
import type { Sku } from './catalogue';
import type { Shop } from './shops';
import { isFar, type Place } from './stock';

/** From this amount on delivery is free, except to far provinces. */
export const FREE_FROM = 199;

/** Freight of stores other than the platform's: by pieces, for heavy goods by kilos, for bulky ones by cubic metres. */
const prices = [
  { valuationType: 0, freightStartNum: 1, freightStartPrice: 8, freightPlusNum: 1, freightPlusPrice: 1 },
  { valuationType: 1, freightStartNum: 5, freightStartPrice: 12, freightPlusNum: 1, freightPlusPrice: 2 },
  { valuationType: 2, freightStartNum: 0.1, freightStartPrice: 20, freightPlusNum: 0.1, freightPlusPrice: 15 },
];
const FAR_AWAY = 10;

const kindOf = ({ goods: { traits } }: Sku): number => (traits.cubage ? 2 : traits.weight ? 1 : 0);

/** A store's freight rules for some SKUs and a place. Virtual goods need none. */
export const freightRules = ({ companyType }: Shop, skus: readonly Sku[], place?: Place): FreightRuleVO[] =>
  prices.flatMap((price): FreightRuleVO[] => {
    const goodsInfoId = skus
      .filter((sku) => !sku.goods.traits.goodsType && kindOf(sku) === price.valuationType)
      .map((sku) => sku.goodsInfoId);
    if (!goodsInfoId.length) return [];
    if (companyType === 0) return [{ ...price, goodsInfoId, freightStartPrice: 0, freightPlusPrice: 0 }];
    if (!isFar(place)) return [{ ...price, goodsInfoId, freeAmount: FREE_FROM }];
    return [{ ...price, goodsInfoId, freightStartPrice: price.freightStartPrice + FAR_AWAY }];
  });
