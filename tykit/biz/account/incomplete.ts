import type { LoginRecord } from '~/api/records/account';
import { msg, tip } from '~/core/msg';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { pause } from '~/core/util/pause';
import { logout } from './loggedIn';

// Accounts that can't log in yet. Each has a token that serves only to complete it.

let account: Pick<LoginRecord, 'token' | 'customerId'> | undefined;

/** From this call on, requests carry the token of this account and complete it, unless a customer is logged in. */
export function keepAccountToken({ token, customerId }: LoginRecord): void {
  account = { token, customerId };
  session.accountToken = token ?? '';
}

/** The id of the account that is being completed, or was last. */
export const accountToComplete = (): string => account?.customerId ?? '';

/** Whether requests carry the token of this very account. */
export const hasTokenOf = (customerId?: string): boolean =>
  Boolean(account && !session.token && account.token === session.accountToken && account.customerId === customerId);

/** Called when a login shows that the account is incomplete: logs out the present customer to complete it. */
export function beginCompletion(record: LoginRecord): void {
  // The logout ends the token that its request carries. That must not be the token that completes this account.
  session.accountToken = '';
  logout();
  keepAccountToken(record);
}

/** Called when a login shows that the account is under review or was refused: opens the screen that says so. */
export async function showReview(record: LoginRecord): Promise<void> {
  beginCompletion(record);
  await storage.setJson(cache.PENDING_AND_REFUSED, record);
  msg.emit('router: goToNext', { routeName: 'ImproveInformation', customerId: record.customerId ?? '' });
}

/** Leaves a screen that is about a login but has none. Only links and reloads open it in this way. */
export function leaveUnproved(): void {
  msg.emit('router: replace', { routeName: session.token ? 'Main' : 'Login' });
}

const READING_TIME = 1_000;

/** Asks for the details of a new account. The user must not come back to the screen that has registered it. */
export async function askDetails(
  record: LoginRecord,
  how: 'router: replace' | 'router: goToNext' = 'router: replace',
): Promise<void> {
  tip('注册成功，请完善账户信息');
  keepAccountToken(record);
  await pause(READING_TIME);
  msg.emit(how, { routeName: 'ImproveInformation', customerId: record.customerId ?? '' });
}
