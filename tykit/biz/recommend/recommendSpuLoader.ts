import { ask } from '~/api/ask';
import type { SkuDetail } from '~/api/records/goods';
import type { FlashSaleGoodsVO } from '~/api/records/promotions';
import { tip } from '~/core/msg';
import { type ApiResponse, isDecided, soon, succeeded, tipFailure } from '~/core/request/answer';
import { isSameId } from '~/core/util/sameId';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { combinGoodsInfo, type SpuContext } from '../choose/spu/spuContext';
import { isSoldOut } from '../goods/rush';
import { isExistSomeMarketing, MarketingTypeEnum } from '../price/marketing';

/** The running flash sale of a SKU, in the format of the choosers. */
async function flashSaleOf({ goods, goodsInfo }: SkuDetail): Promise<Partial<SpuContext>> {
  const isFlash = isExistSomeMarketing(goodsInfo?.marketingPluginLabels, [MarketingTypeEnum.FlashSale]);
  const sale = await recommendSpuLoader.handleFlashFlag(isFlash, goods?.goodsId ?? '', goodsInfo?.goodsInfoId);
  return sale.goodsInfoId ? { flashsaleGoods: sale, flashsaleGoodsFlag: true } : {};
}

const GONE = '该商品已失效,请刷新列表';

/** Loads the data that a spec chooser needs for recommended goods. */
export const recommendSpuLoader = {
  /** The running flash sale of a SKU; empty if there is none, or too little stock left for one buyer. */
  async handleFlashFlag(isFlash: boolean | undefined, goodsId: string, skuId = ''): Promise<Partial<FlashSaleGoodsVO>> {
    if (!isFlash) return {};
    const { context } = await soon(ask('GET /flashsalebase/:goodsId/isInProgress', { goodsId }));
    const open = (context?.flashSaleGoodsVOS ?? []).filter(
      (rush) => isSameId(rush.goodsInfoId, skuId) && !isSoldOut(rush),
    );
    return open.at(-1) ?? {};
  },

  /** Loads goods with their specs and flash sale, or tells that they are no longer sold. `tell` reports a failure. */
  async querySpuAndOpenSpec(
    skuId: string,
    isGoodsList = false,
    tell: (failure: ApiResponse) => void = tipFailure,
  ): Promise<SpuContext | undefined> {
    const answer = await ask(`GET /goods/${isLoginOrNotOpen() ? '' : 'unLogin/'}new/sku/:skuId`, { skuId });
    if (!succeeded(answer)) return void tell(answer);
    const { goods } = answer.context;
    if (!goods) return void tip(GONE);
    const detail = { ...answer.context, goods, ...(isGoodsList && { pathname: 'goodsList' }) };
    const [spu, sale] = await Promise.all([
      combinGoodsInfo(detail).catch((failure: ApiResponse) => failure),
      flashSaleOf(detail),
    ]);
    if (!('goodsInfos' in spu)) return void tell(spu);
    return spu.goodsInfos.length ? { ...spu, ...sale, skuId } : void tip(GONE);
  },

  /** Whether the store may still sell the SKU. If it doesn't, the user is told why. */
  async findStoreInfoBySkuId(skuId: string): Promise<boolean> {
    const answer = await soon(
      ask(`POST /store/${isLoginOrNotOpen() ? '' : 'unLogin/'}storeInfoBySkuId`, { body: { skuId } }),
    );
    const isSold = succeeded(answer) || !isDecided(answer);
    if (!isSold) tipFailure(answer);
    return isSold;
  },
};
