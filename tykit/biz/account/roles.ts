import { ask } from '~/api/ask';
import type { DistributionCustomerVO } from '~/api/records/distribution';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { toDate } from '~/core/util/date';

// What the customer is to the mall beside a customer. It is found out when he logs in, and when the app starts.

export const readRoles = (): Promise<unknown> => Promise.all([readDistribution(), readMembership()]);

/**
 * Finds out whether the customer resells goods, and whether the mall lets anybody do so. Without an answer, what was known
 * holds.
 */
export async function readDistribution(): Promise<void> {
  const { token } = session;
  if (!token) return;
  const [info, settings] = await Promise.all([
    ask('GET /distribute/distributor-info'),
    ask('GET /distribute/setting-invitor'),
  ]);
  // Somebody else may have logged in meanwhile.
  if (session.token !== token) return;
  if (succeeded(info)) noteDistributor(info.context.distributionCustomerVO);
  if (succeeded(settings)) session.openFlag = settings.context.distributionSettingSimVO?.openFlag ?? 0;
}

/** Whoever has asked for it anyhow says what the mall has answered. */
export function noteDistributor({
  distributorFlag,
  forbiddenFlag,
  forbiddenReason,
}: DistributionCustomerVO = {}): void {
  session.isDistributor = distributorFlag === 1 ? '1' : '';
  session.distributorBan = forbiddenFlag === 1 ? { reason: forbiddenReason } : undefined;
}

const ENDED = 2;
const DAY = 24 * 3_600_000;

/** Finds out whether the customer has a paid membership: his prices depend on it. */
export async function readMembership(): Promise<void> {
  const { token, customerId } = session;
  if (!token) return;
  const answer = await ask('GET /paymember/detail');
  if (!succeeded(answer) || !session.token || session.customerId !== customerId) return;
  const { levelId, levelState, expirationDate = '' } = answer.context.payingMemberCustomerRelVO ?? {};
  // One that has ended still comes. A day without a time counts to its end, and one without a day has none.
  const until = toDate(expirationDate).getTime() + (/\d:\d/.test(expirationDate) ? 0 : DAY) || Number.POSITIVE_INFINITY;
  const isPaymember = levelId !== undefined && Number(levelState) !== ENDED && serverNow() < until;
  const wasMember = session.isPaymember && serverNow() < session.paidUntil;
  Object.assign(session, { isPaymember, paidUntil: until });
  if (isPaymember !== wasMember) msg.emit('paidMember:changed');
}

/** A membership whose end has come may have been renewed elsewhere, or another one follows it. */
export function followMembership(): void {
  if (session.isPaymember && serverNow() >= session.paidUntil) void readMembership();
}
