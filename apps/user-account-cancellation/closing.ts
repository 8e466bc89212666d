import { changeStoredLogin, storedLogin } from '~/tykit/biz/account/loggedIn';

/** Whether the customer has asked to close the account. The stored login decides, since an address can't set it. */
export const isClosing = async (): Promise<boolean> => Number((await storedLogin())?.logOutStatus) === 1;

export const noteClosing = (isAsked: boolean): Promise<void> =>
  changeStoredLogin(() => ({ logOutStatus: isAsked ? 1 : 0 }));
