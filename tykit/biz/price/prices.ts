import { serverNow } from '~/api/serverClock';
import { session } from '~/core/session';
import { addZero } from '~/core/util/format';
import { isLoginOrNotOpen } from '../account/loggedIn';
import {
  getMarketing,
  getMarketingMulit,
  isExist,
  isExistSpecialMarketing,
  type Labels,
  type MarketingMap,
  type MarketingPluginLabelVO,
  type MarketingType,
  MarketingTypeEnum,
} from './marketing';

const {
  FlashSale,
  SnapUp,
  Groupon,
  Presale,
  Reserve,
  Distribution,
  MemberLevelPrice,
  MemberPrice,
  EnterprisePrice,
  PayMemberLevelPrice,
  NewPrice,
} = MarketingTypeEnum;

/** In yuan. An absent price is unknown, not 0. */
type Price = number | null | undefined;

/** `priceType` of goods whose price falls with the quantity. */
export const BY_QUANTITY = 1;

/** Whether the user is logged in and has a paid membership that has not ended. */
export const isPaidMember = () => isLoginOrNotOpen() && session.isPaymember && serverNow() < session.paidUntil;

/** The price type of paid members, if the present user is one. */
const forPaidMembers = (): MarketingType[] => (isPaidMember() ? [PayMemberLevelPrice] : []);

/** The first price that the labels of these types have, or else the base price. Absent without such labels. */
function activityPrice(
  map: MarketingMap,
  types: readonly MarketingType[],
  basePrice: Price,
): { price: Price } | undefined {
  const labels = types.flatMap((type) => map[type] ?? []);
  if (!labels.length) return undefined;
  return { price: labels.map((label) => label.pluginPrice).find((price) => price != null) ?? basePrice };
}

function plainPrice(map: MarketingMap, priceType: Price, intervalPrice: Price, basePrice: Price): { price: Price } {
  return { price: priceType === BY_QUANTITY && !isExist(map, Distribution) ? intervalPrice : basePrice };
}

/** The price in a list of goods. */
export function showActivityPrice(map: MarketingMap, priceType: Price, intervalPrice: Price, basePrice: Price): Price {
  const { price } =
    activityPrice(map, [FlashSale, SnapUp, Groupon, Reserve, MemberLevelPrice, Presale], basePrice) ??
    plainPrice(map, priceType, intervalPrice, basePrice);
  return price;
}

/** The price on the goods page and in the spec choosers: what this customer pays outside a group purchase. */
export function showPriceForDetail(
  map: MarketingMap,
  priceType: Price,
  intervalPrice: Price,
  basePrice: Price,
  linePrice: Price,
): { price: Price; showLinePrice: number } {
  const { price } =
    activityPrice(map, [FlashSale, SnapUp, Reserve, MemberPrice, MemberLevelPrice, ...forPaidMembers()], basePrice) ??
    activityPrice(map, [Presale], basePrice) ??
    plainPrice(map, priceType, intervalPrice, basePrice);
  return { price, showLinePrice: getLinePrice(price, basePrice, linePrice) };
}

/** The price to strike through beside the shown one; 0 for none. */
export function getLinePrice(shownPrice: Price, basePrice: Price, linePrice: Price): number {
  const reference = linePrice || basePrice || 0;
  return (shownPrice ?? 0) >= reference ? 0 : reference;
}

/** The line price, given only while an activity's price replaces the usual one. */
export function showLinePrice(map: MarketingMap, linePrice: Price): Price {
  const presale = map[Presale];
  const replaced = isExistSpecialMarketing(map) && !isExist(map, Distribution) && (!presale || presale.pluginPrice);
  return replaced ? linePrice : undefined;
}

export function showMarketingPrice(map: MarketingMap = {}): Price {
  const running = [FlashSale, SnapUp, Groupon, Reserve].find((type) => isExist(map, type));
  if (running) return map[running]?.pluginPrice;
  return map[Presale]?.pluginPrice || map[Distribution]?.pluginPrice;
}

/** A price that is shown beside the main one. Absent while an activity replaces it. */
const beside = (map: MarketingMap, price: Price): number | undefined =>
  isExistSpecialMarketing(map) ? undefined : (price ?? undefined);

export const showEnterprisePrice = (map: MarketingMap) => beside(map, map[EnterprisePrice]?.pluginPrice);
export const showNewPrice = (map: MarketingMap) => beside(map, map[NewPrice]?.pluginPrice);
export const showFansPrice = (map: MarketingMap) =>
  beside(map, map[MemberLevelPrice]?.pluginPrice ?? map[MemberPrice]?.pluginPrice);
export const showPayMemberAndFansPrice = (map: MarketingMap) =>
  beside(map, map[PayMemberLevelPrice]?.pluginPrice)?.toString();

export function showFansPriceToString(map: MarketingMap, points?: Price): string | undefined {
  const price = showFansPrice(map);
  return price === undefined ? undefined : inWords(price, points);
}

export function showPayMemberAndFansPriceToString(map: MarketingMap, points?: Price): string | undefined {
  const price = showPayMemberAndFansPrice(map);
  return price ? inWords(price, points) : undefined;
}

function inWords(price: number | string, points: Price): string {
  if (!points) return `¥${addZero(price)}`;
  return `${points}积分+${price === '' ? '' : `¥${addZero(price)}`}`;
}

/** The price on a shared card. If any of `keep` is true, the given price stays. */
export function getSharePrice(
  labels: Labels | undefined,
  price: Price,
  ...keep: (boolean | undefined)[]
): { price: Price } {
  if (keep.some(Boolean)) return { price };
  const [running] = [SnapUp, FlashSale, Presale, Reserve].flatMap((type) => getMarketing(labels, type) ?? []);
  return { price: running?.pluginPrice || price };
}

/** The price that is recorded when goods are put into the cart. */
export function getBestPriceForAdd<Market extends Price>(
  labels: Labels | undefined,
  marketPrice: Market,
): number | Market {
  const last = (types: MarketingType[]) => getMarketingMulit(labels, types).at(-1)?.pluginPrice;
  return last([EnterprisePrice]) ?? last([MemberLevelPrice, MemberPrice, ...forPaidMembers()]) ?? marketPrice;
}

interface PurchaseOptions {
  /** The price of goods from an outside source. No label lowers it. */
  vopPrice?: Price;
  isOpenPaymember?: boolean;
  isEnterpriseCustomer?: boolean;
  activityPrice?: Price;
}

/** The price that a customer pays, with the fields of the label that gives it. `labels` are those of a SKU, by type. */
export const getActualPurchasePrice =
  (labels: MarketingMap | null | undefined) =>
  (price: Price) =>
  (options: PurchaseOptions): { actualPurchasePrice: number } & MarketingPluginLabelVO => {
    if (options.vopPrice && options.vopPrice > 0) return { actualPurchasePrice: options.vopPrice };
    const types: MarketingType[] = [MemberLevelPrice, MemberPrice];
    if (options.isEnterpriseCustomer) types.push(EnterprisePrice);
    if (options.isOpenPaymember) types.push(PayMemberLevelPrice);
    const allLabels = Object.values(labels ?? {}).flatMap((label) => label ?? []);
    const offers = isLoginOrNotOpen() ? getMarketingMulit(allLabels, types) : [];
    const lowest = Math.min(price || 0, ...offers.flatMap((label) => label.pluginPrice ?? []));
    const chosen = offers.find((label) => label.pluginPrice === lowest);
    return { actualPurchasePrice: options.activityPrice || lowest, ...chosen };
  };
