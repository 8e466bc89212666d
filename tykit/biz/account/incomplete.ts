import type { LoginRecord } from '~/api/records/account';
import { msg, tip } from '~/core/msg';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { pause } from '~/core/util/pause';
import { logout } from './loggedIn';

// Accounts that may not log in yet. Each has a token that completes it, and does nothing else.

let held: Pick<LoginRecord, 'token' | 'customerId'> | undefined;

/** From this line on requests complete this account, as long as nobody is logged in. */
export function keepAccountToken({ token, customerId }: LoginRecord): void {
  held = { token, customerId };
  session.accountToken = token ?? '';
}

/** The account that is being completed, or was last. */
export const accountToComplete = (): string => held?.customerId ?? '';

/** Whether requests carry the token of this very account. */
export const hasTokenOf = (customerId?: string): boolean =>
  Boolean(held && !session.token && held.token === session.accountToken && held.customerId === customerId);

/** A login showed that the account may not log in yet: whoever was logged in no longer is, and the account is completed. */
export function beginCompletion(record: LoginRecord): void {
  // A logout ends the token that it carries, which must not be the one that completes this account.
  session.accountToken = '';
  logout();
  keepAccountToken(record);
}

/** A login showed that the account is under review or was refused: the next screen says so. */
export async function showReview(record: LoginRecord): Promise<void> {
  beginCompletion(record);
  await storage.setJson(cache.PENDING_AND_REFUSED, record);
  msg.emit('router: goToNext', { routeName: 'ImproveInformation', customerId: record.customerId ?? '' });
}

/** The login that a screen is about is not there: only a link or a reload leads there without it. */
export function leaveUnproved(): void {
  msg.emit('router: replace', { routeName: session.token ? 'Main' : 'Login' });
}

const READING_TIME = 1_000;

/** The account is new, and the mall wants to know whose it is. Nobody comes back to a screen that has registered it. */
export async function askDetails(
  record: LoginRecord,
  how: 'router: replace' | 'router: goToNext' = 'router: replace',
): Promise<void> {
  tip('注册成功，请完善账户信息');
  keepAccountToken(record);
  await pause(READING_TIME);
  msg.emit(how, { routeName: 'ImproveInformation', customerId: record.customerId ?? '' });
}
