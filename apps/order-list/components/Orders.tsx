import { useMemo } from 'react';
import { noop, Relax } from '../../../core/state/store';
import { OrderListItem } from '../../../tykit/biz/orders/OrderListItem';
import { TyListView } from '../../../tykit/list/TyListView';
import { TYEmpty } from '../../../tykit/page/TYEmpty';
import type { OrderListStore } from '../store';

/** The orders of the tab. Each tab has a list of its own, which begins empty: it never shows another one's orders. */
export const Orders = Relax<OrderListStore>()(
  {
    tab: 'key',
    form: 'form',
    orderListType: 'orderListType',
    buyerModifyConsigneeFlag: 'buyerModifyConsigneeFlag',
    isSkeletonShow: noop,
    initToRefresh: noop,
    operate: noop,
    handleReceiveChildren: noop,
    updateZtCode: noop,
  },
  ({ relaxProps: { tab, form, orderListType, buyerModifyConsigneeFlag, ...store } }) => {
    const extra = useMemo(
      () => ({ orderListType, rules: { buyerModifyConsigneeFlag } }),
      [orderListType, buyerModifyConsigneeFlag],
    );
    if (tab === undefined) return null;
    return (
      <TyListView
        key={tab}
        url="/trade/pageOptimize"
        dataPropsName="context.content"
        params={{ ...form }}
        isOrder
        getServerTime
        isShowLoading
        loadingStyle={{ flex: 1 }}
        renewsOnReturn
        extraData={extra}
        loadingStatus={store.isSkeletonShow}
        toRefresh={store.initToRefresh}
        renderRow={(order, shown) => (
          <OrderListItem
            {...shown}
            order={order}
            onOperation={store.operate}
            onMore={store.handleReceiveChildren}
            onShow={store.updateZtCode}
          />
        )}
        renderEmpty={() => <TYEmpty emptyImg="receipt" desc="您暂时还没有订单哦" isToGoodsList marginTop={260} />}
      />
    );
  },
);
