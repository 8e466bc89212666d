import { balance } from './ledgers';
import { type Area, picture } from './mall';
import type { Customer } from './people';

const right = (rightsId: number, rightsName: string, icon: string) => ({
  rightsId,
  rightsName,
  rightsLogo: picture(icon),
  rightsDescription: `<p>${rightsName}</p>`,
  rightsType: rightsId,
  status: 1,
});
const birthday = right(1, '生日礼券', '🎂');
const service = right(2, '专属客服', '🎧');
const freight = right(3, '包邮特权', '🚚');

/** The levels of the mall's members, the lowest first. Stores that have members of their own use the same names. */
export const levels = [
  { customerLevelName: '普通会员', customerLevelDiscount: 0.98, growthValue: 0, customerLevelRightsVOS: [] },
  {
    customerLevelName: '银卡会员',
    customerLevelDiscount: 0.95,
    growthValue: 200,
    customerLevelRightsVOS: [birthday],
  },
  {
    customerLevelName: '金卡会员',
    customerLevelDiscount: 0.9,
    growthValue: 1_000,
    customerLevelRightsVOS: [birthday, service],
  },
  {
    customerLevelName: '钻石会员',
    customerLevelDiscount: 0.85,
    growthValue: 5_000,
    customerLevelRightsVOS: [birthday, service, freight],
  },
].map((level, at) => ({
  ...level,
  customerLevelId: at + 1,
  rankBadgeImg: picture(['🎖️', '🥉', '🥈', '🥇'][at] ?? '🏅'),
}));

export const levelOf = ({ levelId }: Pick<Customer, 'levelId'>) =>
  levels.find(({ customerLevelId }) => customerLevelId === levelId);

export const memberLevels: Area = {
  customers: {
    'GET /customer/level/rightsList': () => ({ customerLevelVOList: levels }),
    'GET /customer/level/rights': ({ mall, me }) => ({
      ...(levelOf(me) ?? { customerLevelId: 0 }),
      customerGrowthValue: balance(mall, 'growth', me.customerId),
      customerName: me.name,
      headImg: me.avatar,
    }),
  },
};
