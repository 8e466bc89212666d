import { changeStoredLogin, storedLogin } from '~/tykit/biz/account/loggedIn';

/** Whether the customer has asked to close the account. It stands in his login, which no address can claim. */
export const isClosing = async (): Promise<boolean> => Number((await storedLogin())?.logOutStatus) === 1;

export const noteClosing = (isAsked: boolean): Promise<void> =>
  changeStoredLogin(() => ({ logOutStatus: isAsked ? 1 : 0 }));
