import { held, type Mall } from './mall';
import type { Customer } from './people';

const DAY = 86_400_000;

/** A paid membership, from the order on. It runs once it is paid, after those that the customer has already. */
export interface Membership {
  recordId: string;
  customerId: string;
  levelId: number;
  priceId: number;
  months: number;
  payAmount: number;
  payTime?: number;
  from?: number;
  until?: number;
}
export type Running = Membership & Required<Pick<Membership, 'payTime' | 'from' | 'until'>>;

/** The oldest first. */
export const memberships = held(() => ({ all: [] as Membership[] }));

/** Those that the customer has paid for. */
export const membershipsOf = (mall: Mall, { customerId }: Pick<Customer, 'customerId'>): Running[] =>
  memberships(mall).all.filter((one): one is Running => one.customerId === customerId && one.payTime !== undefined);

export const membershipAt = (mall: Mall, me: Pick<Customer, 'customerId'>, time = mall.now()): Running | undefined =>
  membershipsOf(mall, me).find(({ from, until }) => from <= time && time < until);

/** Whether the prices for paid members are his. */
export const isPaidMember = (mall: Mall, me: Customer | undefined): boolean =>
  me !== undefined && membershipAt(mall, me) !== undefined;

/** The money has come in. */
export function begin(mall: Mall, membership: Membership, days = membership.months * 30): void {
  const last = Math.max(mall.now(), ...membershipsOf(mall, membership).map(({ until }) => until));
  Object.assign(membership, { payTime: mall.now(), from: last, until: last + days * DAY });
}
