import type { DetailedSku } from '../../../../api/records/goods';
import { getMarketing, getMarketings, type MarketingPluginLabelVO, MarketingTypeEnum } from '../../price/marketing';
import { getActualPurchasePrice, getLinePrice, isPaidMember, showPriceForDetail } from '../../price/prices';

export interface DetailPrice {
  price: number;
  /** The label that gives the price, when it is a special one. */
  label: MarketingPluginLabelVO;
  /** The former price; 0 for none. */
  linePrice: number;
  /** What a paid membership would make of it, for who has none. */
  paidMember?: MarketingPluginLabelVO;
}

/** What this customer pays for a SKU, as in the list that led here. */
export function detailPrice(sku: DetailedSku, isEnterpriseCustomer: boolean): DetailPrice {
  const { marketingPluginLabels, priceType, intervalMinPrice, marketPrice, linePrice } = sku;
  const labels = getMarketings(marketingPluginLabels);
  const usual = showPriceForDetail(labels, priceType, intervalMinPrice, marketPrice, linePrice).price;
  const options = { isEnterpriseCustomer, isOpenPaymember: isPaidMember() };
  const { actualPurchasePrice: price, ...label } = getActualPurchasePrice(labels)(usual)(options);
  const paidMember = getMarketing(marketingPluginLabels, MarketingTypeEnum.PayMemberLevelPrice) ?? undefined;
  return {
    price,
    label,
    linePrice: getLinePrice(price, marketPrice, linePrice),
    paidMember: isPaidMember() ? undefined : paidMember,
  };
}
