import { ask } from '~/api/ask';
import type { LoginRecord } from '~/api/records/account';
import type { ApiResponse } from '~/core/request/answer';
import { Base64 } from '~/core/util/base64';
import { testTel, testVerificationCode } from '~/tykit/form/validate';
import { wxLogin } from '../share/wxAuth';
import { passwordDigest } from './passwordDigest';
import { testLoginPassword } from './rules';

/** The answer's code when too many wrong passwords have locked the account for a while. */
export const LOCKED = 'K010007';

/** The contents of the login form. */
export type Credentials = {
  /** True: log in with the password; false: with an SMS code. */
  isALogin: boolean;
  account: string;
  password: string;
  verificationCode: string;
};

export const testCredentials = ({ isALogin, account, password, verificationCode }: Credentials): boolean =>
  testTel(account.trim()) &&
  (isALogin ? testLoginPassword(password.trim()) : testVerificationCode(verificationCode.trim()));

const encode = (text: string) => new Base64().urlEncode(text);

export function logInWith(typed: Credentials): Promise<ApiResponse<LoginRecord>> {
  const customerAccount = typed.account.trim();
  if (!typed.isALogin) {
    const body = { customerAccount, verificationCode: typed.verificationCode.trim() };
    return ask('POST /login/verification', { body });
  }
  const customerPassword = encode(passwordDigest(typed.password.trim()));
  return ask('POST /login', { body: { customerAccount: encode(customerAccount), customerPassword } });
}

/** Logs in with the user's WeChat account. */
export async function logInWithWeChat() {
  const { code, appId } = await wxLogin();
  return ask('POST /third/login/wechat/auth', { body: { code, appId, channel: 'app' } });
}
