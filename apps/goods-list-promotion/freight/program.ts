import type { TradeMarketing } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { ListedSku } from '~/api/records/discovery';
import { isSameId } from '~/core/util/sameId';
import { choosable } from '~/tykit/biz/cart/choosable';
import type { PurchaseProgram } from '~/tykit/biz/checkout/carryOver';
import { addressKey } from '~/tykit/biz/choose/buyAtOnce';
import { getMarketingMulit, MarketingTypeEnum } from '~/tykit/biz/price/marketing';

type Line = { skuId: string; num: number };
type Sku = Pick<ListedSku, 'goodsInfoId' | 'marketingPluginLabels'>;

const linesOf = (program: PurchaseProgram): readonly Line[] =>
  program.tradeType === 'confirm' ? program.tradeItems : program.tradeItemRequests;

/** The number of pieces of each SKU. */
export const countsIn = (program: PurchaseProgram): Record<string, number> =>
  Object.fromEntries(linesOf(program).map(({ skuId, num }) => [skuId, num]));

/** The promotion that the cart would choose for the goods. */
const ownPromotion = ({ marketingPluginLabels }: Sku): Id | undefined =>
  choosable(marketingPluginLabels)[0]?.marketingId;

/** Adds a SKU to the promotion that the cart would choose for it, and to its exchange purchases. */
function joined(list: readonly TradeMarketing[], sku: Sku): TradeMarketing[] {
  const promotionId = ownPromotion(sku);
  const isOwn = ({ marketingId }: TradeMarketing) => isSameId(marketingId, promotionId);
  const exchanges = getMarketingMulit(sku.marketingPluginLabels, MarketingTypeEnum.Preferential);
  const isNew = promotionId !== undefined && !list.some(isOwn);
  return [...list, ...(isNew ? [{ marketingId: Number(promotionId), marketingLevelId: null, skuIds: [] }] : [])].map(
    (promotion) =>
      isOwn(promotion) || exchanges.some(({ marketingId }) => isSameId(marketingId, promotion.marketingId))
        ? { ...promotion, skuIds: [...new Set([...promotion.skuIds, sku.goodsInfoId])] }
        : promotion,
  );
}

const left = (list: readonly TradeMarketing[], skuId: string): TradeMarketing[] =>
  list
    .map((promotion) => ({ ...promotion, skuIds: promotion.skuIds.filter((id) => id !== skuId) }))
    .filter(({ skuIds }) => skuIds.length);

/**
 * Leaves the level open where the buyer has chosen neither gifts nor offers: more goods can reach a higher level, and
 * the server then finds it with its gifts.
 */
const atBestLevel = (list: readonly TradeMarketing[]): TradeMarketing[] =>
  list.map((promotion) =>
    promotion.giftSkuIds?.length || promotion.preferentialSkuIds?.length
      ? promotion
      : { ...promotion, marketingLevelId: null, giftSkuIds: undefined },
  );

/** The purchase with the address that the buyer has chosen meanwhile. */
export function sentTo(program: PurchaseProgram, address: Partial<DeliveryAddressVO> | undefined): PurchaseProgram {
  if (!address?.provinceId) return program;
  const { areaId, deliveryAddress: detailAddress } = address;
  const addressId = addressKey(address);
  return program.tradeType === 'confirm'
    ? { ...program, addressId, areaId: Number(areaId) || null, detailAddress: detailAddress ?? null }
    : { ...program, addressId, detailAddress };
}

/** The purchase with `num` pieces of the SKU in total. */
export function withCount(program: PurchaseProgram, sku: Sku, num: number): PurchaseProgram {
  const skuId = sku.goodsInfoId;
  const change = <L extends Line>(lines: readonly L[], added: L): L[] => {
    if (num <= 0) return lines.filter((line) => line.skuId !== skuId);
    const isThere = lines.some((line) => line.skuId === skuId);
    return isThere ? lines.map((line) => (line.skuId === skuId ? { ...line, num } : line)) : [...lines, added];
  };
  if (program.tradeType === 'immediateBuy')
    return {
      ...program,
      tradeItemRequests: change(program.tradeItemRequests, { skuId, num, marketingId: ownPromotion(sku) }),
    };
  const isThere = program.tradeItems.some((line) => line.skuId === skuId);
  const promotions = program.tradeMarketingList;
  return {
    ...program,
    tradeItems: change(program.tradeItems, { skuId, num, pluginType: 0 }),
    tradeMarketingList: atBestLevel(
      num <= 0 ? left(promotions, skuId) : isThere ? promotions : joined(promotions, sku),
    ),
  };
}
