import type { LedgerAccountVO, LedgerEnrolment } from '~/api/records/bankAccounts';
import { msg } from '~/core/msg';
import { ValidConst } from '~/tykit/form/validConst';

/** Where the audit of an enrolment stands. */
export const UNDER_AUDIT = 1;

export const openAgreement = () => msg.emit('router: goToNext', { routeName: 'LakalaSharingAgreement' });

/** The papers that are photographed. */
export type Paper = 'idCardFrontPic' | 'idCardBackPic' | 'bankCardPic';
export type Pictures = { [Name in Paper]?: string };

/** What the customer tells about himself, in the order in which it is checked, and what he hears where it is missing. */
const person = {
  idCardFrontPic: '请上传身份证人像面图片！',
  idCardBackPic: '请上传身份证国徽面图片！',
  larName: '请输入姓名！',
  larIdCard: '请输入身份证号！',
  merContactMobile: '请输入联系电话！',
};
/** And about where his money goes. */
const bank = {
  acceptFlag: '请先阅读并同意《分账合作协议》！',
  bankCardPic: '请上传银行卡正面图！',
  openningBankName: '请输入开户行名称！',
  acctNo: '请输入银行卡号！',
};

type Field = keyof typeof person | keyof typeof bank;
const firstMissing = (form: LedgerEnrolment, fields: Partial<Record<Field, string>>) =>
  Object.entries(fields).find(([field]) => !form[field as Field])?.[1];

export function personFault(form: LedgerEnrolment): string | undefined {
  const missing = firstMissing(form, person);
  if (missing) return missing;
  if ((form.larName ?? '').length < 2) return '姓名填写不少于2个字符！';
  if (!ValidConst.idCard.test(form.larIdCard ?? '')) return '请输入正确的身份证号！';
  return ValidConst.phone.test(form.merContactMobile ?? '') ? undefined : '请输入正确的联系电话！';
}

export function bankFault(form: LedgerEnrolment): string | undefined {
  const missing = firstMissing(form, bank);
  if (missing) return missing;
  return /^\d{1,32}$/.test(form.acctNo ?? '') ? undefined : '请输入正确的银行卡号！';
}

/** What a form begins with. */
export function enrolmentIn(account: LedgerAccountVO): LedgerEnrolment {
  const { idCardFrontPic, idCardBackPic, larName, larIdCard, merContactMobile } = account;
  const { bankCardPic, openningBankName, acctNo } = account;
  const about = { idCardFrontPic, idCardBackPic, larName, larIdCard, merContactMobile };
  return { ...about, bankCardPic, openningBankName, acctNo };
}

const shown = (content?: string) => (content ? `data:image/png;base64,${content}` : undefined);

/** The stored pictures, as addresses. They are held in memory alone. */
export const picturesIn = (account: LedgerAccountVO): Pictures => ({
  idCardFrontPic: shown(account.idCardFrontPicContent),
  idCardBackPic: shown(account.idCardBackPicContent),
  bankCardPic: shown(account.bankCardPicContent),
});
