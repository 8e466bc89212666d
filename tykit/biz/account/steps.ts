import { Platform } from 'react-native';
import { ask } from '~/api/ask';
import type { LoginRecord } from '~/api/records/account';
import { beginLogin } from '~/core/login';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { registerInfo } from './registerInfo';
import { readRoles } from './roles';

// The steps of a successful login, beside `mergePurchase` and `showRegisterModel`. Each screen has its own sequence.

/** From this line on the customer is logged in, on the device too. */
export function keepLogin(record: LoginRecord): void {
  beginLogin(record);
  registerInfo.drop();
  // Nobody waits for a review any more.
  void storage.remove(cache.PENDING_AND_REFUSED);
  void readRoles();
  void postPushToken();
}

/** Messages reach the customer on this device. A failure must not hold up the login. */
async function postPushToken(): Promise<void> {
  const devlceToken = await storage.get('duv@deviceToken');
  if (!devlceToken) return;
  await ask('POST /umengConfig/addToken', { body: { devlceToken, platform: Platform.OS === 'ios' ? 0 : 1 } });
}

/** Whether the login brought coupons for a new member. */
export const hasCoupons = ({ couponResponse }: LoginRecord): boolean => Boolean(couponResponse?.couponList?.length);
