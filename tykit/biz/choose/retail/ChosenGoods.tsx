import { SkuPrice } from '~/tykit/biz/price/SkuPrice';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { GoodsHead } from '../sheet/GoodsHead';
import { getIntervalPrices, priceFor } from '../wholesale/steps';
import type { SpecChooseModel } from './model';

interface ChosenGoodsProps {
  model: SpecChooseModel;
  /** Pieces that are left. */
  stock: number;
  iepPriceName?: string;
}

/** The head of the chooser: the picture and the price of the chosen SKU. */
export function ChosenGoods({ model, stock, iepPriceName }: ChosenGoodsProps) {
  const sku = model.goodsInfo ?? model.goodsInfoCache;
  if (!sku) return null;
  const price = priceFor(getIntervalPrices(model.goods, sku, model.goodsIntervalPrices), sku.num);
  return (
    <GoodsHead picture={model.goodsInfoCache?.goodsInfoImg ?? sku.goodsInfoImg} name={sku.goodsInfoName} choice={model}>
      <SkuPrice
        sku={{ ...sku, intervalMinPrice: price, intervalMaxPrice: price }}
        size={20}
        iepPriceName={iepPriceName}
      />
      {model.goodsInfo && (
        <Text style={{ fontSize: 12, color: look.soft }}>{stock > 0 ? `库存 ${stock}` : '暂时无货'}</Text>
      )}
    </GoodsHead>
  );
}
