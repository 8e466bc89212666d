import { session } from '~/core/session';
import { people } from '~/sandbox/people';
import { loginRoutes } from '~/shell/routes/login';
import { keepAccountToken } from '~/tykit/biz/account/incomplete';
import { registerInfo } from '~/tykit/biz/account/registerInfo';
import { world } from '../world';
import { standAll } from './standAll';

/** Turns the customer into one whose account was refused and can only be completed. */
function beRefused(state: object): { customerId: string } {
  const { customers } = people(world.sandbox.mall);
  const customerId = 'c1001';
  Object.assign(customers.get(customerId) ?? {}, state);
  keepAccountToken({ token: session.token, customerId });
  session.token = '';
  return { customerId };
}

standAll(loginRoutes, {
  InviteCode() {
    world.sandbox.control('registration rules', { takesInviteCodes: '1' });
    registerInfo.keep({ customerAccount: '13700000001', customerPassword: 'mall2027', verifyCode: '123456' });
    return {};
  },
  WechatLogin: () => ({ id: 'u-wx-wang' }),
  ImproveInformation: () => beRefused({ checkState: 2 }),
  ImproveIepInfo: () => beRefused({ enterpriseCheckState: 3 }),
});
