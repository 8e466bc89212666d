import type { ApiResponse } from '../../../core/request/answer';
import { Base64 } from '../../../core/util/base64';
import { testTel, testVerificationCode } from '../../form/validate';
import { loginModalWebapi } from './loginModalWebapi';
import { passwordDigest } from './passwordDigest';
import type { LoginRecord } from './records';
import { testLoginPassword } from './rules';

/** The answer's code when too many wrong passwords have locked the account for a while. */
export const LOCKED = 'K010007';

/** What somebody types to log in. */
export type Credentials = {
  /** With the password; otherwise with an SMS code. */
  isALogin: boolean;
  account: string;
  password: string;
  verificationCode: string;
};

export const testCredentials = ({ isALogin, account, password, verificationCode }: Credentials): boolean =>
  testTel(account.trim()) &&
  (isALogin ? testLoginPassword(password.trim()) : testVerificationCode(verificationCode.trim()));

const base64 = new Base64();

export function logInWith({
  isALogin,
  account,
  password,
  verificationCode,
}: Credentials): Promise<ApiResponse<LoginRecord>> {
  const phone = account.trim();
  return isALogin
    ? loginModalWebapi.login(base64.urlEncode(phone), base64.urlEncode(passwordDigest(password.trim())))
    : loginModalWebapi.loginWithVerificationCode(phone, verificationCode.trim());
}
