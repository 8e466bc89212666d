import { msg } from '~/core/msg';

export const onGoGoodsDetailClick = (skuId: string): void =>
  msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId });
export const onGoStoreMainClick = (storeId: number): void =>
  msg.emit('router: goToNext', { routeName: 'StoreMain', storeId });
