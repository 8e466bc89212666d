import { randomUUID } from 'node:crypto';
import { type Area, held, refuse } from './mall';
import { hidden, ownName, people } from './people';
import { checkSms, sendSms } from './smsCodes';

const LOGIN_PASSWORD = '修改登录密码';
const PAY_PASSWORD = '设置支付密码';
const OLD_NUMBER = '验证原手机号';
const NEW_NUMBER = '绑定新手机号';

/** Customers who have proved their old phone number, by the proof that the next step sends. */
const proofs = held(() => new Map<string, { customerId: string; until: number }>());
const PROOF_LIFE = 10 * 60_000;

/** Changes of passwords and of the phone number. Each needs an SMS code first. */
export const security: Area = {
  customers: {
    'GET /customer/customerMobile': ({ me }) => ({ customerAccount: me.account }),

    'POST /app/verify/code': ({ mall, me }) => sendSms(mall, me.account, PAY_PASSWORD),
    'POST /app/validate/code': ({ mall, me, body }) => {
      checkSms(mall, me.account, PAY_PASSWORD, body.verifyCode, { keep: true });
      return me.customerId;
    },
    'POST /app/pay/pwd': ({ mall, me, body }) => {
      checkSms(mall, me.account, PAY_PASSWORD, body.verifyCode);
      me.payPasswordDigest = body.customerPayPassword;
    },

    'POST /customer/customerVerified/:account': ({ mall, me }) => sendSms(mall, me.account, OLD_NUMBER),
    'POST /customer/oldMobileCode': ({ mall, me, body }) => {
      checkSms(mall, me.account, OLD_NUMBER, body.verifyCode);
      const proof = randomUUID();
      proofs(mall).set(proof, { customerId: me.customerId, until: mall.now() + PROOF_LIFE });
      return proof;
    },
    'POST /customer/newCustomerVerified/:account': ({ mall, params }) => {
      if (people(mall).byAccount(params.account)) refuse('K010003', '该手机号已被其他账号使用');
      sendSms(mall, params.account, NEW_NUMBER);
    },
    'POST /customer/newMobileCode': ({ mall, me, body }) => {
      const proof = proofs(mall).get(body.oldVerifyCode);
      if (proof?.customerId !== me.customerId || proof.until <= mall.now())
        refuse('K010051', '原手机号验证已失效，请重新验证');
      checkSms(mall, body.customerAccount, NEW_NUMBER, body.verifyCode);
      if (people(mall).byAccount(body.customerAccount)) refuse('K010003', '该手机号已被其他账号使用');
      proofs(mall).delete(body.oldVerifyCode);
      me.account = body.customerAccount;
      me.name = ownName(me) || hidden(me.account);
    },
  },
  everybody: {
    'POST /checkSmsByForgot': ({ mall, body }) => {
      const customer = people(mall).byAccount(body.customerAccount) ?? refuse('K010005', '该手机号尚未注册');
      sendSms(mall, customer.account, LOGIN_PASSWORD);
    },
    'POST /validateSmsByForgot': ({ mall, body }) => {
      checkSms(mall, body.customerAccount, LOGIN_PASSWORD, body.verifyCode, { keep: true });
      return people(mall).byAccount(body.customerAccount)?.customerId;
    },
    'POST /passwordByForgot': ({ mall, body }) => {
      const customer = people(mall).customers.get(body.customerId) ?? refuse('K010005', '账号不存在');
      checkSms(mall, customer.account, LOGIN_PASSWORD, body.verifyCode);
      customer.passwordDigest = body.customerPassword;
    },
  },
};
