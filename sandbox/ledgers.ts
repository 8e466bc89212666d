import { cents, sum } from './amounts';
import { held, type Mall } from './mall';

/** Accounts that a customer has in the mall. */
export type Money = 'balance' | 'points' | 'growth' | 'credit';

/** A movement on an account. Balances are sums of movements. */
export interface Movement {
  id: string;
  /** Positive for a gain, negative for a use. */
  amount: number;
  /** The server's code for the reason of the movement. */
  serviceType: number;
  time: number;
  /** The order or return that it belongs to. */
  reference?: { orderNo?: string; returnOrderNo?: string };
  /** When the unused rest of a gain expires. */
  expires?: number;
}

const DAY = 86_400_000;

const ledgers = held((mall) => {
  const start = mall.now();
  const points: [daysAgo: number, amount: number, serviceType: number, reference?: Movement['reference']][] = [
    [92, 2_000, 19],
    [61, 1_280, 11, { orderNo: 'O202610280915' }],
    [58, -500, 14, { orderNo: 'P202610310042' }],
    [33, 20, 5],
    [30, 400, 11, { orderNo: 'O202611301102' }],
    [21, 50, 8],
    [14, -90, 12, { orderNo: 'O202612161733' }],
    [9, 90, 15, { returnOrderNo: 'R202612220008' }],
    [3, 200, 24],
    [1, 10, 0],
  ];
  const accounts = new Map<string, Movement[]>();
  accounts.set(
    'points c1001',
    points.map(([daysAgo, amount, serviceType, reference], at) => ({
      id: `m${at + 1}`,
      amount,
      serviceType,
      reference,
      time: start - daysAgo * DAY,
      expires: daysAgo === 92 ? start + 30 * DAY : undefined,
    })),
  );
  accounts.set('balance c1001', [
    { id: 'm1', amount: 2_600, serviceType: 1, time: start - 60 * DAY },
    { id: 'm2', amount: -600, serviceType: 2, time: start - 12 * DAY },
  ]);
  const growth: [daysAgo: number, amount: number, serviceType: number, reference?: Movement['reference']][] = [
    [92, 100, 1],
    [61, 1_280, 11, { orderNo: 'O202610280915' }],
    [33, 20, 5],
    [30, 1_270, 11, { orderNo: 'O202611301102' }],
    [1, 10, 0],
  ];
  accounts.set(
    'growth c1001',
    growth.map(([daysAgo, amount, serviceType, reference], at) => ({
      id: `m${at + 1}`,
      amount,
      serviceType,
      reference,
      time: start - daysAgo * DAY,
    })),
  );
  accounts.set('credit c1001', [{ id: 'm1', amount: 5_000, serviceType: 1, time: start - 30 * DAY }]);
  return accounts;
});

/** A customer's movements on one account, the oldest first. */
export function movements(mall: Mall, money: Money, customerId: string): Movement[] {
  const key = `${money} ${customerId}`;
  const ledger = ledgers(mall).get(key) ?? [];
  ledgers(mall).set(key, ledger);
  return ledger;
}

export const balance = (mall: Mall, money: Money, customerId: string): number =>
  sum(movements(mall, money, customerId).map(({ amount }) => amount));

/** Books a movement. Returns false and books nothing if the balance would become negative. */
export function book(
  mall: Mall,
  money: Money,
  customerId: string,
  movement: Pick<Movement, 'amount' | 'serviceType' | 'reference' | 'expires'>,
): boolean {
  if (cents(balance(mall, money, customerId) + movement.amount) < 0) return false;
  const all = movements(mall, money, customerId);
  const time = mall.now();
  // `mall.now()` can lie in the past while the sandbox invents a history. Movements stay sorted by time.
  const place = all.findLastIndex((earlier) => earlier.time <= time) + 1;
  all.splice(place, 0, { ...movement, id: `m${all.length + 1}`, time });
  return true;
}

/** Codes of movements: expired points, and points returned after a use. */
const EXPIRED = 17;
const GIVEN_BACK = [15, 16];

/** The unused rest of the gains that expire until then. Expiring gains are spent before all others. */
export function leftUntil(mall: Mall, money: Money, customerId: string, until: number): number {
  const all = movements(mall, money, customerId);
  const gains = all.filter(({ expires = Number.POSITIVE_INFINITY }) => expires <= until);
  const uses = all.filter(({ amount, serviceType }) => amount < 0 || GIVEN_BACK.includes(serviceType));
  return gains.length ? Math.max(0, sum([...gains, ...uses].map(({ amount }) => amount))) : 0;
}

/** Removes expired gains from the balance. */
export function loseExpired(mall: Mall, money: Money, customerId: string): void {
  const left = leftUntil(mall, money, customerId, mall.now());
  if (left) book(mall, money, customerId, { amount: -left, serviceType: EXPIRED });
  for (const gain of movements(mall, money, customerId)) if ((gain.expires ?? 0) <= mall.now()) delete gain.expires;
}
