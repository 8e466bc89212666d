import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { CustomerInvoiceVO } from '~/api/records/customers';
import { submitOnce } from '~/api/submitOnce';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { drafts } from '~/tykit/form/drafts';
import { validator } from '~/tykit/form/validator';
import { ValidConst } from '~/tykit/form/validConst';
import { COMPANY, VAT } from './titles';

const required = { required: true };
const written = ({ source }: RegExp) => ({ required: true, regexString: source });

/** Checks whether a title is complete, and tells the user what is missing. */
function isComplete(title: CustomerInvoiceVO): boolean {
  const isVat = title.invoiceStyle === VAT;
  return (
    validator(title.companyName, isVat ? '单位全称' : '发票抬头', required) &&
    ((!isVat && title.invoiceStyle !== COMPANY) ||
      validator(title.taxpayerNumber?.trim(), '纳税人识别号', written(ValidConst.tax))) &&
    (!isVat ||
      (validator(title.companyPhone, '注册电话', written(ValidConst.telephone)) &&
        validator(title.companyAddress, '注册地址', required) &&
        validator(title.bankNo, '银行基本户号', written(ValidConst.bankNumber)) &&
        validator(title.bankName, '开户行', required) &&
        validator(title.businessLicenseImg, '营业执照', { required: true, pic: true }) &&
        validator(title.taxpayerIdentificationImg, '一般纳税人资格证明', { required: true, pic: true })))
  );
}

const inWords = ({ invoiceStyle, companyName = '', taxpayerNumber = '' }: CustomerInvoiceVO) =>
  [invoiceStyle, companyName.trim(), taxpayerNumber.trim()].join(' ');

/** The key of a title's draft. A new title has no id yet. */
export const titleDraft = (customerInvoiceId?: Id | null): string => `invoice title ${customerInvoiceId ?? ''}`;

/**
 * Saves an invoice title, and closes the form by `close`. A new title is created only once, even if the answer is lost.
 * With `isForOrder` the checkout waits for the title, so its id is stored for it, or "new": a new title comes first among
 * those of its kind.
 */
export async function saveTitle(title: CustomerInvoiceVO, isForOrder: boolean, close: () => void): Promise<void> {
  if (!isComplete(title)) return;
  const { customerInvoiceId: id } = title;
  await submitOnce({
    what: ['invoice title', id ?? '', inWords(title)],
    send: () => ask(id ? 'PUT /customer/invoice' : 'POST /customer/invoice', { body: title }),
    isHarmless: Boolean(id),
    lookUp: () => ask('GET /customer/invoice'),
    find: ({ customerInvoiceVOList = [] }) => customerInvoiceVOList.some((one) => inWords(one) === inWords(title)),
    place: '发票管理',
    route: { routeName: 'InvoiceList' },
    done: async () => {
      drafts.drop(titleDraft(id));
      if (isForOrder) await storage.set(cache.UPDATE_INVOICE_INFO_ID, String(id ?? 'new'));
      close();
    },
  });
}
