import { type Area, type Asked, refuse } from '../mall';
import { countOf } from './carts';
import { catalogue, type Sku, skuOf } from './catalogue';
import { detailOf } from './detail';
import { skuRecord, type Viewer } from './record';
import { stockOf } from './stock';

/** What a SKU costs in the points mall. */
const pointsFor = ({ price }: Sku): number => Math.ceil(price * 2) * 10;

/** The SKUs that can be had for points alone. */
const exchangeable: Sku[] = catalogue.goods
  .filter(({ traits }) => traits.exchange && !traits.soldOut)
  .flatMap(({ skus }) => skus);

function pointsRecord(viewer: Viewer, sku: Sku) {
  return {
    pointsGoodsId: `p${sku.goodsInfoId}`,
    goodsId: sku.goods.goodsId,
    goodsInfoId: sku.goodsInfoId,
    points: pointsFor(sku),
    settlementPrice: sku.price,
    stock: stockOf(viewer.mall, sku),
    sales: Math.floor(sku.goods.sales / 20),
    status: 1,
    goodsInfo: skuRecord(viewer, sku),
  };
}

const exchangedSku = (pointsGoodsId: unknown): Sku => {
  const sku = skuOf(String(pointsGoodsId).replace(/^p/, ''));
  return exchangeable.includes(sku) ? sku : refuse('K030001', '该积分商品不存在');
};

export const points: Area = {
  everybody: {
    'GET /goods/points/spu/:pointsGoodsId': (visit) => {
      const sku = exchangedSku(visit.params.pointsGoodsId);
      return { ...detailOf(visit, sku), pointsGoodsList: sku.goods.skus.map((one) => pointsRecord(visit, one)) };
    },
  },
  customers: {
    'POST /pointsTrade/exchange': ({ mall, body }: Asked<{ pointsGoodsId?: string; num?: number }>) => {
      const sku = exchangedSku(body.pointsGoodsId);
      if (stockOf(mall, sku) < countOf(body.num)) refuse('K050026', '积分商品库存不足');
    },
  },
};
