import { giveWelcome } from './couponOffers';
import { type Area, type Asked, held, type Mall, refuse, tokenOf, type Visit } from './mall';
import { type Company, type Customer, ownName, type PersonDetail, people } from './people';
import { checkSms, sendSms } from './smsCodes';
import { welcome } from './welcome';

/** The mall's rules for registration. The control panel can change them. */
const rules = held(() => ({
  /** New customers have to complete their details before they may log in. */
  asksDetails: false,
  /** An auditor has to approve those details. */
  reviewsPeople: true,
  reviewsEnterprises: true,
  takesInviteCodes: false,
  needsInviteCode: false,
}));

const ALLOWED_ERRORS = 5;
const LOCK = 30 * 60_000;
const passwordErrors = held(() => new Map<string, { count: number; at: number }>(), { countsRefusals: true });

const LINKED_FOR = 30 * 24 * 3_600_000;

/** WeChat accounts (`openId`) that have yet to be bound to a phone number, by the id that the app gets for them. */
const wechatUsers = held(() => new Map<string, string>());
const openIdOf = (code: unknown) => (code ? `wx-${code}` : refuse('K000009', '微信授权失败'));

/** The login record. An account that may not log in yet also gets a token, which is only good for completing it. */
function enter(mall: Mall, customer: Customer) {
  const { customerId, account, detail, company } = customer;
  return {
    token: people(mall).enter(customer),
    customerId,
    accountName: account,
    checkState: customer.checkState,
    enterpriseCheckState: customer.enterpriseCheckState,
    enterpriseCheckReason: customer.enterpriseCheckReason,
    enterpriseInfoVO: company,
    inviteCode: customer.usedInviteCode,
    isLoginFlag: people(mall).mayShop(customer),
    logOutStatus: customer.logOutStatus ?? 0,
    customerDetail: { customerId, customerName: ownName(customer), rejectReason: customer.checkReason, ...detail },
    couponResponse: customer.isNew ? welcome : undefined,
  };
}

/** The account of the token, also while it is under review. A body that names another account is refused. */
function ownAccount(visit: Pick<Visit, 'mall' | 'headers'>, claimed: unknown): Customer {
  const account = people(visit.mall).holder(tokenOf(visit)) ?? refuse('K000015', '登录已失效，请重新登录');
  if (claimed && claimed !== account.customerId) refuse('K050010', '无权操作他人的账号');
  return account;
}

const decoded = (text: unknown) => Buffer.from(String(text ?? ''), 'base64url').toString('utf8');

function logInByPassword({ mall, body }: Visit<{ customerAccount?: string; customerPassword?: string }>) {
  const phone = decoded(body.customerAccount);
  const errors = passwordErrors(mall);
  const past = errors.get(phone) ?? { count: 0, at: 0 };
  const isLocked = past.count >= ALLOWED_ERRORS && mall.now() - past.at < LOCK;
  if (isLocked) refuse('K010007', '密码错误次数过多，请30分钟后再试');
  const customer = people(mall).byAccount(phone);
  if (!customer?.passwordDigest || customer.passwordDigest !== decoded(body.customerPassword)) {
    errors.set(phone, { count: past.count >= ALLOWED_ERRORS ? 1 : past.count + 1, at: mall.now() });
    refuse('K010008', '账号或密码错误');
  }
  errors.delete(phone);
  return enter(mall, customer);
}

const registered = (mall: Mall, phone = '') =>
  people(mall).byAccount(phone) ?? refuse('K010005', '该手机号尚未注册，请先注册');
function newPhone(mall: Mall, phone = ''): string {
  if (people(mall).byAccount(phone)) refuse('K010003', '该手机号已注册，请直接登录');
  return phone;
}

function checkInviteCode(mall: Mall, code: string | undefined): void {
  const { takesInviteCodes, needsInviteCode } = rules(mall);
  if (!takesInviteCodes) return;
  if (!code && needsInviteCode) refuse('K010020', '请填写邀请码');
  const isKnown = [...people(mall).customers.values()].some(({ inviteCode }) => inviteCode === code);
  if (code && !isKnown) refuse('K010020', '邀请码不存在');
}

interface Registration {
  customerAccount?: string;
  customerPassword?: string;
  verifyCode?: string;
  inviteCode?: string;
}

function becomeMember(mall: Mall, phone: string, more: Partial<Customer>): Customer {
  const customer = people(mall).join(phone, more);
  giveWelcome(mall, customer);
  return customer;
}

/** Creates an account for a phone number that is proved by an SMS code. */
function join({ mall, body }: Visit<Registration>, more: Partial<Customer>): Customer {
  const phone = newPhone(mall, body.customerAccount);
  if (!/^[0-9a-f]{64}$/.test(body.customerPassword ?? '')) refuse('K000009', '密码格式有误');
  checkSms(mall, phone, '注册', body.verifyCode);
  return becomeMember(mall, phone, {
    passwordDigest: body.customerPassword,
    usedInviteCode: body.inviteCode || undefined,
    ...more,
  });
}

