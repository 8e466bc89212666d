import type { LedgerAccountVO, LedgerEnrolment, LedgerRelMobileVO } from '../api/records/bankAccounts';
import { shops } from './goods/catalogue';
import { type Area, type Asked, held, type Mall, pageOf, refuse } from './mall';
import { firstCustomer } from './people';

/** Whether payments can be split among sellers. */
const gateway = held(() => ({ isOpen: false }));

const UNDER_AUDIT = 1;
const ENROLLED = 2;
const REFUSED = 3;
const pictures = ['idCardFrontPic', 'idCardBackPic', 'bankCardPic'] as const;

/** Uploaded identity papers by the reference that their owner received. Only the owner can see them again. */
const papers = held(() => new Map<string, { customerId: string; data: string }>());
/** Enrolments with the gateway, by customer id. */
const enrolments = held(() => new Map<string, LedgerAccountVO>());
/** Applications to be bound to a store, by customer and store. */
const bindings = held(() => new Map<string, Pick<LedgerRelMobileVO, 'checkState' | 'rejectReason' | 'bindState'>>());

function upload({ mall, me, body }: Asked<object>): string {
  const { uploadFile: file } = body as { uploadFile?: { type: string; data: string } };
  if (!file?.data || !file.type.startsWith('image/')) return refuse('K000009', '请上传图片');
  const reference = `paper-${papers(mall).size + 1}`;
  papers(mall).set(reference, { customerId: me.customerId, data: file.data });
  return reference;
}

function enrol({ mall, me, body }: Asked<LedgerEnrolment>): void {
  const { accountState } = enrolments(mall).get(me.customerId) ?? {};
  if (accountState === UNDER_AUDIT || accountState === ENROLLED) refuse('K010058', '实名信息已提交，请勿重复提交');
  for (const name of pictures)
    if (papers(mall).get(body[name] ?? '')?.customerId !== me.customerId) refuse('K000009', '请上传证件图片');
  const { larName, larIdCard, merContactMobile, openningBankName, acctNo } = body;
  if (!larName || !openningBankName || !/^\d{17}[\dXx]$/.test(larIdCard ?? '')) refuse('K000009', '请填写完整的信息');
  if (!/^1\d{10}$/.test(merContactMobile ?? '')) refuse('K000009', '请输入正确的联系电话！');
  if (!/^\d{1,32}$/.test(acctNo ?? '')) refuse('K000009', '请输入正确的银行卡号！');
  if (!body.acceptFlag) refuse('K000009', '请先阅读并同意《分账合作协议》！');
  enrolments(mall).set(me.customerId, { ...body, accountState: UNDER_AUDIT });
}

function enrolmentOf({ mall, me }: Pick<Asked, 'mall' | 'me'>): LedgerAccountVO | null {
  const enrolment = enrolments(mall).get(me.customerId);
  if (!enrolment) return null;
  const content = (name: (typeof pictures)[number]) => papers(mall).get(enrolment[name] ?? '')?.data;
  return {
    ...enrolment,
    idCardFrontPicContent: content('idCardFrontPic'),
    idCardBackPicContent: content('idCardBackPic'),
    bankCardPicContent: content('bankCardPic'),
  };
}

const notEnrolled: Record<number, [code: string, message: string]> = {
  [UNDER_AUDIT]: ['K010057', '您的实名信息正在审核中'],
  [REFUSED]: ['K010061', '您的实名信息审核失败，请修改后重新提交'],
};

/** Stores that the gateway has accepted. */
const partners = shops.filter(({ closed, thirdPlatformType }) => !closed && thirdPlatformType === undefined);
const relation = (customerId: string, supplierId: unknown) => `${customerId} ${supplierId}`;

/** Filters of the list's tabs. */
const tabs: ((row: LedgerRelMobileVO) => boolean)[] = [
  () => true,
  ({ checkState }) => checkState === 0,
  ({ checkState }) => checkState === 2,
  ({ bindState }) => bindState === 1,
  ({ bindState }) => bindState === 2,
  ({ bindState }) => bindState === 3,
];

function bindingsOf(mall: Mall, customerId: string): LedgerRelMobileVO[] {
  return partners.map(({ storeId: supplierId, storeName, storeLogo, companyType }) => ({
    supplierId,
    storeName,
    storeLogo,
    companyType,
    bindState: 0,
    ...bindings(mall).get(relation(customerId, supplierId)),
  }));
}

