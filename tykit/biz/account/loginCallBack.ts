import type { LoginRecord } from '~/api/records/account';
import { msg, tip } from '~/core/msg';
import { APPROVED } from './company';
import { goOn } from './goOn';
import { beginCompletion, showReview } from './incomplete';
import { registerInfo } from './registerInfo';
import { showRegisterModel } from './showRegisterModel';
import { keepLogin } from './steps';

/** Where a login record leads from a screen that does nothing but log in. */
export async function loginCallBack(record: LoginRecord): Promise<void> {
  const { customerId = '', couponResponse } = record;
  const checkState = Number(record.checkState);
  const companyState = Number(record.enterpriseCheckState ?? 0);
  // Nobody goes on with a registration that another account has begun.
  registerInfo.drop();
  if (record.logOutStatus === 1) {
    keepLogin(record);
    msg.emit('router: goToNext', { routeName: 'CancellationSuccess' });
  } else if (companyState && companyState !== APPROVED) {
    beginCompletion(record);
    msg.emit('router: goToNext', { routeName: 'ImproveIepInfo', customerId });
  } else if (checkState === 1) {
    keepLogin(record);
    tip('登录成功');
    goOn(record);
  } else {
    await showReview(record);
    if (checkState === 0) void showRegisterModel(couponResponse, false);
  }
}
