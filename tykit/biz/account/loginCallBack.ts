import type { LoginRecord } from '~/api/records/account';
import { msg, tip } from '~/core/msg';
import { APPROVED } from './company';
import { goOn } from './goOn';
import { beginCompletion, showReview } from './incomplete';
import { registerInfo } from './registerInfo';
import { showRegisterModel } from './showRegisterModel';
import { keepLogin } from './steps';

/** Opens the screen that a login record calls for. Used by screens that do nothing but log in. */
export async function loginCallBack(record: LoginRecord): Promise<void> {
  const { customerId = '', couponResponse } = record;
  const checkState = Number(record.checkState);
  const companyState = Number(record.enterpriseCheckState ?? 0);
  // A registration that was begun for another account must not continue with this one.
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
