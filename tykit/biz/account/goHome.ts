import type { LoginRecord } from '~/api/records/account';
import { msg } from '~/core/msg';
import { showRegisterModel } from './showRegisterModel';
import { hasCoupons } from './steps';

/** After a login: to the home screen, with the coupons that a new member has got. */
export function goHome(record: LoginRecord): void {
  const withCoupons = hasCoupons(record);
  msg.emit('router: goToNext', { routeName: 'Main', showRegisterModel: withCoupons });
  msg.emit('showRegisterModel', withCoupons);
  void showRegisterModel(record.couponResponse, true);
}
