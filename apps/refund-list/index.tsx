import { Component } from 'react';
import { View } from 'react-native';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import type { ScreenProps } from '../../core/routes';
import { noop, Relax, StoreProvider } from '../../core/state/store';
import { TyListView } from '../../tykit/list/TyListView';
import { look } from '../../tykit/look';
import { Header } from '../../tykit/page/Header';
import { LineTabs } from '../../tykit/page/LineTabs';
import { Loading } from '../../tykit/page/Loading';
import { TYEmpty } from '../../tykit/page/TYEmpty';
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
        <Returns rids={this.props.route.params.rids} />
      </View>
    );
  }
}

const Returns = Relax<RefundListStore, Pick<Params, 'rids'>>()(
  { tab: 'key', set: noop },
  ({ rids, relaxProps: { tab, set } }) => (
    <>
      <LineTabs
        scrolls
        tabs={tabs.map(([, label]) => label)}
        active={tabs.findIndex(([key]) => key === tab)}
        onChange={(at) => set({ key: tabs[at]?.[0] })}
      />
      <TyListView
        url="/return/page"
        dataPropsName="context.content"
        params={{ ...(tab !== 'all' && { returnFlowState: tab }), rids: Array.isArray(rids) ? rids : [] }}
        renderRow={(refundOrder) => <RefundOrderItem refundOrder={refundOrder} />}
        renderEmpty={() => <TYEmpty isToGoodsList desc="您还没有退货退款哦" />}
        toRefresh={(toRefresh) => set({ toRefresh })}
        loadingSk={(isLoadingFlag) => set({ isLoadingFlag })}
      />
    </>
  ),
);

export default CacheDecorator()(StoreProvider(RefundListStore)(RefundList));
