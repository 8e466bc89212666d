import { ask } from '~/api/ask';
import { submitOnce } from '~/api/submitOnce';
import { isVoid } from './words';

/** Calls the repayment under way off. `done` shows how things stand then. */
export const cancelRepayment = (repayOrderCode: string, done: () => unknown): Promise<void> =>
  submitOnce({
    what: ['cancelled repayment', repayOrderCode],
    send: () => ask('GET /credit/repay/cancel'),
    lookUp: () => ask('GET /credit/repay/by-repay-code/:repayOrderCode', { repayOrderCode }),
    find: ({ customerCreditRepayVO }) => isVoid(customerCreditRepayVO?.repayStatus),
    place: '还款记录',
    route: { routeName: 'CreditHistory' },
    done,
  });