/** The review state with which a personal account begins. */
const newPerson = (mall: Mall): Partial<Customer> => (rules(mall).asksDetails ? { name: '', checkState: 0 } : {});
function registerPerson(visit: Visit<Registration>) {
  checkInviteCode(visit.mall, visit.body.inviteCode);
  return enter(visit.mall, join(visit, newPerson(visit.mall)));
}

type Completion = PersonDetail & { customerId?: string; customerName?: string };
function completePerson(visit: Visit<Completion>) {
  const { mall, body } = visit;
  const { customerId, customerName = '', ...detail } = body;
  const account = ownAccount(visit, customerId);
  if (account.checkState === 1) refuse('K010021', '账户信息已通过审核');
  if (!customerName.trim() || !detail.contactName || !detail.contactPhone) refuse('K000009', '请完善账户信息');
  Object.assign(account, {
    name: customerName.trim(),
    detail,
    checkState: rules(mall).reviewsPeople ? 0 : 1,
    checkReason: undefined,
  });
  return enter(mall, account);
}

type EnterpriseRegistration = Registration & Company & { customerId?: string; firstRegisterFlag?: boolean };

/** First step: proves the phone number and creates the account, which then waits for the company's information. */
function joinEnterprise(visit: Visit<EnterpriseRegistration>) {
  if (visit.body.inviteCode) checkInviteCode(visit.mall, visit.body.inviteCode);
  const unfinished = { enterpriseCheckState: 3, enterpriseCheckReason: '请填写公司信息' };
  return enter(visit.mall, join(visit, { ...unfinished, company: {} }));
}

function completeEnterprise(visit: Visit<EnterpriseRegistration>) {
  const { mall, body } = visit;
  const account = ownAccount(visit, body.customerId);
  if (account.enterpriseCheckState !== 3) refuse('K010022', '公司信息正在审核或已通过审核');
  const { enterpriseName, socialCreditCode, businessNatureType, businessLicenseUrl } = body;
  if (!enterpriseName || !socialCreditCode || !businessNatureType || !businessLicenseUrl)
    refuse('K000009', '请完善公司信息');
  checkInviteCode(mall, body.inviteCode || account.usedInviteCode);
  const information = { enterpriseName, socialCreditCode, businessNatureType, businessLicenseUrl };
  Object.assign(account, {
    company: { enterpriseId: `e${account.customerId.slice(1)}`, ...account.company, ...information },
    name: enterpriseName,
    usedInviteCode: body.inviteCode || account.usedInviteCode,
    enterpriseCheckState: rules(mall).reviewsEnterprises ? 1 : 2,
    enterpriseCheckReason: undefined,
  });
  return enter(mall, account);
}

const linkedTo = (mall: Mall, openId: string) =>
  [...people(mall).customers.values()].find(({ wechat }) => wechat?.openId === openId);

function logInByWeChat({ mall, body }: Visit<{ code?: string }>) {
  const openId = openIdOf(body.code);
  const customer = linkedTo(mall, openId);
  if (customer) return { loginFlag: true, login: enter(mall, customer) };
  const id = `u-${openId}`;
  wechatUsers(mall).set(id, openId);
  return { loginFlag: false, info: { id } };
}

interface Binding {
  id?: string;
  phone?: string;
  verifyCode?: string;
  inviteCode?: string;
}
function bindWeChat({ mall, body }: Visit<Binding>) {
  const { id = '', phone = '' } = body;
  const openId = wechatUsers(mall).get(id) ?? refuse('K010048', '微信授权已失效，请重新登录');
  const member = people(mall).byAccount(phone);
  if (member?.wechat) refuse('K010049', '该手机号已绑定其他微信账号');
  if (!member) checkInviteCode(mall, body.inviteCode);
  checkSms(mall, phone, '绑定微信', body.verifyCode);
  const customer =
    member ?? becomeMember(mall, phone, { ...newPerson(mall), usedInviteCode: body.inviteCode || undefined });
  customer.wechat = { openId, since: mall.now() };
  wechatUsers(mall).delete(id);
  return enter(mall, customer);
}

/** The carrier's access code stands for the SIM card's number. In the sandbox it is that number. */
function logInBySimCard({ mall, body }: Visit<{ accessCode?: string }>) {
  const phone = body.accessCode ?? '';
  if (!/^1\d{10}$/.test(phone)) refuse('K010050', '一键登录失败，请使用验证码登录');
  return enter(mall, people(mall).byAccount(phone) ?? becomeMember(mall, phone, newPerson(mall)));
}

/** An auditor approves or refuses the account under review. */
function decide(mall: Mall, account: string | undefined, reason?: string) {
  const customer = registered(mall, account);
  const isApproved = reason === undefined;
  if (customer.enterpriseCheckState === 1) {
    customer.enterpriseCheckState = isApproved ? 2 : 3;
    customer.enterpriseCheckReason = reason;
  } else if (customer.checkState === 0 && customer.name) {
    customer.checkState = isApproved ? 1 : 2;
    customer.checkReason = reason;
  } else return '没有待审核的资料';
  return isApproved ? '已通过' : '已驳回';
}