function bind({ mall, me, body }: Asked<{ supplierId: unknown }>): void {
  if (enrolments(mall).get(me.customerId)?.accountState !== ENROLLED) refuse('K010056', '请先完成实名认证');
  const store = bindingsOf(mall, me.customerId).find(
    ({ supplierId }) => String(supplierId) === String(body.supplierId),
  );
  if (!store) return refuse('K050010', '店铺不存在');
  if (store.checkState === 0 || store.bindState === 1 || store.bindState === 2) refuse('K010059', '请勿重复申请');
  bindings(mall).set(relation(me.customerId, store.supplierId), { checkState: 0, bindState: 0 });
}

const contract = `<h3 style="text-align:center">分账合作协议</h3>
<p>甲方：福利商城科技有限公司</p><p>乙方：申请分账的推广员或团长</p>
<p>1. 乙方授权甲方通过持牌支付机构，将乙方应得的推广佣金按约定比例结算至乙方实名认证的银行账户。</p>
<p>2. 乙方保证所提交的身份信息与银行账户信息真实、有效；信息变更时应及时更新。</p>
<p>3. 结算周期、手续费以支付机构的公示为准。</p>`;

/** Payments that are split among sellers. Recipients have to enrol and to be bound to each store. */
export const splitAccounts: Area = {
  customers: {
    'GET /ledgeraccount/checkGatewayOpen': ({ mall }) => gateway(mall).isOpen,
    'GET /ledgeraccount/state': ({ mall, me }) => {
      const { accountState: state = 0 } = enrolments(mall).get(me.customerId) ?? {};
      if (state !== ENROLLED) refuse(...(notEnrolled[state] ?? ['K010056', '您还没有实名认证，请先完成认证']));
      return { state };
    },
    'GET /ledgeraccount': (question) => ({ ledgerAccountVO: enrolmentOf(question) }),
    'POST /ledgeraccount/uploadResource': upload,
    'POST /ledgeraccount/save': enrol,
    'GET /ledgeraccount/contract': () => ({ ledgerContractVO: { content: contract } }),
    'POST /ledgeraccount/bind/page': ({ mall, me, body }) => {
      const { status = 0, storeName = '', ...paging } = body;
      const rows = bindingsOf(mall, me.customerId).filter(
        (row) => tabs[Number(status)]?.(row) && row.storeName?.includes(storeName.trim()),
      );
      return { ledgerRelMobileVOS: pageOf(rows, paging) };
    },
    'POST /ledgeraccount/bind/apply': bind,
  },
  controls: {
    'open the split-account gateway': {
      title: '开通分账网关',
      run: (mall) => {
        gateway(mall).isOpen = true;
      },
    },
    'judge an enrolment': {
      title: '审核分账实名信息（填 reason 则驳回）',
      needs: ['reason'],
      run: (mall, { reason }) => {
        const enrolment = enrolments(mall).get(firstCustomer(mall).customerId);
        if (enrolment?.accountState !== UNDER_AUDIT) return refuse('K050010', '没有待审核的实名信息');
        Object.assign(enrolment, { accountState: reason ? REFUSED : ENROLLED, accountRejectReason: reason });
      },
    },
    'judge a binding': {
      title: '审核分账绑定申请（填 reason 则驳回；bindState：1 绑定中，2 已绑定，3 绑定失败）',
      needs: ['reason', 'bindState'],
      run: (mall, { reason, bindState = '2' }) => {
        const waiting = [...bindings(mall).values()].find(({ checkState }) => checkState === 0);
        if (!waiting) return refuse('K050010', '没有待审核的绑定申请');
        const judged = reason
          ? { checkState: 2, rejectReason: reason }
          : { checkState: 1, bindState: Number(bindState) };
        Object.assign(waiting, judged);
      },
    },
  },
  liveIn: (mall, { customerId, name, account }) => {
    enrolments(mall).set(customerId, {
      larName: name,
      larIdCard: '330106199003077712',
      merContactMobile: account,
      acceptFlag: true,
      openningBankName: '招商银行杭州分行',
      acctNo: '6225880212345678',
      accountState: ENROLLED,
    });
    const states = [
      { checkState: 1, bindState: 2 },
      { checkState: 0, bindState: 0 },
      { checkState: 2, rejectReason: '店铺暂不接受分账', bindState: 0 },
      { checkState: 1, bindState: 1 },
    ];
    for (const [at, state] of states.entries()) bindings(mall).set(relation(customerId, partners[at]?.storeId), state);
  },
};
