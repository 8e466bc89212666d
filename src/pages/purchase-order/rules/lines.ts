import type { CartGoodsVO } from '~/api/records/cart';
import { type MarketingPluginLabelVO, SaleType } from '~/api/records/goods';
import { filterMarketing, getMarketing, getMarketingMulit, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { offerOf } from '~/tykit/biz/price/offer';
import { jdImage } from '~/tykit/image/jdImage';

/** A line of the cart with its prices and labels, prepared once when the cart is loaded. */
export interface CartLine extends CartGoodsVO {
  marketPrice: number;
  /** The count in the server's cart. `buyCount` is the one that the buyer has typed. */
  cartCount: number;
  /** The price before wholesale steps and special prices. */
  listPrice: number;
  /** The visible labels. `marketingPluginLabelsOrigin` contains all of them. */
  marketingPluginLabels: MarketingPluginLabelVO[];
  marketingPluginLabelsOrigin: MarketingPluginLabelVO[];
  /** The chosen promotion. */
  marketingId?: string;
  rebateValue?: number;
  /** Why the goods can't be bought in the cart, for example because they are in a presale. */
  statusFlagText: string;
}

const { Presale, Reserve, Distribution } = MarketingTypeEnum;
export const GONE = 2;

/** The wholesale price for this number of pieces; undefined for other goods. */
export function fnGetIntervalPrice({
  saleType,
  buyCount,
  intervalPriceList = [],
}: Pick<CartGoodsVO, 'saleType' | 'buyCount' | 'intervalPriceList'>): number | undefined {
  if (saleType === undefined || saleType === SaleType.RETAIL) return undefined;
  const reached = intervalPriceList.filter(({ count = 0 }) => count <= buyCount);
  return reached.sort((a, b) => (b.count ?? 0) - (a.count ?? 0))[0]?.price;
}

const priceOf = (line: CartLine): number =>
  offerOf(
    {
      marketPrice: fnGetIntervalPrice(line) ?? line.listPrice,
      marketingPluginLabels: line.marketingPluginLabelsOrigin,
    },
    'cart',
  ).price ?? 0;

/** The line with another count. The price may change with it. */
export function withCount(line: CartLine, buyCount: number): CartLine {
  const counted = { ...line, buyCount };
  return { ...counted, marketPrice: priceOf(counted) };
}

/** Prepares a line of the server's cart. `chosen` is the promotion that the server has stored for it. */
export function lineOf(goods: CartGoodsVO, chosen?: string): CartLine {
  const labels = goods.marketingPluginLabels ?? [];
  const visible = labels.filter(({ marketingType }) => !filterMarketing(Number(marketingType)));
  const marketingId = visible.some((label) => String(label.marketingId) === chosen) ? chosen : undefined;
  const buyCount = goods.buyCount || 1;
  const line = {
    ...goods,
    cartCount: buyCount,
    goodsInfoImg: jdImage(goods.goodsInfoImg ?? '', 's180x180_'),
    listPrice: goods.marketPrice ?? 0,
    marketPrice: 0,
    marketingPluginLabels: visible,
    marketingPluginLabelsOrigin: labels,
    marketingId,
    rebateValue: getMarketing(labels, Distribution)?.pluginPrice,
    statusFlagText: marketingId ? '' : (getMarketingMulit(visible, [Presale, Reserve])[0]?.marketingDesc ?? ''),
  };
  return withCount(line, buyCount);
}

/** Whether the goods can be bought now, at their plain price. */
export const isBuyable = ({ goodsStatus, statusFlagText, isBuyForOriginalPrice }: CartLine): boolean =>
  !Number(goodsStatus) && !statusFlagText && (isBuyForOriginalPrice ?? 1) !== 0;

/** Whether "全选" and the store's box tick the line. Periodic purchases can only be ticked one by one. */
export const isTickedByAll = (line: CartLine, isEdit: boolean): boolean =>
  isEdit || (isBuyable(line) && Number(line.isBuyCycle) !== 1);

/** A warning if the line's count is not possible; empty if it is, or if the goods are out of stock. */
export function countWarning({ stock = 0, startSaleNum, maxCount, buyCount }: CartLine): string {
  if (buyCount < 1 || !stock) return '';
  const most = maxCount || Number.POSITIVE_INFINITY;
  return [
    startSaleNum && buyCount < startSaleNum && `${startSaleNum}起订`,
    buyCount > Math.min(most, stock) && (most <= stock ? `可购${most}` : `库存${stock}`),
  ]
    .filter(Boolean)
    .join('|');
}
