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

/** What a price depends on, as every record of a SKU tells it. */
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
 * Where the price is told. From a list, goods of a group are opened as such, and cost what they cost in a group. The cart
 * takes no part in rushes.
 */
export type Place = 'page' | 'list' | 'cart';

export interface Offer {
  /** Yuan for one piece; absent where the record tells none, which does not make the goods free. */
  price?: number;
  /** Only who buys many pays so little. */
  isFrom: boolean;
  /** Names the special price, when it is one. */
  label: MarketingPluginLabelVO;
  /** The former price, struck through; 0 for none. */
  linePrice: number;
  /** What a paid membership would make of it, for who has none. */
  paidMember?: MarketingPluginLabelVO;
  /** What is paid first, of goods that are paid in two parts. */
  deposit?: number;
}

/**
 * What a SKU costs whoever is using the app: the price of a running activity, or else the lowest that is open to him. All
 * screens ask here, and it is what the order comes to.
 */
export function offerOf(sku: PricedSku, screen: Place = 'page'): Offer {
  const { priceType, intervalMinPrice, marketPrice, linePrice, buyPoint } = sku;
  // Like the cart, goods that are paid with points take no part in rushes.
  const place = buyPoint ? 'cart' : screen;
  const isHere = ({ marketingType }: MarketingPluginLabelVO) =>
    place !== 'cart' || (marketingType !== FlashSale && marketingType !== SnapUp);
  const labels = getMarketings(sku.marketingPluginLabels?.filter(isHere));
  const isInGroup = place === 'list' && isGroupon(labels, buyPoint);
  // The price of the running activity; without one the usual price.
  const told = isInGroup
    ? showActivityPrice(labels, priceType, intervalMinPrice, marketPrice)
    : showPriceForDetail(labels, priceType, intervalMinPrice, marketPrice, linePrice).price;
  // Records of resold goods may have no labels: their own price then stands in `salePrice`, beside the usual one.
  const isUnlabelled = !sku.marketingPluginLabels && priceType !== BY_QUANTITY && isResold(sku);
  const usual = (isUnlabelled && sku.salePrice) || told;
  const activities = [FlashSale, SnapUp, Reserve, Presale, ...(isInGroup ? [Groupon] : [])];
  const isFixed = activities.some((type) => labels[type]?.pluginPrice != null);
  // The lowest price that this customer may have instead.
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
    // What most pay is no former price.
    linePrice: price === undefined || isFrom ? 0 : getLinePrice(price, marketPrice, linePrice),
    paidMember: !isPaidMember() && Number(forMembers.pluginPrice) < Number(price) ? forMembers : undefined,
    deposit: depositOf(sku),
  };
}

const IN_TWO_PARTS = 1;
/** What is paid first for one piece. */
export const depositOf = ({ bookingSaleVO: sale }: Pick<PricedSku, 'bookingSaleVO'>) =>
  sale?.bookingType === IN_TWO_PARTS ? sale.bookingSaleGoods?.handSelPrice : undefined;

const onMembership = (run: () => void) => msg.on('paidMember:changed', run);

/** The same for a component, which draws again when the customer turns out to be a paid member. */
export function useOffer(sku: PricedSku, place?: Place): Offer {
  useSyncExternalStore(onMembership, isPaidMember, isPaidMember);
  return offerOf(sku, place);
}
