import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { rememberAdded } from '~/tykit/biz/cart/added';
import { countsSent } from '~/tykit/biz/cart/countQueue';
import { changePurchase } from '~/tykit/biz/cart/purchase';
import { combinGoodsInfo, type SpuContext } from '~/tykit/biz/choose/spu/spuContext';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { cartMain, change } from '../constant';
import type { CartLine } from '../rules/lines';
import { closeLayer, openLayer } from './layers';
import { onCheckMarketingClick, onStepperClick, promotionOf } from './lines';
import { loaded } from './load';
import { awaited } from './underWay';

/** Loads the goods for the chooser, without flash sales and snap-ups: these aren't bought through the cart. */
async function fnFindSpuDetails(
  skuId: string,
  { buyCount, marketingId }: Partial<CartLine> = {},
): Promise<SpuContext | undefined> {
  const answer = await ask(`GET /goods/${isLoginOrNotOpen() ? '' : 'unLogin/'}new/sku/:skuId`, { skuId });
  if (!succeeded(answer)) return void tipFailure(answer);
  const { goods, goodsInfo } = answer.context;
  if (!goods || !goodsInfo) return undefined;
  const excluded: (number | undefined)[] = [MarketingTypeEnum.FlashSale, MarketingTypeEnum.SnapUp];
  const marketingPluginLabels = goodsInfo.marketingPluginLabels?.filter(
    ({ marketingType }) => !excluded.includes(marketingType),
  );
  const spu = await combinGoodsInfo({
    ...answer.context,
    skuId,
    buyCount,
    marketingId,
    goodsInfo: { ...goodsInfo, marketingPluginLabels },
    // Treated as retail, because here wholesale goods are also replaced by a single SKU.
    goods: { ...goods, saleType: 1 },
  }).catch((failure: ApiResponse) => failure);
  return 'goodsInfos' in spu ? spu : void tipFailure(spu);
}

/** The last requested SKU. Answers for another one are too late. */
let latestSkuId = '';

/** Loads another SKU into the chooser. Returns false if that fails. */
export async function getCurrentSkuGoodsInfo(skuId: string): Promise<boolean> {
  latestSkuId = skuId;
  const { layer, lines } = cartMain.read();
  const line = layer?.kind === 'spec' ? lines[layer.goodsInfoId] : undefined;
  const marketingId = line && promotionOf(line.goodsInfoId);
  const spuGoodsDetailInfos = await fnFindSpuDetails(skuId, { ...line, marketingId });
  if (spuGoodsDetailInfos && latestSkuId === skuId) cartMain.set({ spuGoodsDetailInfos });
  return Boolean(spuGoodsDetailInfos);
}

export async function onsSpecsModalClick(goodsInfoId: string): Promise<void> {
  cartMain.set({ spuGoodsDetailInfos: undefined });
  const layer = { kind: 'spec', goodsInfoId } as const;
  openLayer(layer);
  const isThere = await getCurrentSkuGoodsInfo(goodsInfoId);
  if (!isThere && cartMain.read().layer === layer) closeLayer();
}

type Chosen = { goodsInfoId: string; num: number };

async function replaceLine(before: string, sku: Chosen): Promise<boolean> {
  // A count of the old line that is sent later would put it back into the cart.
  await countsSent();
  if (!(await changePurchase([before], sku))) return false;
  // If the old line was ticked, tick the new one. This also survives the reload of the cart.
  const { checkedIds } = cartMain.read();
  if (checkedIds.includes(before)) rememberAdded([sku.goodsInfoId]);
  change({ checkedIds: checkedIds.map((id) => (id === before ? sku.goodsInfoId : id)) });
  return loaded();
}

/** Applies the chosen count and promotion to the line, and replaces it if another SKU was chosen. */
export const onRetailChoose2Confirm = awaited(
  async (before: string, sku: Chosen, marketingId?: Id | null): Promise<boolean> => {
    closeLayer();
    const isSame = sku.goodsInfoId === before;
    const isTaken = await (isSame ? onStepperClick(before, sku.num) : replaceLine(before, sku));
    return isTaken && (marketingId == null || onCheckMarketingClick(sku.goodsInfoId, String(marketingId)));
  },
);
