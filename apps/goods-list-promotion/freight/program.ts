import type { TradeMarketing } from '~/api/records/checkout';
import type { DeliveryAddressVO } from '~/api/records/customers';
import type { ListedSku } from '~/api/records/discovery';
import type { PurchaseProgram } from '~/tykit/biz/checkout/carryOver';
import { addressKey } from '~/tykit/biz/choose/buyAtOnce';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';

type Line = { skuId: string; num: number };
type Sku = Pick<ListedSku, 'goodsInfoId' | 'marketingPluginLabels'>;

const linesOf = (program: PurchaseProgram): readonly Line[] =>
  program.tradeType === 'confirm' ? program.tradeItems : program.tradeItemRequests;

/** How many pieces of each SKU are to be bought. */
export const countsIn = (program: PurchaseProgram): Record<string, number> =>
  Object.fromEntries(linesOf(program).map(({ skuId, num }) => [skuId, num]));

/** Of the promotions that a SKU could take part in it takes the first one, and exchange purchases besides. */
function joined(list: readonly TradeMarketing[], { goodsInfoId, marketingPluginLabels }: Sku): TradeMarketing[] {
  let hasOne = false;
  return list.map((promotion) => {
    const label = marketingPluginLabels?.find(
      ({ marketingId }) => String(marketingId) === String(promotion.marketingId),
    );
    const isExtra = label?.marketingType === MarketingTypeEnum.Preferential;
    if (!label || (hasOne && !isExtra)) return promotion;
    hasOne ||= !isExtra;
    return { ...promotion, skuIds: [...new Set([...promotion.skuIds, goodsInfoId])] };
  });
}

const left = (list: readonly TradeMarketing[], skuId: string): TradeMarketing[] =>
  list
    .map((promotion) => ({ ...promotion, skuIds: promotion.skuIds.filter((id) => id !== skuId) }))
    .filter(({ skuIds }) => skuIds.length);

/** More goods can reach a higher level, which the server finds; only who has chosen gifts or offers has chosen their level. */
const atBestLevel = (list: readonly TradeMarketing[]): TradeMarketing[] =>
  list.map((promotion) =>
    promotion.giftSkuIds?.length || promotion.preferentialSkuIds?.length
      ? promotion
      : { ...promotion, marketingLevelId: null },
  );

/** The same purchase for the address that the buyer has chosen meanwhile. */
export function sentTo(program: PurchaseProgram, address: Partial<DeliveryAddressVO> | undefined): PurchaseProgram {
  if (!address?.provinceId) return program;
  const { areaId, deliveryAddress: detailAddress } = address;
  const addressId = addressKey(address);
  return program.tradeType === 'confirm'
    ? { ...program, addressId, areaId: Number(areaId) || null, detailAddress: detailAddress ?? null }
    : { ...program, addressId, detailAddress };
}

/** The purchase with so many pieces of a SKU altogether. */
export function withCount(program: PurchaseProgram, sku: Sku, num: number): PurchaseProgram {
  const skuId = sku.goodsInfoId;
  const change = <L extends Line>(lines: readonly L[], added: L): L[] => {
    if (num <= 0) return lines.filter((line) => line.skuId !== skuId);
    const isThere = lines.some((line) => line.skuId === skuId);
    return isThere ? lines.map((line) => (line.skuId === skuId ? { ...line, num } : line)) : [...lines, added];
  };
  if (program.tradeType === 'immediateBuy')
    return { ...program, tradeItemRequests: change(program.tradeItemRequests, { skuId, num }) };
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
