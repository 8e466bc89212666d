import { ask } from '~/api/ask';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import { choosable } from '~/tykit/biz/cart/choosable';
import { choosePromotion } from '~/tykit/biz/cart/choosePromotion';
import { changePurchase } from '~/tykit/biz/cart/purchase';
import { combinGoodsInfo, type SpuContext } from '~/tykit/biz/choose/spu/spuContext';
import { type Labels, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { cartMain, change } from '../constant';
import { closeLayer, openLayer } from './layers';
import { onStepperClick } from './lines';
import { init } from './load';
import { awaited } from './underWay';

/** The cart takes no part in rushes. */
async function fnFindSpuDetails(skuId: string, buyCount?: number): Promise<SpuContext | undefined> {
  const answer = await ask(`GET /goods/${isLoginOrNotOpen() ? '' : 'unLogin/'}new/sku/:skuId`, { skuId });
  if (!succeeded(answer)) return void tipFailure(answer);
  const { goods, goodsInfo } = answer.context;
  if (!goods || !goodsInfo) return undefined;
  const left: (number | undefined)[] = [MarketingTypeEnum.FlashSale, MarketingTypeEnum.SnapUp];
  const marketingPluginLabels = goodsInfo.marketingPluginLabels?.filter(
    ({ marketingType }) => !left.includes(marketingType),
  );
  const spu = await combinGoodsInfo({
    ...answer.context,
    skuId,
    buyCount,
    goodsInfo: { ...goodsInfo, marketingPluginLabels },
    // Wholesale goods too are changed for one other SKU here.
    goods: { ...goods, saleType: 1 },
  }).catch((failure: ApiResponse) => failure);
  return 'goodsInfos' in spu ? spu : void tipFailure(spu);
}

/** The SKU that was asked for last: any other one comes too late. */
let asked = '';

/** Shows another SKU in the chooser. Gives false when it can't be had. */
export async function getCurrentSkuGoodsInfo(skuId: string): Promise<boolean> {
  asked = skuId;
  const { layer, lines } = cartMain.read();
  const line = layer?.kind === 'spec' ? lines[layer.goodsInfoId] : undefined;
  const spuGoodsDetailInfos = await fnFindSpuDetails(skuId, line?.buyCount);
  if (spuGoodsDetailInfos && asked === skuId) cartMain.set({ spuGoodsDetailInfos });
  return Boolean(spuGoodsDetailInfos);
}

export async function onsSpecsModalClick(goodsInfoId: string): Promise<void> {
  cartMain.set({ spuGoodsDetailInfos: undefined });
  const layer = { kind: 'spec', goodsInfoId } as const;
  openLayer(layer);
  const isThere = await getCurrentSkuGoodsInfo(goodsInfoId);
  if (!isThere && cartMain.read().layer === layer) closeLayer();
}

type Chosen = { goodsInfoId: string; num: number; marketingPluginLabels?: Labels };

/** The line has the chosen count; another SKU takes its place. */
export const onRetailChoose2Confirm = awaited(async (before: string, sku: Chosen): Promise<void> => {
  const { marketingId = '' } = cartMain.read().lines[before] ?? {};
  closeLayer();
  if (sku.goodsInfoId === before) return onStepperClick(before, sku.num);
  if (!(await changePurchase([before], sku))) return;
  // The cart loads again: the new line is ticked where the old one was.
  change({ checkedIds: cartMain.read().checkedIds.map((id) => (id === before ? sku.goodsInfoId : id)) });
  // Its promotion comes along, where the other SKU takes part in it too.
  if (!choosable(sku.marketingPluginLabels).some((label) => String(label.marketingId) === marketingId)) return;
  await choosePromotion(sku.goodsInfoId, marketingId);
  await init();
});
