import { cents } from './amounts';
import { skuOf } from './goods/catalogue';
import { type Area, type Asked, held, type Mall, refuse, type Visit } from './mall';
import { type Customer, people } from './people';
import { writeTime } from './time';

const DAY = 86_400_000;

/** Until when customers have paid for their membership: it is told also when it is over. */
const memberships = held(() => new Map<string, number>());

/** Whether the prices for paid members are his. */
export const isPaidMember = (mall: Mall, me: Customer | undefined): boolean =>
  me !== undefined && (memberships(mall).get(me.customerId) ?? 0) > mall.now();

const join = (mall: Mall, { customerId }: Customer, days = 365) =>
  void memberships(mall).set(customerId, mall.now() + days * DAY);

const saving = ({ params }: Visit<object, 'skuId'>) => {
  const { price, goods } = skuOf(params.skuId);
  return goods.traits.paidMember ? { discountPrice: cents(price * (1 - goods.traits.paidMember)) } : {};
};

function membership({ mall, me }: Asked) {
  const end = memberships(mall).get(me.customerId);
  if (end === undefined) return { payingMemberCustomerRelVO: {} };
  const levelState = isPaidMember(mall, me) ? 0 : 2;
  return { payingMemberCustomerRelVO: { levelId: 1, levelState, expirationDate: writeTime(end) } };
}

/** The membership that customers pay for. */
export const paidMembers: Area = {
  customers: {
    'GET /paymember/detail': membership,
    'GET /paymember/setting': ({ mall, me }) => ({
      openFlag: 1,
      enable: 1,
      hasOpen: isPaidMember(mall, me),
      hasContext: '尊享会员权益生效中',
      notHasContent: '开通付费会员，专享会员价',
    }),
    'GET /paymember/goods/:skuId': saving,
  },
  everybody: {
    'GET /paymember/goods/unlogin/:skuId': saving,
  },
  controls: {
    'pay for a membership': {
      title: '替客户开通付费会员',
      needs: ['account', 'days'],
      run: (mall, { account = '13812345678', days = '365' }) =>
        join(mall, people(mall).byAccount(account) ?? refuse('K000004', '账号不存在'), Number(days)),
    },
  },
  liveIn: (mall, me) => join(mall, me),
};
