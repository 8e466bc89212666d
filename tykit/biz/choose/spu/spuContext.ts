import { ask } from '../../../../api/ask';
import type { Id } from '../../../../api/records/common';
import type {
  GoodsInfoSpecDetailRelVO,
  GoodsInfoVO,
  GoodsSpecVO,
  GoodsVO,
  SkuDetail,
  SpuSpec,
} from '../../../../api/records/goods';
import type { BookingSaleVO, FlashSaleGoodsVO } from '../../../../api/records/promotions';
import { succeeded } from '../../../../core/request/answer';
import { isLoginOrNotOpen } from '../../account/loggedIn';
import { getMarketings } from '../../price/marketing';
import { showPriceForDetail } from '../../price/prices';

/** A SKU as the choosers offer it. */
export interface OfferedSku extends GoodsInfoVO {
  /** The former price, struck through beside `salePrice`; 0 for none. */
  showLinePrice?: number;
  /** 0: shown, but not sold. */
  vendibility?: number | null;
  /** 1: can be delivered again and again. */
  isBuyCycle?: number;
  bookingSaleVO?: BookingSaleVO | null;
}

/** Goods as a spec chooser is given them. Until there are any, it stands on an empty record. */
export interface SpuContext extends SkuDetail {
  /** The SKU on show. */
  skuId?: string;
  goods?: GoodsVO & {
    /** 1 and 2: nothing is delivered. */
    goodsType?: number;
    /** How they may be bought: "0" through the cart, "1" at once, "0,1" both. */
    goodsBuyTypes?: string;
    marketPrice?: number | null;
  };
  goodsInfos?: OfferedSku[];
  goodsSpecs?: (GoodsSpecVO & { specDetailIds?: Id[] })[];
  goodsInfoSpecDetailRelList?: GoodsInfoSpecDetailRelVO[];
  /** Every SKU of wholesale goods. */
  wholesaleSkus?: GoodsInfoVO[];
  flashsaleGoodsFlag?: boolean;
  flashsaleGoods?: FlashSaleGoodsVO;
  /** "goodsList" when a list of goods asks. */
  pathname?: string;
}

const WHOLESALE = 0;

/** Wholesale goods are chosen from all their SKUs, others from the one on show. */
function offeredSkus({ goods, goodsInfo, wholesaleSkus = [] }: SpuContext): GoodsInfoVO[] {
  if (goods?.saleType !== WHOLESALE) return goodsInfo ? [goodsInfo] : [];
  return wholesaleSkus.map((sku) =>
    sku.goodsInfoId === goodsInfo?.goodsInfoId && 'marketingPluginLabels' in sku
      ? { ...sku, marketingPluginLabels: goodsInfo.marketingPluginLabels ?? [] }
      : sku,
  );
}

function priced(sku: GoodsInfoVO): OfferedSku {
  const { priceType, intervalMinPrice, marketPrice, linePrice } = sku;
  const labels = getMarketings(sku.marketingPluginLabels);
  const { price, showLinePrice } = showPriceForDetail(labels, priceType, intervalMinPrice, marketPrice, linePrice);
  return { ...sku, salePrice: price, showLinePrice };
}

/**
 * Completes a SKU's detail for a spec chooser, in place: the specs of its goods, and the SKUs that are offered, priced
 * for this buyer. `relations` stands in for what the server tells of the SKUs' specs.
 */
export async function combinGoodsInfo<Detail extends SpuContext & { goods: GoodsVO }>(
  detail: Detail,
  relations?: Pick<SpuSpec, 'goodsInfoSpecDetailRelList'>,
): Promise<Detail & SpuContext & { goodsInfos: OfferedSku[] }> {
  const { goodsId } = detail.goods;
  const body = detail.pathname === 'goodsList' ? { flashStockFlag: true } : {};
  const answer = await (isLoginOrNotOpen()
    ? ask('POST /goods/spuSpecInfo/:goodsId', { goodsId, body })
    : ask('GET /goods/unLogin/spuSpecInfo/:goodsId', { goodsId }));
  // Goods whose specs did not come must not look like goods without any.
  if (!succeeded(answer)) return Promise.reject(answer);
  const { context } = answer;
  const values = context?.goodsSpecDetailList;
  const goodsSpecs = context?.goodsSpecList?.map((spec) => {
    const own = (values ?? []).filter(({ specId }) => String(specId) === String(spec.specId));
    return own.length ? { ...spec, specDetailIds: own.map(({ specDetailId }) => specDetailId) } : spec;
  });
  return Object.assign(detail, {
    goodsSpecs,
    goodsSpecDetails: values,
    goodsInfoSpecDetailRelList: (relations ?? context)?.goodsInfoSpecDetailRelList,
    goodsInfos: offeredSkus(detail).map(priced),
  });
}
