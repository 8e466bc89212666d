import type { GoodsInfoVO } from '~/api/records/goods';
import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';
import { session } from '~/core/session';
import { getMarketings } from '../price/marketing';
import { isGroupon } from '../price/switches';

type Opened = Pick<GoodsInfoVO, 'goodsInfoId' | 'marketingPluginLabels' | 'buyPoint'>;

/** Opens the detail of goods. Those that are bought in groups have one of their own. */
export function openGoods({ goodsInfoId: skuId, marketingPluginLabels, buyPoint }: Opened): void {
  const isGroup = isGroupon(getMarketings(marketingPluginLabels), buyPoint);
  msg.emit('router: goToNext', { routeName: isGroup ? 'SpellGroupDetail' : 'GoodsDetail', skuId });
}

/** The goods list, which is a tab where the server has made it one. */
export function goodsList(query: RouteParams['GoodsList'] = {}): Destination {
  const isTab = Boolean(session.routerList?.includes('allProduct'));
  return { routeName: isTab ? 'GoodsList' : 'GoodsListWithoutBottom', ...query, showGoBack: !isTab };
}
export const openGoodsList = (query: RouteParams['GoodsList']): void => msg.emit('router: goToNext', goodsList(query));
