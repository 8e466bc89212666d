import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';
import { firstPicture } from '../account/firstPicture';
import { checkIepAuth } from '../statistics/services';

/** The mall's names for its enterprise customers and for their price. */
export interface EnterpriseNames {
  iepInfo: { iepLogo: string; iepCustomerName: string; iepPriceName: string };
  /** The mall serves enterprises. */
  checkEnterpriseEnable: boolean;
}

export const NO_ENTERPRISES: EnterpriseNames = {
  iepInfo: { iepLogo: '', iepCustomerName: '', iepPriceName: '' },
  checkEnterpriseEnable: false,
};

/** Absent if the mall doesn't serve enterprises, or a request fails. */
export async function readEnterpriseNames(): Promise<EnterpriseNames | undefined> {
  if (!(await checkIepAuth())) return undefined;
  const answer = await ask('GET /iep/setting');
  if (!succeeded(answer)) return undefined;
  const {
    enterpriseCustomerLogo,
    enterpriseCustomerName = '',
    enterprisePriceName = '',
  } = answer.context.iepSettingVO ?? {};
  return {
    iepInfo: {
      iepLogo: firstPicture(enterpriseCustomerLogo),
      iepCustomerName: enterpriseCustomerName,
      iepPriceName: enterprisePriceName,
    },
    checkEnterpriseEnable: true,
  };
}
