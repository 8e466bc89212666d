import { type Area, held, type Mall, refuse } from './mall';
import type { Customer } from './people';
import { writeTime } from './time';

const TRIES = 3;
const LOCK = 30 * 60_000;

/** Wrong pay passwords by customer: how many in a row, and the time of the last one. */
const mistakes = held(() => new Map<string, { count: number; at: number }>(), { countsRefusals: true });
const mistakesOf = (mall: Mall, { customerId }: Customer): { count: number; at: number } => {
  const earlier = mistakes(mall).get(customerId);
  return earlier && earlier.at + LOCK > mall.now() ? earlier : { count: 0, at: 0 };
};
export const forgetMistakes = (mall: Mall, { customerId }: Customer): boolean => mistakes(mall).delete(customerId);

/** Refuses if the customer has no pay password or has entered too many wrong ones. */
export function checkUsable(mall: Mall, me: Customer): void {
  if (!me.payPasswordDigest) refuse('K020023', '您还没有设置支付密码');
  if (mistakesOf(mall, me).count >= TRIES) refuse('K010032', '账户已冻结，请30分钟后重试');
}
export function checkPayPassword(mall: Mall, me: Customer, digest: unknown): void {
  checkUsable(mall, me);
  if (digest !== me.payPasswordDigest) {
    mistakes(mall).set(me.customerId, { count: mistakesOf(mall, me).count + 1, at: mall.now() });
    refuse('K010139', '支付密码错误');
  }
  forgetMistakes(mall, me);
}

export const payPassword: Area = {
  customers: {
    'POST /isPayPwdValid': ({ mall, me }) => checkUsable(mall, me),
    'POST /checkCustomerPayPwd': ({ mall, me, body }) => checkPayPassword(mall, me, body.payPassword),
    'GET /customer/getLoginCustomerInfo': ({ mall, me }) => {
      const { count: payErrorTime, at } = mistakesOf(mall, me);
      return {
        customerId: me.customerId,
        customerAccount: me.account,
        payErrorTime,
        ...(payErrorTime >= TRIES && { payLockTime: writeTime(at) }),
      };
    },
  },
};
