import type { TradeConfirmRequest, TradeMarketing } from '~/api/records/checkout';
import type { PurchaseProgram } from '~/tykit/biz/checkout/carryOver';
import type { CartAddress } from '../constant';
import { partsOf } from './exchange';
import { isBuyable } from './lines';
import type { CartFacts, WorkedOut } from './workOut';

type Cart = CartFacts & WorkedOut & { currentAddressInfo?: CartAddress };

/** The promotions of these SKUs with the reached level or chosen gifts. `all` includes promotions without either. */
function promotionsOf(
  { stores, marketingTextObj, giftInfosObj }: Cart,
  skuIds: readonly string[],
  all = false,
): TradeMarketing[] {
  const promotions = new Map<string, TradeMarketing>();
  for (const { key, marketingInfo, goodsInfoIds } of stores.flatMap(({ goodsGroupList }) => goodsGroupList)) {
    const ids = goodsInfoIds.filter((id) => skuIds.includes(id));
    const marketingId = String(marketingInfo?.marketingId);
    const gifts = giftInfosObj[marketingId];
    const { reductionLevelId, discountLevelId, id } = marketingTextObj[key]?.rule ?? {};
    const levelId = gifts ? gifts.currentGiftLevelId : (reductionLevelId ?? discountLevelId ?? id);
    const earlier = promotions.get(marketingId);
    if (!marketingInfo || !ids.length || !(levelId || earlier || all)) continue;
    // A promotion of several stores takes its level from the first of them.
    promotions.set(marketingId, {
      giftSkuIds: gifts?.currentGoodsInfos.map(({ goodsInfoId }) => goodsInfoId) ?? [],
      marketingId: Number(marketingId),
      marketingLevelId: levelId ? Number(levelId) : null,
      ...earlier,
      skuIds: [...(earlier?.skuIds ?? []), ...ids],
    });
  }
  return [...promotions.values()];
}

/** With a chosen offer the request names all exchange purchases, and the goods that count towards them. */
function exchangesOf({ preferentialMarketTotalObj, checkedPreferentialIdList }: Cart): TradeMarketing[] {
  if (!checkedPreferentialIdList.length) return [];
  const chosen = checkedPreferentialIdList.map(partsOf);
  return Object.entries(preferentialMarketTotalObj).map(([marketingId, { goodsInfoIds }]) => {
    const offers = chosen.filter((offer) => offer.marketingId === marketingId);
    return {
      marketingId: Number(marketingId),
      preferentialSkuIds: offers.map(({ goodsInfoId }) => goodsInfoId),
      marketingLevelId: offers.length ? Math.max(...offers.map(({ levelId }) => Number(levelId))) : null,
      skuIds: goodsInfoIds,
    };
  });
}

/** The purchase that "结算" asks the server to prepare: exactly the ticked lines, with their promotions. */
export function purchaseOf(cart: Cart, forceConfirm = false): TradeConfirmRequest {
  const { goodsInfoList, checkedIds, currentAddressInfo: address } = cart;
  const lines = goodsInfoList.filter((line) => checkedIds.includes(line.goodsInfoId) && isBuyable(line));
  return {
    addressId: address?.addressId ?? null,
    areaId: address?.areaId ? Number(address.areaId) : null,
    detailAddress: address?.addressInfo ?? null,
    forceConfirm,
    tradeItems: lines.map(({ goodsInfoId, buyCount, pluginType }) => ({
      skuId: goodsInfoId,
      num: buyCount,
      pluginType,
    })),
    tradeMarketingList: [
      ...promotionsOf(
        cart,
        lines.map(({ goodsInfoId }) => goodsInfoId),
      ),
      ...exchangesOf(cart),
    ],
  };
}

/** The purchase as the device stores it. It names all promotions: goods added later may reach their thresholds. */
export const programOf = (cart: Cart, request: TradeConfirmRequest): PurchaseProgram => ({
  ...request,
  tradeType: 'confirm',
  tradeMarketingList: [
    ...promotionsOf(
      cart,
      request.tradeItems.map(({ skuId }) => skuId),
      true,
    ),
    ...exchangesOf(cart),
  ],
});
