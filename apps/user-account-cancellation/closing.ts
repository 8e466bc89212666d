import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { storedLogin } from '~/tykit/biz/account/loggedIn';

/** Whether the customer has asked to close the account. It stands in his login, which no address can claim. */
export const isClosing = async (): Promise<boolean> => Number((await storedLogin())?.logOutStatus) === 1;

export async function noteClosing(isAsked: boolean): Promise<void> {
  const login = await storedLogin();
  if (login) await storage.setJson(cache.LOGIN_DATA, { ...login, logOutStatus: isAsked ? 1 : 0 });
}
