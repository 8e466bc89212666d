import { TYEmpty } from '~/tykit/page/TYEmpty';

/** How every list of orders loads, and what it shows when there are none. */
export const ordersView = {
  getServerTime: true,
  isShowLoading: true,
  loadingStyle: { flex: 1 },
  renderEmpty: () => <TYEmpty emptyImg="receipt" desc="您暂时还没有订单哦" isToGoodsList marginTop={260} />,
} as const;
