import { useEffect, useMemo, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { TradeVO } from '~/api/records/trade';
import { readServerClock } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { session } from '~/core/session';
import type { Operation } from '~/tykit/biz/orders/buttons';
import { OrderTabs } from '~/tykit/biz/orders/list/OrderTabs';
import { PickupCodeLayer } from '~/tykit/biz/orders/list/PickupCodeLayer';
import type { TabKey } from '~/tykit/biz/orders/list/store';
import { ordersView } from '~/tykit/biz/orders/list/view';
import { OrderListItem } from '~/tykit/biz/orders/OrderListItem';
import { _operationButtons } from '~/tykit/biz/orders/operate';
import { SearchField } from '~/tykit/form/SearchField';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';

const tabs: readonly (readonly [label: string, key: TabKey])[] = [
  ['全部', ''],
  ['待付款', 'payState-NOT_PAID'],
  ['待发货', 'flowState-AUDIT'],
  ['待收货', 'flowState-DELIVERED'],
];
const rules = { isCommunity: true };

/** Orders that neighbours have placed through a leader, in one activity or in all. He hands out their goods. */
export default function CommunityOrderList({ route }: ScreenProps<'CommunityOrderList'>) {
  const { activityId = '', tabKey } = route.params;
  const [, active] = tabs.find(([, key]) => key === tabKey) ?? ['', '' as TabKey];
  const [field, value] = active.split('-');
  const [keywords, setKeywords] = useState('');
  const [orderListType, setOrderListType] = useState(0);
  const [isLoading, setLoading] = useState(false);
  const [code, setCode] = useState<string>();
  const list = useListLoads();
  useEffect(() => {
    void ask('GET /config/orderListShowType').then((answer) => {
      if (succeeded(answer)) setOrderListType(answer.context.status ?? 0);
    });
  }, []);

  const press = (key: TabKey) => {
    void readServerClock();
    if (key === active) return;
    setKeywords('');
    msg.emit('router: setParams', { tabKey: key });
  };
  const operate = (text: Operation, order: TradeVO) => _operationButtons(text, order, { reload: list.renew });
  const extra = useMemo(() => ({ orderListType }), [orderListType]);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="订单管理" />
      <View style={styles.bar}>
        <SearchField
          placeholder="输入商品/顾客名称搜索"
          autoFocus={session.keyBoardShow}
          value={keywords}
          onChangeText={setKeywords}
          onSearch={Keyboard.dismiss}
        />
      </View>
      <OrderTabs tabs={tabs} active={active} onPress={press} tabWidth="25%" />
      <View style={{ flex: 1 }}>
        <TyListView
          {...ordersView}
          key={active}
          url="/community/trade/page"
          dataPropsName="context.content"
          params={{ keywords, communityActivityId: activityId, ...(field && { [field]: value }) }}
          extraData={extra}
          loadingStatus={setLoading}
          toRefresh={list.toRefresh}
          renderRow={(order, shown) => (
            <OrderListItem {...shown} order={order} rules={rules} onOperation={operate} onShow={setCode} />
          )}
        />
        {isLoading && <Loading />}
      </View>
      <PickupCodeLayer code={code} onClose={() => setCode(undefined)} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', paddingHorizontal: look.edge, paddingVertical: 6, backgroundColor: look.card },
});
