import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { storedLogin } from '../account/loggedIn';

/**
 * Opens the online customer service of a store (0: the mall's own). Returns true if that opened the chat or a login,
 * and false if the service is closed and the caller should offer another way.
 */
export async function navigateToQiYuKeFuFn(
  params: { storeId?: string | number; skuId?: string; orderId?: string } = {},
): Promise<boolean> {
  if (!(await storedLogin())?.customerId) {
    msg.emit('loginModal:toggleVisible');
    return true;
  }
  const storeId = Number(params.storeId ?? 0) || 0;
  const { context: detail } = await ask('GET /customerService/qiYu/detail/:storeId', { storeId });
  if (detail?.qiYuOnlineServerRop?.status !== 1) return false;
  msg.emit('router: goToNext', { routeName: 'QiYuKeFu', ...params, storeId });
  return true;
}
