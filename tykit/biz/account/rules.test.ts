import { world } from '~/test/world';
import {
  testCodePhone,
  testEnterpriseName,
  testInviteInfo,
  testLoginPassword,
  testPersonDetail,
  testPersonInvite,
  testRegisterPass,
  testSocialCreditCode,
} from './rules';

const COMBINATION = '密码必须为8-20位字母、数字或符号两种组合';
const person = { customerName: '林小满', contactName: '林小满', contactPhone: '13812345678' };
const asked = { openFlag: 1, registerLimitType: 1 };

test.each<[string, () => boolean, string]>([
  ['a short phone number', () => testCodePhone('23812345678'), '手机号格式有误'],
  ['a password with blanks', () => testRegisterPass('ab 12 cd'), COMBINATION],
  ['a password that breaks two rules', () => testRegisterPass('aaabbbbb'), '密码不能包含相同字符3位或3位以上'],
  ['a run of digits', () => testRegisterPass('mall1234'), '密码不能包含连续字符3位或3位以上'],
  ['one kind of characters', () => testRegisterPass('qwertyuk'), COMBINATION],
  ['a good password', () => testRegisterPass('mall2027'), ''],
  ['a login with the longest password', () => testLoginPassword('mall2027mall2027mall'), ''],
  [
    'a company name with a blank',
    () => testEnterpriseName('云栖科技 '),
    '公司名称仅支持中文、英文、数字及“_”、“-”、()、（）',
  ],
  ['no company name', () => testEnterpriseName(null), '请填写公司名称！'],
  [
    'a lower-case credit code',
    () => testSocialCreditCode('91330106ma2b0k9x'),
    '统一社会信用代码仅支持大写英文和数字！',
  ],
  ['an enterprise without the code it needs', () => testInviteInfo(' ', 1, 1), '请填写邀请码！'],
  ['an enterprise with too long a code', () => testInviteInfo('123456789', 0, 1), '请填写正确的邀请码！'],
  ['an enterprise where no code is asked for', () => testInviteInfo('123456789', 1, 0), ''],
  ['a person without the code it needs', () => testPersonInvite('', asked), '请填写邀请码'],
  ['a person with a short code', () => testPersonInvite('ABC1234', {}), '请填写正确的邀请码'],
  ['a person without a code', () => testPersonInvite('', { openFlag: 1, registerLimitType: 0 }), ''],
  ['a detail without an address', () => testPersonDetail(person), ''],
  ['an address without its region', () => testPersonDetail({ ...person, customerAddress: '1号' }), '请选择所在地区！'],
  ['a region without an address', () => testPersonDetail({ ...person, provinceId: 330000 }), '请填写详细地址'],
])('%s', (_name, run, told) => {
  expect(run()).toBe(!told);
  expect(world.tips).toEqual(told ? [told] : []);
});
