import type { LedgerAccountVO, LedgerEnrolment } from '~/api/records/bankAccounts';
import { msg } from '~/core/msg';
import { ValidConst } from '~/tykit/form/validConst';

/** An `accountState`: the enrolment is being audited. */
export const UNDER_AUDIT = 1;

export const openAgreement = () => msg.emit('router: goToNext', { routeName: 'LakalaSharingAgreement' });

/** The papers that have to be photographed. */
export type Paper = 'idCardFrontPic' | 'idCardBackPic' | 'bankCardPic';
export type Pictures = { [Name in Paper]?: string };

/** The fields about the person in the order of their checks, with the message for a missing one. */
const person = {
  idCardFrontPic: '请上传身份证人像面图片！',
  idCardBackPic: '请上传身份证国徽面图片！',
  larName: '请输入姓名！',
  larIdCard: '请输入身份证号！',
  merContactMobile: '请输入联系电话！',
};
/** The same for the bank account. */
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

/** The values with which the form starts. */
export function enrolmentIn(account: LedgerAccountVO): LedgerEnrolment {
  const { idCardFrontPic, idCardBackPic, larName, larIdCard, merContactMobile } = account;
  const { bankCardPic, openningBankName, acctNo } = account;
  const about = { idCardFrontPic, idCardBackPic, larName, larIdCard, merContactMobile };
  return { ...about, bankCardPic, openningBankName, acctNo };
}

const shown = (content?: string) => (content ? `data:image/png;base64,${content}` : undefined);

/** The stored pictures as data URLs, so that they never lie on the device. */
export const picturesIn = (account: LedgerAccountVO): Pictures => ({
  idCardFrontPic: shown(account.idCardFrontPicContent),
  idCardBackPic: shown(account.idCardBackPicContent),
  bankCardPic: shown(account.bankCardPicContent),
});
