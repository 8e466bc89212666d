import type { CartGoodsVO } from '~/api/records/cart';
import { type MarketingPluginLabelVO, SaleType } from '~/api/records/goods';
import { filterMarketing, getMarketing, getMarketingMulit, MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { offerOf } from '~/tykit/biz/price/offer';
import { jdImage } from '~/tykit/image/jdImage';

/** A line of the cart with all that is worked out for it once. */
export interface CartLine extends CartGoodsVO {
  marketPrice: number;
  /** What the cart holds. `buyCount` is what the buyer wants. */
  cartCount: number;
  /** The price before steps and special prices. */
  listPrice: number;
  /** The labels that are shown. All that came are in `marketingPluginLabelsOrigin`. */
  marketingPluginLabels: MarketingPluginLabelVO[];
  marketingPluginLabelsOrigin: MarketingPluginLabelVO[];
  /** The promotion that is chosen for the line. */
  marketingId?: string;
  rebateValue?: number;
  /** Why the goods are not bought in the cart: they are in a sale of their own. */
  statusFlagText: string;
}

const { Presale, Reserve, Distribution } = MarketingTypeEnum;
export const GONE = 2;

/** The step price for so many pieces; absent for goods without steps. */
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

/** The same line with another count, which may have another price. */
export function withCount(line: CartLine, buyCount: number): CartLine {
  const counted = { ...line, buyCount };
  return { ...counted, marketPrice: priceOf(counted) };
}

/** Prepares a line as the server sent it. `chosen` is the promotion that it names for the line. */
export function lineOf(goods: CartGoodsVO, chosen?: string): CartLine {
  const labels = goods.marketingPluginLabels ?? [];
  const shown = labels.filter(({ marketingType }) => !filterMarketing(Number(marketingType)));
  const marketingId = shown.some((label) => String(label.marketingId) === chosen) ? chosen : undefined;
  const buyCount = goods.buyCount || 1;
  const line = {
    ...goods,
    cartCount: buyCount,
    goodsInfoImg: jdImage(goods.goodsInfoImg ?? '', 's180x180_'),
    listPrice: goods.marketPrice ?? 0,
    marketPrice: 0,
    marketingPluginLabels: shown,
    marketingPluginLabelsOrigin: labels,
    marketingId,
    rebateValue: getMarketing(labels, Distribution)?.pluginPrice,
    statusFlagText: marketingId ? '' : (getMarketingMulit(shown, [Presale, Reserve])[0]?.marketingDesc ?? ''),
  };
  return withCount(line, buyCount);
}

/** Can be bought now, at its plain price. */
export const isBuyable = ({ goodsStatus, statusFlagText, isBuyForOriginalPrice }: CartLine): boolean =>
  !Number(goodsStatus) && !statusFlagText && (isBuyForOriginalPrice ?? 1) !== 0;

/** What "全选" and a store's box tick. Goods for periodic purchases are only ticked by themselves. */
export const isTickedByAll = (line: CartLine, isEdit: boolean): boolean =>
  isEdit || (isBuyable(line) && Number(line.isBuyCycle) !== 1);

/** What is wrong with the count of a line; nothing when all is well, or when there is none to be had at all. */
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
