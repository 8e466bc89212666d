import type { CustomerAccountVO, CustomerEmailVO } from '../api/records/bankAccounts';
import { type Area, type Asked, held, type Mall, refuse } from './mall';

const MOST = 5;

/** Each customer's accounts, the oldest first. */
const accounts = held(() => ({ number: 0, of: new Map<string, CustomerAccountVO[]>() }));
const emails = held(() => ({ number: 0, of: new Map<string, CustomerEmailVO[]>() }));

type Own = Pick<Asked, 'mall' | 'me'>;
const accountsOf = ({ mall, me }: Own) => accounts(mall).of.get(me.customerId) ?? [];
const emailsOf = ({ mall, me }: Own) => emails(mall).of.get(me.customerId) ?? [];
const keepAccounts = ({ mall, me }: Own, list: CustomerAccountVO[]) => void accounts(mall).of.set(me.customerId, list);
const keepEmails = ({ mall, me }: Own, list: CustomerEmailVO[]) => void emails(mall).of.set(me.customerId, list);

function checkedAccount(sent: CustomerAccountVO) {
  const { customerBankName, customerAccountName, customerAccountNo } = sent;
  if (!customerBankName?.trim() || !customerAccountName?.trim()) refuse('K000009', '请填写完整的银行账户信息');
  if (!/^\d{1,30}$/.test(customerAccountNo ?? '')) refuse('K000009', '请输入正确的银行账号');
  return { customerBankName, customerAccountName, customerAccountNo };
}

const ownAccount = (question: Own, id: string) =>
  accountsOf(question).find(({ customerAccountId }) => customerAccountId === id) ?? refuse('K050010', '银行账户不存在');

function addAccount(question: Asked<CustomerAccountVO>): void {
  const others = accountsOf(question);
  const account = checkedAccount(question.body);
  if (others.length >= MOST) refuse('K010065', `最多可添加${MOST}条银行账户信息`);
  if (others.some(({ customerAccountNo }) => customerAccountNo === account.customerAccountNo))
    refuse('K010066', '该银行账号已存在');
  const customerAccountId = `ba${++accounts(question.mall).number}`;
  keepAccounts(question, [...others, { customerAccountId, ...account }]);
}

function editAccount(question: Asked<CustomerAccountVO>): void {
  const old = ownAccount(question, question.body.customerAccountId);
  const account = { ...old, ...checkedAccount(question.body) };
  keepAccounts(
    question,
    accountsOf(question).map((one) => (one === old ? account : one)),
  );
}

const ownEmail = (question: Own, id: string) =>
  emailsOf(question).find(({ customerEmailId }) => customerEmailId === id) ?? refuse('K050010', '财务邮箱不存在');

function checkedEmail(question: Asked<CustomerEmailVO>): string {
  const { emailAddress = '', customerEmailId } = question.body;
  if (!/^[^\s@]+@[^\s@]+\.\w+$/.test(emailAddress) || emailAddress.length > 32) refuse('K000009', '邮箱格式有误');
  const isKnown = emailsOf(question).some(
    (one) => one.emailAddress === emailAddress && one.customerEmailId !== customerEmailId,
  );
  return isKnown ? refuse('K010067', '该邮箱已存在') : emailAddress;
}

function addEmail(question: Asked<CustomerEmailVO>): void {
  const { mall, me } = question;
  const emailAddress = checkedEmail(question);
  const others = emailsOf(question);
  if (others.length >= MOST) refuse('K010068', `您最多可以添加${MOST}条财务邮箱信息`);
  const customerEmailId = `em${++emails(mall).number}`;
  keepEmails(question, [...others, { customerEmailId, customerId: me.customerId, emailAddress }]);
}

function editEmail(question: Asked<CustomerEmailVO>): void {
  const old = ownEmail(question, question.body.customerEmailId);
  const email = { ...old, emailAddress: checkedEmail(question) };
  keepEmails(
    question,
    emailsOf(question).map((one) => (one === old ? email : one)),
  );
}

/** Customers' bank accounts, and the e-mails of their finance departments. */
export const bankAccounts: Area = {
  customers: {
    'GET /customer/accountList': accountsOf,
    'GET /customer/account/:customerAccountId': (question) => ownAccount(question, question.params.customerAccountId),
    'POST /customer/account': addAccount,
    'PUT /customer/account': editAccount,
    'DELETE /customer/account/:accountId': (question) => {
      const gone = ownAccount(question, question.params.accountId);
      keepAccounts(
        question,
        accountsOf(question).filter((one) => one !== gone),
      );
    },
    'GET /customer/emailList': emailsOf,
    'POST /customer/email': addEmail,
    'PUT /customer/email': editEmail,
    'DELETE /customer/email/:customerEmailId': (question) => {
      const gone = ownEmail(question, question.params.customerEmailId);
      keepEmails(
        question,
        emailsOf(question).filter((one) => one !== gone),
      );
    },
    'POST /customer/email/sendToFinance/:orderId': (question) => {
      const recipients = emailsOf(question);
      if (!recipients.length) refuse('K010069', '请维护财务邮箱');
      for (const { emailAddress } of recipients)
        question.mall.log.push(`邮件至${emailAddress}：请在PC上完成${question.params.orderId}的付款`);
    },
  },
  liveIn: (mall: Mall, me) => {
    const question = { mall, me };
    keepAccounts(question, [
      {
        customerAccountId: `ba${++accounts(mall).number}`,
        customerBankName: '中国工商银行杭州文三支行',
        customerAccountName: '杭州云栖科技有限公司',
        customerAccountNo: '3301040160001234567',
      },
    ]);
    const customerEmailId = `em${++emails(mall).number}`;
    keepEmails(question, [
      { customerEmailId, customerId: me.customerId, emailAddress: 'finance@yunqi-tech.example.com' },
    ]);
  },
};
