import { useSyncExternalStore } from 'react';
import type { GoodsInfoVO } from '~/api/records/goods';
import type { BookingSaleVO } from '~/api/records/promotions';
import { msg } from '~/core/msg';
import { isEnterpriseCustomer } from '../account/loggedIn';
import { isResold } from '../goods/commission';
import { getMarketings, type Labels, type MarketingPluginLabelVO, MarketingTypeEnum } from './marketing';
import {
  BY_QUANTITY,
  getActualPurchasePrice,
  getLinePrice,
  isPaidMember,
  showActivityPrice,
  showPriceForDetail,
} from './prices';
import { isGroupon } from './switches';

const { FlashSale, SnapUp, Groupon, Presale, Reserve, PayMemberLevelPrice } = MarketingTypeEnum;

/** The fields that a price depends on. Every kind of SKU record has them. */
export interface PricedSku
  extends Pick<
    GoodsInfoVO,
    | 'marketPrice'
    | 'salePrice'
    | 'linePrice'
    | 'priceType'
    | 'intervalMinPrice'
    | 'intervalMaxPrice'
    | 'buyPoint'
    | 'distributionGoodsAudit'
    | 'payMemberPrice'
    | 'payMemberLabel'
  > {
  marketingPluginLabels?: Labels;
  bookingSaleVO?: BookingSaleVO | null;
}

/**
 * Where the price is shown. Lists open group goods as a group purchase, so there they have the group's price. The
 * prices of flash sales don't apply in the cart.
 */
export type Place = 'page' | 'list' | 'cart';

export interface Offer {
  /** In yuan, for one piece. Absent where the record has no price: such goods are not free. */
  price?: number;
  /** `price` holds for larger quantities only. */
  isFrom: boolean;
  /** The label of the special price; empty for a usual price. */
  label: MarketingPluginLabelVO;
  /** The former price, struck through; 0 for none. */
  linePrice: number;
  /** The lower price that a paid membership would give, for a user without one. */
  paidMember?: MarketingPluginLabelVO;
  /** The deposit in yuan, for goods that are paid in two parts. */
  deposit?: number;
}

/**
 * A SKU's price for the present user: that of a running activity, or else the lowest that he is entitled to. All
 * screens take their prices from here, so that they show what the order charges.
 */
export function offerOf(sku: PricedSku, screen: Place = 'page'): Offer {
  const { priceType, intervalMinPrice, marketPrice, linePrice, buyPoint } = sku;
  // As in the cart, the prices of flash sales don't apply to goods that are paid with points.
  const place = buyPoint ? 'cart' : screen;
  const isHere = ({ marketingType }: MarketingPluginLabelVO) =>
    place !== 'cart' || (marketingType !== FlashSale && marketingType !== SnapUp);
  const labels = getMarketings(sku.marketingPluginLabels?.filter(isHere));
  const isInGroup = place === 'list' && isGroupon(labels, buyPoint);
  // The price of the running activity; without one the usual price.
  const shownPrice = isInGroup
    ? showActivityPrice(labels, priceType, intervalMinPrice, marketPrice)
    : showPriceForDetail(labels, priceType, intervalMinPrice, marketPrice, linePrice).price;
  // Records of resold goods may have no labels. Their own price is then in `salePrice`, beside the usual one.
  const isUnlabelled = !sku.marketingPluginLabels && priceType !== BY_QUANTITY && isResold(sku);
  const usual = (isUnlabelled && sku.salePrice) || shownPrice;
  const activities = [FlashSale, SnapUp, Reserve, Presale, ...(isInGroup ? [Groupon] : [])];
  const isFixed = activities.some((type) => labels[type]?.pluginPrice != null);
  // The lowest price that this customer is entitled to, unless an activity fixes the price.
  const { actualPurchasePrice, ...label } = getActualPurchasePrice(labels)(usual)({
    isEnterpriseCustomer: isEnterpriseCustomer(),
    isOpenPaymember: isPaidMember(),
    activityPrice: isFixed ? usual : undefined,
  });
  const price = usual == null ? undefined : actualPurchasePrice;
  const isFrom =
    priceType === BY_QUANTITY && price === intervalMinPrice && Number(sku.intervalMaxPrice) > Number(price);
  const forMembers = labels[PayMemberLevelPrice] ?? {
    pluginPrice: sku.payMemberPrice ?? undefined,
    marketingDesc: sku.payMemberLabel,
  };
  return {
    price,
    isFrom,
    label: price !== undefined && label.pluginPrice === price ? label : {},
    // Most buyers pay the usual price, so it is not struck through beside a price for large quantities.
    linePrice: price === undefined || isFrom ? 0 : getLinePrice(price, marketPrice, linePrice),
    paidMember: !isPaidMember() && Number(forMembers.pluginPrice) < Number(price) ? forMembers : undefined,
    deposit: depositOf(sku),
  };
}

const IN_TWO_PARTS = 1;
/** The deposit for one piece; absent for goods that are paid at once. */
export const depositOf = ({ bookingSaleVO: sale }: Pick<PricedSku, 'bookingSaleVO'>) =>
  sale?.bookingType === IN_TWO_PARTS ? sale.bookingSaleGoods?.handSelPrice : undefined;

const onMembership = (run: () => void) => msg.on('paidMember:changed', run);

/** `offerOf` for components. They are drawn again when the customer's paid membership changes. */
export function useOffer(sku: PricedSku, place?: Place): Offer {
  useSyncExternalStore(onMembership, isPaidMember, isPaidMember);
  return offerOf(sku, place);
}
