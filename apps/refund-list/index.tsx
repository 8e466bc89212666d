import { View } from 'react-native';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import type { ReturnFlowState } from '~/tykit/constants';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { RefundOrderItem } from './RefundOrderItem';

/** The tabs by the state that each lists. */
const tabs: readonly (readonly [key: ReturnFlowState | undefined, label: string])[] = [
  [undefined, '全部'],
  ['INIT', '待审核'],
  ['AUDIT', '待填写物流'],
  ['DELIVERED', '待商家收货'],
  ['RECEIVED', '待退款'],
  ['COMPLETED', '已完成'],
  ['REJECT_REFUND', '拒绝退款'],
  ['REJECT_RECEIVE', '拒绝收货'],
  ['VOID', '已作废'],
];

/** The buyer's returns, in tabs by their state. */
export default function RefundList({ route }: ScreenProps<'RefundList'>) {
  const { rids, tabKey } = route.params;
  const [returnFlowState] = tabs.find(([key]) => key === tabKey) ?? [];
  const list = useListLoads();
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="我的退单" />
      <LineTabs
        scrolls
        tabs={tabs.map(([, label]) => label)}
        active={tabs.findIndex(([key]) => key === returnFlowState)}
        onChange={(at) => msg.emit('router: setParams', { tabKey: tabs[at]?.[0] })}
      />
      <TyListView
        url="/return/page"
        dataPropsName="context.content"
        params={{ ...(returnFlowState && { returnFlowState }), rids: Array.isArray(rids) ? rids : [] }}
        renderRow={(refundOrder) => <RefundOrderItem refundOrder={refundOrder} renew={list.renew} />}
        renderEmpty={() => <TYEmpty isToGoodsList desc="您还没有退货退款哦" />}
        toRefresh={list.toRefresh}
      />
    </View>
  );
}
