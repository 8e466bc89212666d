import { refuse } from '../mall';
import type { Sku } from './catalogue';
import { statusOf, type Viewer } from './record';
import { stockOf } from './stock';

/** Refuses SKUs or quantities that the viewer can't buy. */
export function checkBuyable(viewer: Viewer, sku: Sku, count: number): void {
  const status = statusOf(viewer, sku);
  if (status === 2) refuse('K050027', '该商品已失效', { errorData: [sku.goodsInfoId] });
  if (status === 3) refuse('K050027', '该商品暂不支持购买', { errorData: [sku.goodsInfoId] });
  const { traits, unit } = sku.goods;
  if (traits.limit && count > traits.limit)
    refuse('K050026', `该商品限购${traits.limit}${unit}`, { errorData: [sku.goodsInfoId] });
  const left = stockOf(viewer.mall, sku, viewer.place);
  if (left < count)
    refuse('K050026', left > 0 ? `商品库存不足，仅剩${left}${unit}` : '该商品已售罄', {
      errorData: [sku.goodsInfoId],
    });
}
