import { useMemo } from 'react';
import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { TyListView } from '~/tykit/list/TyListView';
import { Loading } from '~/tykit/page/Loading';
import { OrderListItem, type OrderListItemProps } from '../OrderListItem';
import type { OrdersStore } from './store';
import { ordersView } from './view';

type TradesProps = Omit<OrderListItemProps, 'order' | 'orderListType'>;

/** The orders of the present tab. Each tab mounts a new, empty list, so that it never shows another tab's orders. */
export const Trades = Relax<OrdersStore, TradesProps>()(
  ['form', 'orderListType', 'isSkeletonShow', 'initToRefresh', { tab: 'key', isLoading: 'loadingStatus' }],
  ({ relaxProps: { tab, form, orderListType, isLoading, isSkeletonShow, initToRefresh }, rules, ...row }) => {
    const extra = useMemo(() => ({ orderListType, rules }), [orderListType, rules]);
    if (tab === undefined) return null;
    return (
      <View style={{ flex: 1 }}>
        <TyListView
          {...ordersView}
          key={tab}
          url="/trade/pageOptimize"
          dataPropsName="context.content"
          params={{ ...form }}
          extraData={extra}
          loadingStatus={isSkeletonShow}
          toRefresh={initToRefresh}
          renderRow={(order, shown) => <OrderListItem {...row} {...shown} order={order} />}
        />
        {isLoading && <Loading />}
      </View>
    );
  },
);
