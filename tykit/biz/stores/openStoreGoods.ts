import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';

/**
 * Opens the goods of a store: all of them, a category, or a search. All parameters are always passed, so that an open
 * list of the same store with other filters isn't taken for this one.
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
