import { ask } from '~/api/ask';
import type { EnterpriseInfo, LoginRecord } from '~/api/records/account';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { APPROVED, dropTyped, REFUSED, UNDER_REVIEW } from './company';
import { keepAccountToken } from './incomplete';
import type { RegisterLimits } from './limits';
import { registerInfo } from './registerInfo';
import { testEnterpriseInfo } from './rules';
import { keepLogin } from './steps';

/** A company with the account that has just been begun for it, as the server takes it. */
export const companyRecord = (customerId: string | undefined, info: EnterpriseInfo) => ({
  // The first step's answer may not name it.
  customerId: customerId ?? '',
  firstRegisterFlag: false,
  ...registerInfo.registrant(),
  inviteCode: info.inviteCode ?? '',
  businessNatureType: info.businessNatureType,
  enterpriseName: info.enterpriseName,
  socialCreditCode: info.socialCreditCode,
  businessLicenseUrl: info.businessLicenseUrl,
});

/** An enterprise's application, as it is found again when its answer was lost: the mall looks at it, or has done so. */
export const applicationOf = (customerId = '') => ({
  what: ['enterprise', customerId] as const,
  lookUp: () => ask('GET /enterprise/customer/:customerId', { customerId }),
  find: (record: LoginRecord) => [UNDER_REVIEW, APPROVED].includes(Number(record.enterpriseCheckState)) && record,
  place: '审核状态',
});

/** Somebody has to look at the company before it can log in. */
const waits = ({ enterpriseCheckState }: LoginRecord): boolean =>
  [UNDER_REVIEW, REFUSED].includes(Number(enterpriseCheckState));

/**
 * Hands in what an enterprise has told about itself. `enter` follows when it is logged in by that; where the mall looks at
 * it first, the next screen says so.
 */
export async function submitEnterprise(
  customerId: string,
  info: EnterpriseInfo,
  limits: RegisterLimits,
  enter: (record: LoginRecord) => void,
): Promise<void> {
  if (!testEnterpriseInfo(info, limits)) return;
  await submitOnce({
    ...applicationOf(customerId),
    route: { routeName: 'ImproveIepInfo', customerId },
    send: () => ask('POST /registerEnterprise', { body: companyRecord(customerId, info) }),
    done: (record) => {
      dropTyped(customerId);
      registerInfo.drop();
      const { isLoginFlag = !waits(record) } = record;
      if (!isLoginFlag) {
        keepAccountToken(record);
        return msg.emit('router: replace', { routeName: 'ImproveResult' });
      }
      keepLogin(record);
      tip('登录成功!');
      enter(record);
    },
  });
}
