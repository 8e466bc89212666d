import type { CustomerBase } from '../api/records/customers';
import { balance, book } from './ledgers';
import { levelOf } from './levels';
import { type Area, type Asked, refuse } from './mall';
import { type Customer, ownName } from './people';

const REWARD = { growthValue: 100, point: 50 };
const FOR_A_PROFILE = 7;

const base = (me: Customer): CustomerBase => ({
  contactName: ownName(me),
  ...me.detail,
  customerId: me.customerId,
  customerAccount: me.account,
  customerName: ownName(me),
  headImg: me.avatar,
  idNumber: me.idNumber,
});

const isComplete = ({ detail }: Customer) =>
  Boolean(detail?.areaId && detail.customerAddress && detail.birthDay) && [0, 1].includes(Number(detail?.gender ?? -1));

function change({ mall, me, body }: Asked<CustomerBase>): void {
  const { customerName = '', contactName, gender, birthDay, customerAddress, idNumber } = body;
  if (!customerName.trim()) refuse('K000009', '请填写姓名');
  if (idNumber && !/^\d{17}[\dXx]$/.test(idNumber)) refuse('K000009', '身份证号格式有误');
  const id = (value: unknown) => (value ? Number(value) : undefined);
  const { provinceId, cityId, areaId, streetId } = body;
  me.name = customerName;
  me.idNumber = idNumber;
  me.detail = {
    ...me.detail,
    ...{ contactName, birthDay, customerAddress },
    gender: gender === undefined ? undefined : Number(gender),
    provinceId: id(provinceId),
    cityId: id(cityId),
    areaId: id(areaId),
    streetId: id(streetId),
  };
  if (me.isRewarded || !isComplete(me)) return;
  me.isRewarded = true;
  book(mall, 'growth', me.customerId, { amount: REWARD.growthValue, serviceType: FOR_A_PROFILE });
  book(mall, 'points', me.customerId, { amount: REWARD.point, serviceType: FOR_A_PROFILE });
}

/** Customers' profiles. */
export const profile: Area = {
  customers: {
    'GET /customer/customerCenter': ({ mall, me }) => ({
      customerId: me.customerId,
      customerName: ownName(me),
      contactName: me.detail?.contactName ?? ownName(me),
      customerAccount: me.account,
      headImg: me.avatar,
      pointsAvailable: balance(mall, 'points', me.customerId),
      growthValue: balance(mall, 'growth', me.customerId),
      customerLevelName: levelOf(mall, me).customerLevelName,
      customerLabelList: me.company ? ['enterprise-customer'] : [],
      enterpriseCustomerName: me.company && '企业会员',
    }),
    'GET /customer/customerBase': ({ me }) => base(me),
    'PUT /customer/customerBase': change,
    'POST /customer/editHeadImg': ({ me, body }) => {
      me.avatar = body.headImg || me.avatar;
    },
    'GET /customer/getGrowthValueAndPoint': () => ({ growthFlag: true, pointFlag: true, ...REWARD }),
  },
};
