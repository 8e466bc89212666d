import { View } from 'react-native';
import { GrouponFooter } from '~/tykit/biz/groupon/GrouponFooter';
import { TyListView } from '~/tykit/list/TyListView';
import { useListLoads } from '~/tykit/list/useListLoads';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { GoodsListSkeleton } from '~/tykit/skeleton/GoodsListSkeleton';
import { GroupOrderItem } from './GroupOrderItem';

/** The buyer's group orders and the state of their groups. */
export default function GroupOrderList() {
  const list = useListLoads();
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="我的拼购" />
      <TyListView
        isWishRefresh
        getServerTime
        url="/trade/pageOptimize"
        dataPropsName="context.content"
        params={{ grouponFlag: true }}
        toRefresh={list.toRefresh}
        renderLoading={() => <GoodsListSkeleton />}
        renderEmpty={() => <TYEmpty emptyImg="friends" desc="您还没有拼团订单" goUrl="GrouponCenter" isToGoodsList />}
        renderRow={(order) =>
          // The answer may contain other orders, which are left out.
          order.tradeGroupon ? <GroupOrderItem order={order} onEnd={list.renew} /> : null
        }
      />
      <GrouponFooter currTab="我的拼购" />
    </View>
  );
}
