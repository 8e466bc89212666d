import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import {
  type DetailedSku,
  type GoodsInfoSpecDetailRelVO,
  type GoodsInfoVO,
  type GoodsSpecVO,
  type GoodsVO,
  SaleType,
  type SkuDetail,
  type SpuSpec,
} from '~/api/records/goods';
import type { FlashSaleGoodsVO } from '~/api/records/promotions';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { offerOf } from '~/tykit/biz/price/offer';

/** A SKU as the choosers offer it. */
export interface OfferedSku extends DetailedSku {
  /** The former price, struck through beside `salePrice`; 0 for none. */
  showLinePrice?: number;
}

/** Goods as a spec chooser is given them. Until there are any, it stands on an empty record. */
export interface SpuContext extends SkuDetail {
  /** The SKU on show. */
  skuId?: string;
  goods?: GoodsVO & { marketPrice?: number | null };
  goodsInfos?: OfferedSku[];
  goodsSpecs?: (GoodsSpecVO & { specDetailIds?: Id[] })[];
  goodsInfoSpecDetailRelList?: GoodsInfoSpecDetailRelVO[];
  /** Every SKU of wholesale goods. */
  wholesaleSkus?: GoodsInfoVO[];
  flashsaleGoodsFlag?: boolean;
  flashsaleGoods?: FlashSaleGoodsVO;
  /** How many pieces the buyer has in his cart already: he begins with them, whichever SKU he takes instead. */
  buyCount?: number;
  /** The promotion that they take part in there. */
  marketingId?: Id;
  /** "goodsList" when a list of goods asks. */
  pathname?: string;
}

/** Wholesale goods are chosen from all their SKUs, others from the one on show. */
function offeredSkus({ goods, goodsInfo, wholesaleSkus = [] }: SpuContext): GoodsInfoVO[] {
  if (goods?.saleType !== SaleType.WHOLESALE) return goodsInfo ? [goodsInfo] : [];
  return wholesaleSkus.map((sku) =>
    sku.goodsInfoId === goodsInfo?.goodsInfoId && 'marketingPluginLabels' in sku
      ? { ...sku, marketingPluginLabels: goodsInfo.marketingPluginLabels ?? [] }
      : sku,
  );
}

function priced(sku: GoodsInfoVO): OfferedSku {
  const { price, linePrice } = offerOf(sku);
  return { ...sku, salePrice: price, showLinePrice: linePrice };
}

/** The specs of goods, and which SKU is which choice. */
export const askSpecs = (goodsId: string, body = {}): Promise<ApiResponse<SpuSpec>> =>
  isLoginOrNotOpen()
    ? ask('POST /goods/spuSpecInfo/:goodsId', { goodsId, body })
    : ask('GET /goods/unLogin/spuSpecInfo/:goodsId', { goodsId });

/** What a spec chooser needs beside a SKU's detail: the specs, and the SKUs that are offered, priced for this buyer. */
export function chooserPart(detail: SpuContext, { goodsSpecList, goodsSpecDetailList: values, ...rest }: SpuSpec) {
  const goodsSpecs = goodsSpecList?.map((spec) => {
    const own = (values ?? []).filter(({ specId }) => String(specId) === String(spec.specId));
    return own.length ? { ...spec, specDetailIds: own.map(({ specDetailId }) => specDetailId) } : spec;
  });
  return {
    goodsSpecs,
    goodsSpecDetails: values,
    goodsInfoSpecDetailRelList: rest.goodsInfoSpecDetailRelList,
    goodsInfos: offeredSkus(detail).map(priced),
  };
}

/**
 * Completes a SKU's detail for a spec chooser, in place. `relations` stands in for what the server tells of the SKUs'
 * specs.
 */
export async function combinGoodsInfo<Detail extends SpuContext & { goods: GoodsVO }>(
  detail: Detail,
  relations?: Pick<SpuSpec, 'goodsInfoSpecDetailRelList'>,
): Promise<Detail & SpuContext & { goodsInfos: OfferedSku[] }> {
  const answer = await askSpecs(detail.goods.goodsId, detail.pathname === 'goodsList' ? { flashStockFlag: true } : {});
  // Goods whose specs did not come must not look like goods without any.
  if (!succeeded(answer)) return Promise.reject(answer);
  const { goodsInfoSpecDetailRelList } = relations ?? answer.context;
  return Object.assign(detail, chooserPart(detail, { ...answer.context, goodsInfoSpecDetailRelList }));
}
