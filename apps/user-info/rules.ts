import type { CustomerBase, ProfileReward } from '~/api/records/customers';
import { tip } from '~/core/msg';
import { validator } from '~/tykit/form/validator';
import { ValidConst } from '~/tykit/form/validConst';

/** "330106******1226" */
export const maskedId = (idNumber = ''): string => idNumber.replace(/^(.{6})\d+(.{4})$/, '$1******$2');

export const isComplete = ({ areaId, customerAddress, birthDay, gender }: CustomerBase): boolean =>
  Boolean(areaId && customerAddress && birthDay) && [0, 1].includes(Number(gender ?? -1));

const granted = (flag: unknown, amount = 0) => (Number(flag ?? 0) && amount > 0 ? amount : 0);
/** The reward for a complete profile. An amount of 0 means that there is none of this kind. */
export const rewardOf = ({ growthFlag, growthValue, pointFlag, point }: ProfileReward) => ({
  growth: granted(growthFlag, growthValue),
  points: granted(pointFlag, point),
});

export function rewardText(reward: ProfileReward): string {
  const { growth, points } = rewardOf(reward);
  return `${growth ? `${growth}成长值 ` : ''}${points ? `${points}积分即将到账` : ''}`;
}

const NAME = /^[A-Za-z\u4E00-\u9FA5·()（）]+$/;

function addressFault({ provinceId, customerAddress = '' }: CustomerBase): string {
  if (!provinceId) return customerAddress ? '请填写所在地区！' : '';
  if (!customerAddress.trim()) return '请填写详细地址！';
  return customerAddress.length < 5 || customerAddress.length > 60 ? '地址长度为5-60个字符！' : '';
}

const idFault = (idNumber?: string) => (idNumber && !ValidConst.idCard.test(idNumber) ? '请输入正确的身份证号！' : '');

/** Tells the error, if there is one. True without an error. */
function passes(fault: string): boolean {
  tip(fault);
  return !fault;
}

/** Checks the profile, and tells the first error. `isNewId` means that the identity-card number was changed. */
export function testProfile(profile: CustomerBase, isNewId: boolean): boolean {
  const { customerName = '', contactName = '', idNumber } = profile;
  const limits = { required: true, minLength: 2, maxLength: 15 };
  return (
    validator(customerName.trim(), '姓名', limits) &&
    passes(NAME.test(customerName.trim()) ? '' : '姓名只能包含中文、英文、括号、·符号') &&
    validator(contactName.trim(), '昵称', limits) &&
    passes(addressFault(profile) || (isNewId ? idFault(idNumber) : ''))
  );
}