const RULE_NAMES = [
  'asksDetails',
  'reviewsPeople',
  'reviewsEnterprises',
  'takesInviteCodes',
  'needsInviteCode',
] as const;

export const accounts: Area = {
  customers: {
    'GET /customer/check-token': () => true,
    /** A fresh token. The old one stays valid, because another device may use it. */
    'GET /login': ({ mall, me }) => people(mall).enter(me),
    'POST /umengConfig/addToken': () => null,
    'GET /enterpriseInfo': ({ me }) => ({ enterpriseInfoVO: me.company }),
    'PUT /enterpriseInfo': ({ me, body }: Asked<Company>) => {
      if (!me.company) refuse('K010023', '您不是企业客户');
      const { businessEmployeeNum, businessIndustryType } = body;
      me.company = { ...me.company, businessEmployeeNum, businessIndustryType };
    },
    'GET /third/login/linked-account-flags': ({ me }) => ({ wxFlag: Boolean(me.wechat) }),
    'POST /third/login/wechat/bind': ({ mall, me, body }: Asked<{ code?: string }>) => {
      const openId = openIdOf(body.code);
      const owner = linkedTo(mall, openId);
      if (owner && owner !== me) refuse('K010049', '该微信账号已绑定其他账号');
      me.wechat ??= { openId, since: mall.now() };
    },
    'DELETE /third/login/remove/bind/:loginType': ({ mall, me }) => {
      if (!me.wechat) refuse('K010047', '您尚未绑定微信');
      if (mall.now() - me.wechat.since < LINKED_FOR) refuse('K010046', '绑定后30天内不可解除');
      me.wechat = undefined;
    },
  },
  everybody: {
    'POST /login': logInByPassword,
    'POST /login/verification/:phone': ({ mall, params }) =>
      sendSms(mall, registered(mall, params.phone).account, '登录'),
    'POST /login/verification': ({ mall, body }: Visit<{ customerAccount?: string; verificationCode?: string }>) => {
      const customer = registered(mall, body.customerAccount);
      checkSms(mall, customer.account, '登录', body.verificationCode);
      return enter(mall, customer);
    },
    'GET /logout': (visit) => void people(visit.mall).leave(tokenOf(visit)),

    'POST /checkSmsByRegister/web/modal/:phone': ({ mall, params }) =>
      sendSms(mall, newPhone(mall, params.phone), '注册'),
    'POST /register': registerPerson,
    'POST /register/modal': registerPerson,
    'POST /getRegisterLimitType': ({ mall }) => ({
      registerLimitType: Number(rules(mall).needsInviteCode),
      openFlag: Number(rules(mall).takesInviteCodes),
    }),
    /** New members are shown their coupons once. The app asks right after the registration, even before a review. */
    'POST /registerCoupon': (visit) => {
      const customer = people(visit.mall).holder(tokenOf(visit));
      if (!customer?.isNew) return { couponList: [] };
      customer.isNew = false;
      return welcome;
    },
    'POST /perfect': completePerson,
    'POST /registerEnterprise': (visit: Visit<EnterpriseRegistration>) =>
      visit.body.firstRegisterFlag ? joinEnterprise(visit) : completeEnterprise(visit),
    'POST /prefectEnterpriseInfo': completeEnterprise,
    'GET /enterprise/customer/:customerId': (visit) => enter(visit.mall, ownAccount(visit, visit.params.customerId)),

    'GET /third/login/wechat/status/:channel': () => true,
    'GET /third/login/wechat/set/detail/:channel': () => ({ loginFlag: true, appId: 'wx-mall' }),
    'POST /third/login/wechat/auth': logInByWeChat,
    'GET /third/login/bind/sendCode/:phone/:id': ({ mall, params }) => {
      if (!wechatUsers(mall).has(params.id)) refuse('K010048', '微信授权已失效，请重新登录');
      sendSms(mall, params.phone, '绑定微信');
      return { isRegister: !people(mall).byAccount(params.phone ?? '') };
    },
    'POST /third/login/wechat/auth/bind': bindWeChat,
    'POST /alioneClickLogin/getMobile': logInBySimCard,
  },
  controls: {
    'approve account': {
      title: '审核通过账号',
      needs: ['account'],
      run: (mall, { account }) => decide(mall, account),
    },
    'refuse account': {
      title: '驳回账号',
      needs: ['account', 'reason'],
      run: (mall, { account, reason = '资料不完整' }) => decide(mall, account, reason),
    },
    'registration rules': {
      title: '注册规则（1 开，0 关，空不变）',
      needs: [...RULE_NAMES],
      run: (mall, values) => {
        for (const name of RULE_NAMES) if (values[name]) rules(mall)[name] = values[name] === '1';
        return rules(mall);
      },
    },
  },
};
