import { ask } from '~/api/ask';
import { submitOnce } from '~/api/submitOnce';
import { isVoid } from './words';

/** Cancels the repayment in progress. `done` then updates the screen. */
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
