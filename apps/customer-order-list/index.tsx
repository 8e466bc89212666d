import { useState } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { OrderTabs } from '~/tykit/biz/orders/list/OrderTabs';
import type { TabKey } from '~/tykit/biz/orders/list/store';
import { ordersView } from '~/tykit/biz/orders/list/view';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { CustomerOrderItem } from './CustomerOrderItem';

const tabs: readonly (readonly [label: string, key: TabKey])[] = [
  ['全部', ''],
  ['待发货', 'flowState-AUDIT'],
  ['待收货', 'flowState-DELIVERED'],
  ['已完成', 'flowState-COMPLETED'],
  ['已作废', 'flowState-VOID'],
];

/** The orders that a distributor has brought in, and his commission on them. */
export default function CustomerOrderList({ route }: ScreenProps<'CustomerOrderList'>) {
  const { tabKey } = route.params;
  const [, active] = tabs.find(([, key]) => key === tabKey) ?? tabs[0] ?? ['', ''];
  const [field, value] = active.split('-');
  const [isLoading, setLoading] = useState(false);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="推广订单" />
      <OrderTabs tabs={tabs} active={active} onPress={(key) => msg.emit('router: setParams', { tabKey: key })} />
      <View style={{ flex: 1 }}>
        <TyListView
          {...ordersView}
          key={active}
          url="/trade/customer/page"
          dataPropsName="context.content"
          params={field ? { [field]: value } : {}}
          loadingStatus={setLoading}
          renderRow={(order) => <CustomerOrderItem order={order} />}
          renderEmpty={() => <TYEmpty emptyImg="receipt" desc="您暂时还没有订单哦" marginTop={260} />}
        />
        {isLoading && <Loading />}
      </View>
    </View>
  );
}
