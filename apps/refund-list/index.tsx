import { Component } from 'react';
import { View } from 'react-native';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { Loading } from '~/tykit/page/Loading';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { RefundOrderItem } from './RefundOrderItem';
import { RefundListStore, tabs } from './store';

type Params = ScreenProps<'RefundList'>['route']['params'];

/** The buyer's returns, by how far they have come. */
class RefundList extends Component<ScreenProps<'RefundList'>> {
  store!: RefundListStore;

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        {this.store.state().get('isLoadingFlag') && <Loading />}
        <Header title="我的退单" />
        <Returns {...this.props.route.params} />
      </View>
    );
  }
}

const Returns = Relax<RefundListStore, Params>()(['set'], ({ rids, tabKey, relaxProps: { set } }) => {
  const [returnFlowState] = tabs.find(([key]) => key === tabKey) ?? [];
  return (
    <>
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
        renderRow={(refundOrder) => <RefundOrderItem refundOrder={refundOrder} />}
        renderEmpty={() => <TYEmpty isToGoodsList desc="您还没有退货退款哦" />}
        toRefresh={(toRefresh) => set({ toRefresh })}
        loadingSk={(isLoadingFlag) => set({ isLoadingFlag })}
      />
    </>
  );
});

export default CacheDecorator()(StoreProvider(RefundListStore)(RefundList));
