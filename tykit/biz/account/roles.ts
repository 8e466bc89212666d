import { ask } from '~/api/ask';
import type { DistributionCustomerVO } from '~/api/records/distribution';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { toDate } from '~/core/util/date';

// The customer's roles as a distributor and as a paid member. They are read at each login and start of the app.

export const readRoles = (): Promise<unknown> => Promise.all([readDistribution(), readMembership()]);

/** Reads whether the customer is a distributor, and whether the mall has any. Known values survive a failure. */
export async function readDistribution(): Promise<void> {
  const { token } = session;
  if (!token) return;
  const [info, settings] = await Promise.all([
    ask('GET /distribute/distributor-info'),
    ask('GET /distribute/setting-invitor'),
  ]);
  // Another customer may have logged in meanwhile.
  if (session.token !== token) return;
  if (succeeded(info)) noteDistributor(info.context.distributionCustomerVO);
  if (succeeded(settings)) session.openFlag = settings.context.distributionSettingSimVO?.openFlag ?? 0;
}

/** Stores the state of a distributor from an answer. Screens that load it for themselves call this too. */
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

/** Reads whether the customer has a paid membership, on which his prices depend. */
export async function readMembership(): Promise<void> {
  const { token, customerId } = session;
  if (!token) return;
  const answer = await ask('GET /paymember/detail');
  if (!succeeded(answer) || !session.token || session.customerId !== customerId) return;
  const { levelId, levelState, expirationDate = '' } = answer.context.payingMemberCustomerRelVO ?? {};
  // The server also sends ended memberships. An end without a time includes that day; without a date there is no end.
  const until = toDate(expirationDate).getTime() + (/\d:\d/.test(expirationDate) ? 0 : DAY) || Number.POSITIVE_INFINITY;
  const isPaymember = levelId !== undefined && Number(levelState) !== ENDED && serverNow() < until;
  const wasMember = session.isPaymember && serverNow() < session.paidUntil;
  Object.assign(session, { isPaymember, paidUntil: until });
  if (isPaymember !== wasMember) msg.emit('paidMember:changed');
}

/** Reads the membership again after its end: it may have been renewed on another device, or another one follows. */
export function followMembership(): void {
  if (session.isPaymember && serverNow() >= session.paidUntil) void readMembership();
}
