import { TYEmpty } from '~/tykit/page/TYEmpty';

/** Props shared by all lists of orders. */
export const ordersView = {
  getServerTime: true,
  isShowLoading: true,
  loadingStyle: { flex: 1 },
  renderEmpty: () => <TYEmpty emptyImg="receipt" desc="您暂时还没有订单哦" isToGoodsList marginTop={260} />,
} as const;
