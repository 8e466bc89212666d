import { held, type Mall } from './mall';
import type { Customer } from './people';

const DAY = 86_400_000;

/** A paid membership, from its order on. It starts when it is paid, or when the customer's earlier ones end. */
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

/** All memberships, the oldest first. */
export const memberships = held(() => ({ all: [] as Membership[] }));

/** Memberships that the customer has paid for. */
export const membershipsOf = (mall: Mall, { customerId }: Pick<Customer, 'customerId'>): Running[] =>
  memberships(mall).all.filter((one): one is Running => one.customerId === customerId && one.payTime !== undefined);

export const membershipAt = (mall: Mall, me: Pick<Customer, 'customerId'>, time = mall.now()): Running | undefined =>
  membershipsOf(mall, me).find(({ from, until }) => from <= time && time < until);

/** Whether the customer gets the prices for paid members. */
export const isPaidMember = (mall: Mall, me: Customer | undefined): boolean =>
  me !== undefined && membershipAt(mall, me) !== undefined;

/** Starts a membership that is now paid. */
export function begin(mall: Mall, membership: Membership, days = membership.months * 30): void {
  const last = Math.max(mall.now(), ...membershipsOf(mall, membership).map(({ until }) => until));
  Object.assign(membership, { payTime: mall.now(), from: last, until: last + days * DAY });
}
