import { Platform } from 'react-native';
import { ask } from '~/api/ask';
import type { LoginRecord } from '~/api/records/account';
import { beginLogin } from '~/core/login';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { registerInfo } from './registerInfo';
import { readRoles } from './roles';

// The steps of a successful login, beside `mergePurchase` and `showRegisterModel`. Each screen has its own sequence.

/** Logs the customer in at once, and stores the login on the device. */
export function keepLogin(record: LoginRecord): void {
  beginLogin(record);
  registerInfo.drop();
  // The stored record of an account under review is obsolete after a login.
  void storage.remove(cache.PENDING_AND_REFUSED);
  void readRoles();
  void postPushToken();
}

/** Registers the device for the customer's push messages. A failure must not hold up the login. */
async function postPushToken(): Promise<void> {
  const devlceToken = await storage.get('duv@deviceToken');
  if (!devlceToken) return;
  await ask('POST /umengConfig/addToken', { body: { devlceToken, platform: Platform.OS === 'ios' ? 0 : 1 } });
}

/** Whether the login brought coupons for a new member. */
export const hasCoupons = ({ couponResponse }: LoginRecord): boolean => Boolean(couponResponse?.couponList?.length);
