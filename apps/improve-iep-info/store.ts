import { msg, tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { session } from '../../core/session';
import { Actor, Store } from '../../core/state/store';
import { answerOf } from '../../tykit/biz/account/answerOf';
import { CompanyActor, type CompanyState } from '../../tykit/biz/account/companyActor';
import { hasTokenOf } from '../../tykit/biz/account/incomplete';
import { loginModalWebapi } from '../../tykit/biz/account/loginModalWebapi';
import { mergePurchase } from '../../tykit/biz/account/mergePurchase';
import type { EnterpriseInfo, LoginRecord } from '../../tykit/biz/account/records';
import { keepLogin } from '../../tykit/biz/account/steps';
import { submitEnterprise } from '../../tykit/biz/account/submitEnterprise';
import { improveIepInfoWebapi } from './webapi';

type LoadState = { customerId: string; isFailed: boolean };

class LoadActor extends Actor<LoadState> {
  defaultState() {
    return { customerId: '', isFailed: false };
  }
  override sets = { 'detail:customerId': 'customerId', 'load:failed': 'isFailed' } as const;
}

const APPROVED = 2;

function openUserCentre(): void {
  const isTab = session.routerList?.includes('UserCenter');
  // The login page does not wait under it.
  msg.emit('router: backToTop');
  msg.emit('router: goToNext', { routeName: isTab ? 'UserCenter' : 'UserCenterWithoutBottom' });
}

export class ImproveIepInfoStore extends Store<CompanyState & LoadState> {
  override bindActor() {
    return [new CompanyActor(), new LoadActor()];
  }

  init = async (customerId: string): Promise<void> => {
    // The answer holds a login: nobody gets it by naming a customer.
    if (!hasTokenOf(customerId)) return msg.emit('router: replace', { routeName: 'Login' });
    this.dispatch('load:failed', false);
    const [answer, limits] = await Promise.all([
      answerOf(improveIepInfoWebapi.getCustomerInfo(customerId)),
      answerOf(loginModalWebapi.getRegisterLimitType()),
    ]);
    // Where the mall does not say, a code may be given.
    this.dispatch('set:registerLimitType', succeeded(limits) ? limits.context : { openFlag: 1 });
    if (!succeeded(answer)) return this.dispatch('load:failed', true);
    // Somebody else may have logged in meanwhile.
    if (!hasTokenOf(customerId)) return;
    this.dispatch('detail:customerId', customerId);
    this.switchEnterpriseLogin(answer.context);
  };

  /** The review may have ended well since the login. */
  switchEnterpriseLogin = (record: LoginRecord): void => {
    this.dispatch('enterprise:record', record);
    if (record.enterpriseCheckState !== APPROVED) return;
    keepLogin(record);
    tip('登录成功');
    void mergePurchase();
    openUserCentre();
  };

  setEnterpriseFieldValue = (change: { field: keyof EnterpriseInfo; value: string | number }): void =>
    this.dispatch('field:setEnterpriseFieldValue', change);

  doEnterpriseSubmit = async (): Promise<void> => {
    const { customerId, enterpriseInfoVO, registerLimitType, openFlag } = this.state().toObject() as CompanyState &
      LoadState;
    const info = enterpriseInfoVO.toObject() as EnterpriseInfo;
    if (await submitEnterprise(customerId, info, { registerLimitType, openFlag })) openUserCentre();
  };
}
