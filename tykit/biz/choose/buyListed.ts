import { serverNow } from '~/api/serverClock';
import { tip } from '~/core/msg';
import { openGoods } from '../goods/open';
import { isSoldApart } from '../price/marketing';
import { buyAtOnce, type Purchase, tradeLines } from './buyAtOnce';
import type { RetailChooseProps } from './retail/props';

/** Buys goods of a list at once. Sales with special terms, such as presales, open the page that shows the terms. */
export function buyListed(purchase: Omit<Purchase, 'now'>): unknown {
  const { sku } = purchase;
  if (isSoldApart(sku.marketingPluginLabels)) return openGoods(sku);
  const lines = tradeLines({ ...purchase, now: serverNow() });
  return buyAtOnce(lines, { skuId: sku.goodsInfoId }).catch(() => tip('立即购买失败'));
}

/** `buyListed` for the chooser of retail goods, which also hands over goods of flash sales. */
export const buyListedSku: NonNullable<RetailChooseProps['_didConfirm']> = (...[sku, flashSaleSku, , , marketingId]) =>
  typeof sku === 'object' ? buyListed({ sku, marketingId }) : flashSaleSku && openGoods({ goodsInfoId: flashSaleSku });
