import { ask } from '../../../api/ask';
import { succeeded } from '../../../core/request/answer';
import { cache } from '../../../core/storage/keys';
import { storage } from '../../../core/storage/storage';
import { isLoginOrNotOpen } from '../../../tykit/biz/account/loggedIn';
import { isExistSomeMarketing, MarketingTypeEnum } from '../../../tykit/biz/price/marketing';
import { FindArea } from '../../../tykit/biz/region/FindArea';
import { TYkit } from '../../../tykit/biz/TYkit';
import type { DetailState, PageAddress } from '../state';
import { type Part, partOf } from './part';

const JD = 1;
const BY_COUNT = 1;
const { FlashSale, SnapUp, Presale, Reserve } = MarketingTypeEnum;

/** The address that was chosen for goods, or else the customer's default one. Visitors have none. */
export async function findAddress(): Promise<PageAddress | undefined> {
  if (!isLoginOrNotOpen()) return undefined;
  const chosen = await storage.getJson<PageAddress>(cache.GOODS_DETAIL_ADDRESS).catch(() => undefined);
  if (chosen?.deliveryAddressId) return chosen;
  const { context } = await ask('GET /customer/addressinfo');
  return context?.deliveryAddressId ? (context as PageAddress) : undefined;
}

/** The names of the address's region. */
export async function loadAddressNames(address: PageAddress): Part {
  const { provinceId, cityId, areaId, streetId, deliveryAddress = '' } = address;
  const region = await FindArea.addressInfo(provinceId, cityId, areaId, streetId);
  return {
    defaultAddr: {
      ...address,
      addressDetail: `${region.addressDetail || address.addressDetail || ''}${deliveryAddress}`,
      cityName: region.cityName || address.cityName,
      areaName: region.areaName || address.areaName,
    },
  };
}

/** Whether the buyer must complete the address. Without an answer it is taken as it is. */
export const loadAddressCheck = ({ provinceId, cityId, areaId, streetId }: PageAddress): Part =>
  partOf(
    ask('POST /platformaddress/verifyAddress', { body: { provinceId, cityId, areaId, streetId } }),
    (needComplete) => ({ needComplete: Boolean(needComplete) }),
  );

/** When an outside source delivers to the address. */
export async function loadPromise({ goodsInfo, defaultAddr, flashsaleGoods }: DetailState): Part {
  if (goodsInfo?.thirdPlatformType !== JD || !defaultAddr) return { vopPromise: {} };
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

/** Whether what sending the goods costs can be told before they are ordered. */
export function hasFreight({ goodsInfo, goods, pointsGoodsId, defaultAddr }: DetailState): boolean {
  if (!goodsInfo || !defaultAddr?.cityId || pointsGoodsId || goodsInfo.thirdPlatformType === JD) return false;
  if (TYkit.isVirtualGoods(goods?.goodsType)) return false;
  return !isExistSomeMarketing(goodsInfo.marketingPluginLabels, [FlashSale, SnapUp, Presale, Reserve]);
}

export async function loadFreight(state: DetailState): Part {
  const { goodsInfo, defaultAddr, goodsIntervalPrices } = state;
  if (!defaultAddr?.cityId || !goodsInfo) return undefined;
  if (!hasFreight(state)) return { freightInfo: {} };
  const { provinceId = '', cityId, cityName = '北京市', areaId = '' } = defaultAddr;
  const price = goodsInfo.priceType === BY_COUNT ? goodsIntervalPrices[0]?.price : goodsInfo.salePrice;
  const body = { goodsInfoId: goodsInfo.goodsInfoId, num: 1, price: price ?? 0, provinceId, cityId, cityName, areaId };
  const answer = await ask('POST /goods/freightInfo', { body });
  const freight = succeeded(answer) ? answer.context : {};
  // Goods that are delivered again and again can't be collected with others.
  return { freightInfo: goodsInfo.isBuyCycle === 1 ? { ...freight, collectFlag: false } : freight };
}
