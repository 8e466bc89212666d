import { tip } from '~/core/msg';
import { isPhoneNumber } from '~/core/util/text';
import { ValidConst } from './validConst';

/** Makes a check of a typed text that tells the user the fault. */
function check(empty: string, fits: (text: string) => boolean, wrong: string) {
  return (text?: string | null): boolean => {
    const fault = !text ? empty : fits(text) ? '' : wrong;
    tip(fault);
    return !fault;
  };
}

export const testTel = check('请填写手机号', isPhoneNumber, '无效的手机号');
export const testPass = check(
  '请输入密码',
  (text) => ValidConst.password.test(text),
  '密码仅限6-16位字母、数字或特殊字符',
);
export const testVerificationCode = check('请填写验证码', (text) => /^\d{6}$/.test(text), '验证码必须为6位数字');
export const testInviteCode = check('请填写邀请码', (text) => /^[A-Z0-9]{8}$/.test(text), '请填写正确的邀请码');

export function testLoginPass(text?: string | null): boolean {
  if (text === '') tip('请输入密码');
  return text !== '';
}
