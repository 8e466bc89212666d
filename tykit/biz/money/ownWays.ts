import { ask } from '~/api/ask';
import type { CreditAccountDetailResponse } from '~/api/records/credit';
import { type ApiResponse, isDecided, partOf, succeeded, tipFailure } from '~/core/request/answer';
import { inTime } from '~/core/util/inTime';
import { Alert } from '~/tykit/modal/alerts';

/** The money that the buyer has in the mall. */
export interface Funds {
  /** Undefined until it has been loaded. */
  balance: number | undefined;
  credit: Partial<CreditAccountDetailResponse>;
}

/** Whether the money suffices, and what was learnt of it. If it doesn't, the buyer is told, or there is a notice. */
interface Check extends Partial<Funds> {
  isEnough: boolean;
  /** Why the buyer can't pay on credit: 2 he has no account, 1 his limit doesn't suffice, 0 another reason. */
  creditNotice?: number;
}

/** A way to pay with money that the buyer has in the mall. It is charged with his pay password. */
interface OwnWay {
  payChannelType: 'BALANCE' | 'CREDIT';
  nameOf: (funds: Funds) => string;
  check: (price: number, funds: Funds) => Promise<Check>;
}

const readBalance = () =>
  partOf(ask('GET /customer/funds/statistics'), ({ withdrawAmountTotal }) => Number(withdrawAmountTotal ?? 0));

/** Reads what it can of the buyer's money. */
export async function readFunds(before: Funds): Promise<Funds> {
  const [balance = before.balance, credit = before.credit] = await Promise.all([
    readBalance(),
    partOf(ask('POST /credit/query/getCreditAccount'), (account) => account),
  ]);
  return { balance, credit };
}

function unclear(failure: ApiResponse): Check {
  tipFailure(failure);
  return { isEnough: false };
}

export const ownWays = {
  balance: {
    payChannelType: 'BALANCE',
    nameOf: () => '余额',
    async check(price, { balance: before = -1 }) {
      if (before >= price) return { isEnough: true };
      // The balance may have grown meanwhile, or may never have been loaded.
      const balance = await inTime(readBalance());
      // Go on if it can't be read: the mall checks the balance itself before charging it.
      if (balance === undefined) return { isEnough: true };
      if (balance < price) Alert({ text: '可用余额不足！' });
      return { isEnough: balance >= price, balance };
    },
  },
  credit: {
    payChannelType: 'CREDIT',
    nameOf: ({ credit }) => credit.alias ?? '授信',
    async check(amount, { credit: before }) {
      let credit = before;
      if (!credit.id) {
        // The credit account may never have been loaded.
        const { context = {}, ...account } = await ask('POST /credit/query/getCreditAccount');
        if (!isDecided(account)) return unclear(account);
        if (!context.id) return { isEnough: false, credit: context, creditNotice: 2 };
        credit = context;
      }
      const answer = await ask('POST /pay/creditCheck/:amount', { amount });
      if (!isDecided(answer)) return unclear(answer);
      if (succeeded(answer)) return { isEnough: true, credit };
      const notices: Record<string, number> = { K020026: 1, K020025: 2 };
      return { isEnough: false, credit, creditNotice: notices[answer.code] ?? 0 };
    },
  },
} satisfies Record<string, OwnWay>;

export type OwnName = keyof typeof ownWays;
