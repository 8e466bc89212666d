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
import { isSameId } from '~/core/util/sameId';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { offerOf } from '~/tykit/biz/price/offer';

/** A SKU as the choosers offer it. */
export interface OfferedSku extends DetailedSku {
  /** The former price, struck through beside `salePrice`; 0 for none. */
  showLinePrice?: number;
}

/** The goods for a spec chooser; an empty record until they are loaded. */
export interface SpuContext extends SkuDetail {
  /** The displayed SKU. */
  skuId?: string;
  goods?: GoodsVO & { marketPrice?: number | null };
  goodsInfos?: OfferedSku[];
  goodsSpecs?: (GoodsSpecVO & { specDetailIds?: Id[] })[];
  goodsInfoSpecDetailRelList?: GoodsInfoSpecDetailRelVO[];
  /** Every SKU of wholesale goods. */
  wholesaleSkus?: GoodsInfoVO[];
  flashsaleGoodsFlag?: boolean;
  flashsaleGoods?: FlashSaleGoodsVO;
  /** The pieces in the line of the cart that is being changed. The chooser starts with this count for every SKU. */
  buyCount?: number;
  /** The promotion of that line of the cart. */
  marketingId?: Id;
  /** "goodsList" when a list of goods sends the request. */
  pathname?: string;
}

/** Wholesale goods offer all their SKUs, other goods the displayed one. */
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

/** Loads the specs of goods, and the spec values of each SKU. */
export const askSpecs = (goodsId: string, body = {}): Promise<ApiResponse<SpuSpec>> =>
  isLoginOrNotOpen()
    ? ask('POST /goods/spuSpecInfo/:goodsId', { goodsId, body })
    : ask('GET /goods/unLogin/spuSpecInfo/:goodsId', { goodsId });

/** The data that a spec chooser needs besides a SKU's detail: specs, and offered SKUs with this buyer's prices. */
export function chooserPart(detail: SpuContext, { goodsSpecList, goodsSpecDetailList: values, ...rest }: SpuSpec) {
  const goodsSpecs = goodsSpecList?.map((spec) => {
    const ownValues = (values ?? []).filter(({ specId }) => isSameId(specId, spec.specId));
    return ownValues.length ? { ...spec, specDetailIds: ownValues.map(({ specDetailId }) => specDetailId) } : spec;
  });
  return {
    goodsSpecs,
    goodsSpecDetails: values,
    goodsInfoSpecDetailRelList: rest.goodsInfoSpecDetailRelList,
    goodsInfos: offeredSkus(detail).map(priced),
  };
}

/** Completes a SKU's detail for a spec chooser, in place. `relations` replaces the server's spec values of the SKUs. */
export async function combinGoodsInfo<Detail extends SpuContext & { goods: GoodsVO }>(
  detail: Detail,
  relations?: Pick<SpuSpec, 'goodsInfoSpecDetailRelList'>,
): Promise<Detail & SpuContext & { goodsInfos: OfferedSku[] }> {
  const answer = await askSpecs(detail.goods.goodsId, detail.pathname === 'goodsList' ? { flashStockFlag: true } : {});
  // Goods whose specs failed to load must not look like goods without specs.
  if (!succeeded(answer)) return Promise.reject(answer);
  const { goodsInfoSpecDetailRelList } = relations ?? answer.context;
  return Object.assign(detail, chooserPart(detail, { ...answer.context, goodsInfoSpecDetailRelList }));
}
