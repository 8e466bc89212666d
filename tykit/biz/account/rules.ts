import type { EnterpriseInfo, PersonDetail } from '~/api/records/account';
import { tip } from '~/core/msg';
import { checkPasswordType, lxStr, sameStr } from '~/core/util/text';
import { testInviteCode, testTel } from '~/tykit/form/validate';
import { ValidConst } from '~/tykit/form/validConst';
import type { RegisterLimits } from './limits';

type Typed = string | null | undefined;
type Rule = [isWrong: (text: string) => boolean, message: string];

/** Makes a check of a typed text. The check tells the user the first fault that it finds. */
const check =
  (...rules: Rule[]) =>
  (typed: Typed): boolean => {
    const broken = rules.find(([isWrong]) => isWrong(typed ?? ''));
    if (broken) tip(broken[1]);
    return !broken;
  };

const isEmpty = (text: string) => !text;
const isBlank = (text: string) => !text.trim();
const outside = (least: number, most: number) => (text: string) => text.length < least || text.length > most;
const outsideTrimmed = (least: number, most: number) => (text: string) => outside(least, most)(text.trim());
const unlike = (pattern: RegExp) => (text: string) => !pattern.test(text);

/** Checks the number before an SMS code for a registration is requested. */
export const testCodePhone = check([isEmpty, '手机号不能为空'], [unlike(ValidConst.phone), '手机号格式有误']);

/** Checks the number before an SMS code for a change of the account is requested. */
export const testProofPhone = check([isEmpty, '手机号不能为空！'], [unlike(ValidConst.phone), '手机号格式有误！']);

const COMBINATION = '密码必须为8-20位字母、数字或符号两种组合';

/** Checks a new password. */
export const testRegisterPass = check(
  [isEmpty, '请输入密码'],
  [(password) => password.replace(/\s/g, '').length < 8, COMBINATION],
  [(password) => !sameStr(password), '密码不能包含相同字符3位或3位以上'],
  [(password) => !lxStr(password), '密码不能包含连续字符3位或3位以上'],
  [(password) => !checkPasswordType(password), COMBINATION],
);

/** Checks the password of a login: every password that could ever be registered has to pass. */
export const testLoginPassword = check(
  [isEmpty, '请输入密码'],
  [unlike(/^\S{6,20}$/), '密码仅限6-20位字母、数字或特殊字符'],
);

/** Checks a person's invite code, which may be left out where the mall does not require it. */
export const testPersonInvite = (code: string, { openFlag, registerLimitType }: Partial<RegisterLimits>): boolean =>
  (!code && !(openFlag === 1 && registerLimitType === 1)) || testInviteCode(code);

const testGivenInvite = check([(code) => code.trim().length > 8, '请填写正确的邀请码！']);
const testNeededInvite = check([isBlank, '请填写邀请码！']);

/** Checks an enterprise's invite code. */
export const testInviteInfo = (code: Typed, registerLimitType: number, openFlag: number): boolean =>
  !openFlag || ((registerLimitType !== 1 || testNeededInvite(code)) && testGivenInvite(code));

export const testEnterpriseName = check(
  [isBlank, '请填写公司名称！'],
  [outsideTrimmed(2, 60), '公司名称为2-60个字符！'],
  [unlike(ValidConst.companyName), '公司名称仅支持中文、英文、数字及“_”、“-”、()、（）'],
);
export const testSocialCreditCode = check(
  [isBlank, '请填写统一社会信用代码！'],
  [outsideTrimmed(8, 30), '统一社会信用代码为8-30个字符！'],
  [unlike(ValidConst.enterpriseSocialCreditCode), '统一社会信用代码仅支持大写英文和数字！'],
);
const testNature = check([isEmpty, '请选择公司性质！']);
export const testBusinessNatureType = (code: unknown): boolean => testNature(String(code ?? ''));
export const testBusinessLicenseUrl = check([isEmpty, '请上传营业执照！']);

/** Checks the information about an enterprise, with its invite code. */
export const testEnterpriseInfo = (info: EnterpriseInfo, { registerLimitType, openFlag }: RegisterLimits) =>
  testBusinessNatureType(info.businessNatureType) &&
  testEnterpriseName(info.enterpriseName) &&
  testSocialCreditCode(info.socialCreditCode) &&
  testBusinessLicenseUrl(info.businessLicenseUrl) &&
  testInviteInfo(info.inviteCode, registerLimitType, openFlag);

export const testName = check([isEmpty, '请填写名称'], [outside(2, 15), '名称为2-15个字符']);
export const testContact = check([isEmpty, '请填写常用联系人'], [outside(2, 15), '联系人名称为2-15个字符']);
const testAddress = check([isEmpty, '请填写详细地址'], [outside(5, 60), '地址长度为5-60个字符']);

const testChosenRegion = check([isEmpty, '请选择所在地区！']);
/** An address needs the region that it lies in. */
export const testRegion = ({ customerAddress, provinceId }: PersonDetail): boolean =>
  !customerAddress || testChosenRegion(String(provinceId ?? ''));

/** Checks the details that complete a person's account. The address may be left out, but only as a whole. */
export const testPersonDetail = (detail: PersonDetail): boolean =>
  testName(detail.customerName) &&
  testContact(detail.contactName) &&
  testTel(detail.contactPhone) &&
  (!detail.provinceId || testAddress(detail.customerAddress)) &&
  testRegion(detail);
