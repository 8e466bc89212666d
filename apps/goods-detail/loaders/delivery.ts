import { ask } from '~/api/ask';
import { ThirdPlatformType } from '~/api/records/goods';
import { partOf, succeeded } from '~/core/request/answer';
import type { Part } from '~/tykit/biz/goods/page/part';
import { isExistSomeMarketing, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { BY_QUANTITY } from '~/tykit/biz/price/prices';
import { TYkit } from '~/tykit/biz/TYkit';
import type { DeliveryState, DetailState } from '../state';

const { FlashSale, SnapUp, Presale, Reserve } = MarketingTypeEnum;

/** The delivery time that an outside source promises for the address. */
export async function loadPromise({ goodsInfo, defaultAddr, flashsaleGoods }: DetailState): Part<DeliveryState> {
  if (goodsInfo?.thirdPlatformType !== ThirdPlatformType.JD || !defaultAddr) return { vopPromise: {} };
  const { provinceId, cityId, areaId, streetId } = defaultAddr;
  const isFlash = isExistSomeMarketing(goodsInfo.marketingPluginLabels, [FlashSale]);
  const body = {
    goodsInfoId: goodsInfo.goodsInfoId,
    num: 1,
    flashSaleGoodsId: isFlash ? flashsaleGoods?.flashSaleGoodsId : undefined,
    ...{ provinceId, cityId, areaId, streetId },
  };
  return partOf(ask('POST /goods/vop/promise', { body }), (vopPromise) => ({ vopPromise }));
}

/** Whether freight can be calculated before the order. */
export function hasFreight({ goodsInfo, goods, pointsGoodsId, defaultAddr }: DetailState): boolean {
  if (!goodsInfo || !defaultAddr?.cityId || pointsGoodsId || goodsInfo.thirdPlatformType === ThirdPlatformType.JD)
    return false;
  if (TYkit.isVirtualGoods(goods?.goodsType)) return false;
  return !isExistSomeMarketing(goodsInfo.marketingPluginLabels, [FlashSale, SnapUp, Presale, Reserve]);
}

export async function loadFreight(state: DetailState): Part<DeliveryState> {
  const { goodsInfo, defaultAddr, goodsIntervalPrices } = state;
  if (!defaultAddr?.cityId || !goodsInfo) return undefined;
  if (!hasFreight(state)) return { freightInfo: {} };
  const { provinceId = '', cityId, cityName = '北京市', areaId = '' } = defaultAddr;
  const price = goodsInfo.priceType === BY_QUANTITY ? goodsIntervalPrices[0]?.price : goodsInfo.salePrice;
  const body = { goodsInfoId: goodsInfo.goodsInfoId, num: 1, price: price ?? 0, provinceId, cityId, cityName, areaId };
  const answer = await ask('POST /goods/freightInfo', { body });
  const freight = succeeded(answer) ? answer.context : {};
  // Goods with repeated deliveries can't be combined with others for free delivery.
  return { freightInfo: goodsInfo.isBuyCycle === 1 ? { ...freight, collectFlag: false } : freight };
}
