import { ask } from '../../../api/ask';
import type { EnterpriseInfo } from '../../../api/records/account';
import { msg, tip } from '../../../core/msg';
import { succeeded, tipFailure } from '../../../core/request/answer';
import { mergePurchase } from '../cart/mergePurchase';
import { keepAccountToken } from './incomplete';
import type { RegisterLimits } from './limits';
import { registerInfo } from './registerInfo';
import { testEnterpriseInfo } from './rules';
import { showRegisterModel } from './showRegisterModel';
import { keepLogin } from './steps';

/** A company with the account that has just been begun for it, as the server takes it. */
export const companyRecord = (customerId: string | undefined, info: EnterpriseInfo) => ({
  customerId,
  firstRegisterFlag: false,
  ...registerInfo.registrant(),
  inviteCode: info.inviteCode ?? '',
  businessNatureType: info.businessNatureType,
  enterpriseName: info.enterpriseName,
  socialCreditCode: info.socialCreditCode,
  businessLicenseUrl: info.businessLicenseUrl,
});

/**
 * Hands in what an enterprise has told about itself. True when it is logged in by that; where the mall looks at it
 * first, the next screen says so.
 */
export async function submitEnterprise(
  customerId: string,
  info: EnterpriseInfo,
  limits: RegisterLimits,
): Promise<boolean> {
  if (!testEnterpriseInfo(info, limits)) return false;
  const answer = await ask('POST /registerEnterprise', { body: companyRecord(customerId, info) });
  if (!succeeded(answer)) {
    tipFailure(answer);
    return false;
  }
  const record = answer.context;
  registerInfo.drop();
  if (!record.isLoginFlag) {
    keepAccountToken(record);
    msg.emit('router: replace', { routeName: 'ImproveResult' });
    return false;
  }
  keepLogin(record);
  void mergePurchase();
  tip('登录成功!');
  void showRegisterModel(record.couponResponse, true);
  return true;
}
