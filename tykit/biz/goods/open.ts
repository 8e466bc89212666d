import type { GoodsInfoVO } from '~/api/records/goods';
import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';
import { session } from '~/core/session';
import { getMarketings } from '../price/marketing';
import { isGroupon } from '../price/switches';

type Opened = Pick<GoodsInfoVO, 'goodsInfoId' | 'marketingPluginLabels' | 'buyPoint'>;

/** Opens the page of goods. Goods of a group purchase have a page of their own. */
export function openGoods({ goodsInfoId: skuId, marketingPluginLabels, buyPoint }: Opened): void {
  const isGroup = isGroupon(getMarketings(marketingPluginLabels), buyPoint);
  msg.emit('router: goToNext', { routeName: isGroup ? 'SpellGroupDetail' : 'GoodsDetail', skuId });
}

/** The route of the goods list: a tab if the server lists it among the tabs, otherwise a screen of its own. */
export function goodsList(query: RouteParams['GoodsList'] = {}): Destination {
  const isTab = Boolean(session.routerList?.includes('allProduct'));
  return { routeName: isTab ? 'GoodsList' : 'GoodsListWithoutBottom', ...query, showGoBack: !isTab };
}
export const openGoodsList = (query: RouteParams['GoodsList']): void => msg.emit('router: goToNext', goodsList(query));
