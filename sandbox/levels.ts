import { balance } from './ledgers';
import { type Area, type Mall, picture } from './mall';
import type { Customer } from './people';

const right = (rightsId: number, rightsName: string, icon: string, text: string) => ({
  rightsId,
  rightsName,
  rightsLogo: picture(icon),
  rightsDescription: `<p>${text}</p>`,
  rightsType: rightsId,
  status: 1,
});
const prices = right(1, '会员价', '🏷️', '带有会员价标识的商品，等级越高价格越低。');
const service = right(2, '专属客服', '🎧', '专属客服优先接入，服务时间为每天 9:00-21:30。');
const sending = right(3, '优先发货', '🚚', '您的订单优先安排发货。');

/** Levels of the mall's members, the lowest first. Stores with their own members use the same names. */
export const levels = [
  { customerLevelName: '普通会员', customerLevelDiscount: 0.98, growthValue: 0, customerLevelRightsVOS: [] },
  {
    customerLevelName: '银卡会员',
    customerLevelDiscount: 0.95,
    growthValue: 200,
    customerLevelRightsVOS: [prices],
  },
  {
    customerLevelName: '金卡会员',
    customerLevelDiscount: 0.9,
    growthValue: 1_000,
    customerLevelRightsVOS: [prices, service],
  },
  {
    customerLevelName: '钻石会员',
    customerLevelDiscount: 0.85,
    growthValue: 5_000,
    customerLevelRightsVOS: [prices, service, sending],
  },
].map((level, at) => ({
  ...level,
  customerLevelId: at + 1,
  rankBadgeImg: picture(['🎖️', '🥉', '🥈', '🥇'][at] ?? '🏅'),
}));

/** The customer's level: the highest one that his growth points reach. */
export function levelOf(mall: Mall, { customerId }: Customer): (typeof levels)[number] {
  const growth = balance(mall, 'growth', customerId);
  return levels.findLast(({ growthValue }) => growthValue <= growth) ?? (levels[0] as (typeof levels)[number]);
}

export const memberLevels: Area = {
  customers: {
    'GET /customer/level/rightsList': () => ({ customerLevelVOList: levels }),
    'GET /customer/level/rights': ({ mall, me }) => ({
      ...levelOf(mall, me),
      customerGrowthValue: balance(mall, 'growth', me.customerId),
      customerName: me.name,
      headImg: me.avatar,
    }),
  },
};
