import { balance } from './ledgers';
import { type Area, type Mall, refuse } from './mall';
import type { Customer } from './people';

const LIMIT = 5_000;
const ALIAS = '授信';

const accountOf = (mall: Mall, { customerId }: Customer) => {
  const usable = balance(mall, 'credit', customerId);
  return usable > 0
    ? {
        id: `cr${customerId}`,
        alias: ALIAS,
        creditAmount: LIMIT,
        usableAmount: usable,
        usedAmount: LIMIT - usable,
        enabled: 1,
        usedStatus: 1,
        expireStatus: 0,
      }
    : null;
};

/** Buying on credit: the account, its applications and its repayments. */
export const credit: Area = {
  customers: {
    'POST /pay/creditCheck/:amount': ({ mall, me, params }) => {
      if (!accountOf(mall, me)) refuse('K020025', '您还没有授信账户');
      if (balance(mall, 'credit', me.customerId) < Number(params.amount)) refuse('K020026', '可用额度不足');
    },
    'POST /credit/query/getCreditAccount': ({ mall, me }) => accountOf(mall, me),
  },
  everybody: {
    'GET /pay/getCreditConfig': () => ({ alias: ALIAS, isOpen: 1 }),
  },
};
