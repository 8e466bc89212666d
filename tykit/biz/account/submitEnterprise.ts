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

/** The request body for a company, with the account that was just created for it. */
export const companyRecord = (customerId: string | undefined, info: EnterpriseInfo) => ({
  // The answer to the first step may lack the id.
  customerId: customerId ?? '',
  firstRegisterFlag: false,
  ...registerInfo.registrant(),
  inviteCode: info.inviteCode ?? '',
  businessNatureType: info.businessNatureType,
  enterpriseName: info.enterpriseName,
  socialCreditCode: info.socialCreditCode,
  businessLicenseUrl: info.businessLicenseUrl,
});

/** Finds an enterprise's application again when its answer was lost: it is then under review or already approved. */
export const applicationOf = (customerId = '') => ({
  what: ['enterprise', customerId] as const,
  lookUp: () => ask('GET /enterprise/customer/:customerId', { customerId }),
  find: (record: LoginRecord) => [UNDER_REVIEW, APPROVED].includes(Number(record.enterpriseCheckState)) && record,
  place: '审核状态',
});

/** Whether the company has to be reviewed before it can log in. */
const waits = ({ enterpriseCheckState }: LoginRecord): boolean =>
  [UNDER_REVIEW, REFUSED].includes(Number(enterpriseCheckState));

/**
 * Submits the information about an enterprise. If this logs the enterprise in, `enter` runs. If the mall reviews it
 * first, the next screen says so.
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
