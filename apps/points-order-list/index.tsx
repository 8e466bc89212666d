import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { OrdersFrame } from '~/tykit/biz/orders/list/OrdersFrame';
import { OrderTabs } from '~/tykit/biz/orders/list/OrderTabs';
import type { TabKey } from '~/tykit/biz/orders/list/store';
import { ordersView } from '~/tykit/biz/orders/list/view';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { PointsCouponOrderItem } from './PointsCouponOrderItem';
import { PointsOrderItem } from './PointsOrderItem';

const tabs: readonly (readonly [label: string, key: TabKey])[] = [
  ['全部', ''],
  ['待发货', 'flowState-AUDIT'],
  ['待收货', 'flowState-DELIVERED'],
  ['已完成', 'flowState-COMPLETED'],
];

/** The goods and coupons that the buyer has exchanged for points. */
export default function PointsOrderList({ route }: ScreenProps<'PointsOrderList'>) {
  const { tabKey: key = '' } = route.params;
  const list = useListLoads();
  const flowState = key.split('-')[1] ?? '';
  return (
    <OrdersFrame title="积分订单">
      <OrderTabs tabs={tabs} active={key} onPress={(tabKey) => msg.emit('router: setParams', { tabKey })} />
      <TyListView
        {...ordersView}
        key={key}
        url="/points/trade/page"
        params={{ orderType: 'POINTS_ORDER', flowState, payState: '' }}
        toRefresh={list.toRefresh}
        renderEmpty={() => (
          <TYEmpty emptyImg="receipt" desc="您暂时还没有订单哦" isToGoodsList goUrl="PointsMall" marginTop={260} />
        )}
        renderRow={(order) =>
          order.pointsOrderType === 'POINTS_COUPON' ? (
            <PointsCouponOrderItem order={order} />
          ) : (
            <PointsOrderItem item={order} reload={list.renew} />
          )
        }
      />
    </OrdersFrame>
  );
}
