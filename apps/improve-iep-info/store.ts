import { ask } from '~/api/ask';
import type { EnterpriseInfo, LoginRecord } from '~/api/records/account';
import { msg, tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { APPROVED, type CompanyState, companyIn, noCompany, withTyped } from '~/tykit/biz/account/company';
import { hasTokenOf } from '~/tykit/biz/account/incomplete';
import { fetchLimits, noLimits, type RegisterLimits } from '~/tykit/biz/account/limits';
import { keepLogin } from '~/tykit/biz/account/steps';
import { submitEnterprise } from '~/tykit/biz/account/submitEnterprise';
import { openUserCentre } from '~/tykit/biz/account/userCentre';
import { mergePurchase } from '~/tykit/biz/cart/mergePurchase';

type State = CompanyState & RegisterLimits & { customerId: string; isFailed: boolean };

class ImproveIepInfoActor extends Actor<State> {
  defaultState() {
    return { ...noCompany, ...noLimits, customerId: '', isFailed: false };
  }
}

function leaveForUserCentre(): void {
  // The login page does not wait under it.
  msg.emit('router: backToTop');
  openUserCentre();
}

export class ImproveIepInfoStore extends Store<State> {
  override bindActor() {
    return [new ImproveIepInfoActor()];
  }

  init = async (customerId: string): Promise<void> => {
    // The answer holds a login: nobody gets it by naming a customer.
    if (!hasTokenOf(customerId)) return msg.emit('router: replace', { routeName: 'Login' });
    this.set({ isFailed: false });
    const [answer, limits] = await Promise.all([
      ask('GET /enterprise/customer/:customerId', { customerId }),
      fetchLimits(),
    ]);
    // Where the mall does not say, a code may be given.
    this.set({ ...(limits ?? { openFlag: 1 }), isFailed: !succeeded(answer) });
    // Somebody else may have logged in meanwhile.
    if (!succeeded(answer) || !hasTokenOf(customerId)) return;
    this.set({ customerId });
    this.switchEnterpriseLogin(answer.context);
  };

  /** The review may have ended well since the login. */
  switchEnterpriseLogin = (record: LoginRecord): void => {
    const company = companyIn(record);
    this.set(company);
    if (company.enterpriseCheckState !== APPROVED) return;
    keepLogin(record);
    tip('登录成功');
    void mergePurchase();
    leaveForUserCentre();
  };

  setEnterpriseFieldValue = (change: Partial<EnterpriseInfo>): void =>
    this.set(withTyped(this.state().toObject(), change));

  doEnterpriseSubmit = async (): Promise<void> => {
    const { customerId, enterpriseInfoVO, registerLimitType, openFlag } = this.state().toObject();
    await submitEnterprise(customerId, enterpriseInfoVO, { registerLimitType, openFlag }, leaveForUserCentre);
  };
}
