import { createHash } from 'node:crypto';
import { held, type Mall, picture } from './mall';

export interface Customer {
  customerId: string;
  /** The mobile number, which is also the account's name. */
  account: string;
  name: string;
  avatar: string;
  passwordDigest: string;
  payPasswordDigest?: string;
  /** 0 awaiting review, 1 approved, 2 refused. */
  checkState: number;
  checkReason?: string;
  /** 2: an approved enterprise customer. */
  enterpriseCheckState: number;
  levelId: number;
}

export const digest = (text: string): string => createHash('sha256').update(text).digest('hex');

const TOKEN_LIFE = 30 * 24 * 3_600_000;

export const people = held((mall) => {
  const customers = new Map<string, Customer>();
  const tokens = new Map<string, { customerId: string; until: number }>();
  const add = (customer: Customer) => customers.set(customer.customerId, customer);
  const approved = { checkState: 1, passwordDigest: digest('mall2027'), payPasswordDigest: digest('123456') };
  add({
    ...approved,
    customerId: 'c1001',
    account: '13812345678',
    name: '林小满',
    avatar: picture('🧑‍💻'),
    enterpriseCheckState: 2,
    levelId: 3,
  });
  add({
    ...approved,
    customerId: 'c1002',
    account: '13987654321',
    name: '周明远',
    avatar: picture('👨‍🍳'),
    enterpriseCheckState: 0,
    levelId: 1,
  });
  return {
    customers,
    byAccount: (account: string) => [...customers.values()].find((customer) => customer.account === account),
    /** A new login's token. */
    enter(customer: Customer): string {
      const token = digest(`${customer.customerId} ${mall.now()} ${tokens.size}`);
      tokens.set(token, { customerId: customer.customerId, until: mall.now() + TOKEN_LIFE });
      return token;
    },
    leave: (token: string) => tokens.delete(token),
    bearer(token: string): Customer | undefined {
      const known = tokens.get(token);
      return known && known.until > mall.now() ? customers.get(known.customerId) : undefined;
    },
  };
});

/** The customer whom tests and pictures log in as. */
export const firstCustomer = (mall: Mall): Customer => people(mall).customers.get('c1001') as Customer;
