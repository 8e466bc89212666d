import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';

/**
 * Opens the goods of a store: all of them, those of a category, or what a text finds. What is not asked for is named too: a
 * list of the same store that shows less is another one.
 */
export const openStoreGoods = ({
  storeId,
  storeCateId = null,
  cateName = null,
  queryString = '',
}: Omit<RouteParams['StoreGoodsList'], 'showGoBack'>): void =>
  msg.emit('router: goToNext', {
    routeName: 'StoreGoodsList',
    storeId,
    storeCateId,
    cateName,
    queryString,
    showGoBack: true,
  });
