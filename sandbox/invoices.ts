import type { StoreCommitInfo } from '../api/records/checkout';
import type { CustomerInvoiceVO } from '../api/records/customers';
import type { TradeInvoiceVO } from '../api/records/trade';
import { type Address, ownAddress } from './addresses';
import { shops } from './goods/catalogue';
import { type Area, type Asked, held, type Mall, picture, refuse } from './mall';
import type { Customer } from './people';
import { ownTrade } from './trade/trades';

const VAT = 0;
const COMPANY = 2;
/** How many titles of each style a customer can have. */
const most = [1, 10, 10];
const names = ['增值税专用发票', '个人普通发票抬头', '单位普通发票抬头'];
const APPROVED = 1;

interface Title extends Omit<CustomerInvoiceVO, 'customerInvoiceId' | 'invoiceStyle'> {
  customerInvoiceId: number;
  invoiceStyle: number;
}

const company = {
  companyName: '杭州云栖科技有限公司',
  taxpayerNumber: '91330106MA2B0K9X3T',
  companyPhone: '0571-88886666',
  companyAddress: '浙江省杭州市西湖区文三路90号',
  bankNo: '3301040160001234567',
  bankName: '中国工商银行杭州文三支行',
};

/** Customers' invoice titles, the newest first. */
const titles = held(() => ({
  number: 3,
  of: new Map<string, Title[]>([
    [
      'c1001',
      [
        {
          customerInvoiceId: 1,
          invoiceStyle: VAT,
          checkState: APPROVED,
          ...company,
          businessLicenseImg: picture('📄'),
          taxpayerIdentificationImg: picture('📜'),
        },
        { customerInvoiceId: 2, invoiceStyle: 1, companyName: '林小满' },
        { customerInvoiceId: 3, invoiceStyle: COMPANY, ...company },
      ],
    ],
  ]),
}));
const titlesOf = (mall: Mall, { customerId }: Pick<Customer, 'customerId'>) => titles(mall).of.get(customerId) ?? [];
const ownTitle = ({ mall, me }: Pick<Asked, 'mall' | 'me'>, id: unknown): Title =>
  titlesOf(mall, me).find(({ customerInvoiceId }) => customerInvoiceId === Number(id)) ??
  refuse('K050010', '发票抬头不存在');

/** Reads and checks the fields of a title, and drops all others. A changed VAT qualification is reviewed again. */
function checked(sent: CustomerInvoiceVO) {
  const invoiceStyle = Number(sent.invoiceStyle);
  const text = (value: unknown) => String(value ?? '').trim();
  const { companyPhone, companyAddress, bankNo, bankName, businessLicenseImg, taxpayerIdentificationImg } = sent;
  const title = { invoiceStyle, companyName: text(sent.companyName), taxpayerNumber: text(sent.taxpayerNumber) };
  if (most[invoiceStyle] === undefined) refuse('K000009', '请选择发票类型');
  if (!title.companyName) refuse('K000009', '请填写发票抬头');
  if (invoiceStyle !== 1 && !/^[\dA-Z]{15,20}$/i.test(title.taxpayerNumber)) refuse('K000009', '纳税人识别号输入错误');
  if (invoiceStyle !== VAT) return title;
  const bank = { companyPhone, companyAddress, bankNo, bankName };
  if (Object.values(bank).some((value) => !text(value))) refuse('K000009', '请填写完整的增票资质');
  if (!businessLicenseImg || !taxpayerIdentificationImg) refuse('K000009', '请上传完整的资质图片');
  return { ...title, ...bank, businessLicenseImg, taxpayerIdentificationImg, checkState: 0 };
}

function add({ mall, me, body }: Asked<CustomerInvoiceVO>): void {
  const book = titles(mall);
  const title = checked(body);
  const others = titlesOf(mall, me);
  const limit = most[title.invoiceStyle] ?? 0;
  if (others.filter(({ invoiceStyle }) => invoiceStyle === title.invoiceStyle).length >= limit)
    refuse('K000009', `${names[title.invoiceStyle]}不可超过${limit}个`);
  book.number += 1;
  book.of.set(me.customerId, [{ ...title, customerInvoiceId: book.number }, ...others]);
}

function edit(question: Asked<CustomerInvoiceVO>): void {
  const { mall, me, body } = question;
  const { customerInvoiceId, invoiceStyle } = ownTitle(question, body.customerInvoiceId);
  const title = { ...checked({ ...body, invoiceStyle }), customerInvoiceId };
  const renewed = titlesOf(mall, me).map((one) => (one.customerInvoiceId === customerInvoiceId ? title : one));
  titles(mall).of.set(me.customerId, renewed);
}

function remove(question: Asked<unknown, 'customerInvoiceId'>): void {
  const { mall, me, params } = question;
  const gone = ownTitle(question, params.customerInvoiceId);
  if (gone.invoiceStyle === VAT) refuse('K000009', '增票资质不可删除');
  const left = titlesOf(mall, me).filter((one) => one !== gone);
  titles(mall).of.set(me.customerId, left);
}

const issues = (companyInfoId: unknown) =>
  shops.some(({ storeId, thirdPlatformType }) => storeId === Number(companyInfoId) && thirdPlatformType === undefined);

/** The descriptions of goods that a store offers for its invoices. */
const projectsOf = (companyInfoId: unknown) =>
  issues(companyInfoId)
    ? ['明细', '办公用品', '日用品'].map((projectName, at) => ({
        projectId: `${companyInfoId}${String(at + 1).padStart(28, '0')}`,
        projectName,
        projectUpdateTime: '2026-06-01 09:00:00',
      }))
    : [];

const vatOf = (mall: Mall, me: Pick<Customer, 'customerId'>) =>
  titlesOf(mall, me).find(({ invoiceStyle }) => invoiceStyle === VAT);

/** The invoice that a buyer asks for with an order. It is sent to the delivery address unless it has its own. */
export function invoiceFor(
  mall: Mall,
  me: Customer,
  choice: Partial<StoreCommitInfo> | undefined,
  delivery: Address | undefined,
): TradeInvoiceVO | undefined {
  if (choice?.invoiceType === undefined || choice.invoiceType === -1) return undefined;
  if (!issues(choice.storeId)) refuse('K050061', '该店铺已不支持开票');
  const { title, flag, identification } = choice.generalInvoice ?? {};
  const vat = vatOf(mall, me);
  if (choice.invoiceType === 1 && (vat?.checkState !== APPROVED || vat.customerInvoiceId !== choice.specialInvoice?.id))
    refuse('K050062', '增票资质未通过审核');
  if (choice.invoiceType === 0 && !title) refuse('K050062', '请填写发票抬头');
  const to = choice.specialInvoiceAddress ? ownAddress({ mall, me }, choice.invoiceAddressId) : delivery;
  return {
    type: choice.invoiceType,
    projectName: choice.invoiceProjectName,
    contacts: to?.consigneeName,
    phone: to?.consigneeNumber,
    address: choice.invoiceAddressDetail,
    ...(choice.invoiceType === 1
      ? {
          specialInvoice: {
            companyName: vat?.companyName,
            identification: vat?.taxpayerNumber,
            phoneNo: vat?.companyPhone,
            address: vat?.companyAddress,
            account: vat?.bankNo,
            bank: vat?.bankName,
          },
        }
      : { generalInvoice: { title, flag: Number(flag), identification } }),
  };
}

/** Invoice titles, the descriptions that stores offer, and invoices asked for with an order. */
export const invoices: Area = {
  customers: {
    'GET /customer/invoice': ({ mall, me }) => ({ customerInvoiceVOList: titlesOf(mall, me) }),
    'GET /customer/invoice/:style': ({ mall, me, params }) => ({
      customerInvoiceVOList: titlesOf(mall, me).filter(({ invoiceStyle }) => invoiceStyle === Number(params.style)),
    }),
    'GET /customer/invoiceInfo/id/:customerInvoiceId': (question) =>
      ownTitle(question, question.params.customerInvoiceId),
    'GET /customer/invoiceInfo/:companyInfoId': ({ mall, me, params }) => {
      if (!issues(params.companyInfoId)) refuse('K050061', '该店铺已不支持开票');
      const vat = vatOf(mall, me);
      const flag = vat?.checkState === APPROVED;
      return { customerInvoiceResponse: vat ?? null, flag, configFlag: true, paperInvoice: true };
    },
    'POST /customer/invoice': add,
    'PUT /customer/invoice': edit,
    'DELETE /customer/invoices/:customerInvoiceId': remove,
    'GET /account/invoiceProjects/:companyInfoId': ({ params }) => projectsOf(params.companyInfoId),
    'POST /account/invoice/switch': ({ body }) =>
      body.companyInfoIds.map((companyInfoId) => ({ companyInfoId, supportInvoice: issues(companyInfoId) ? 1 : 0 })),
    'GET /trade/invoice/:tid/:type': ({ mall, me, params }) => ownTrade(mall, me, params.tid).invoice ?? null,
  },
  controls: {
    'judge a VAT title': {
      title: '审核增票资质（checkState：1 通过，2 驳回）',
      needs: ['checkState', 'rejectReason'],
      run: (mall, { customerId = 'c1001', checkState = '1', rejectReason }) => {
        const title = vatOf(mall, { customerId }) ?? refuse('K050010', '发票抬头不存在');
        Object.assign(title, { checkState: Number(checkState), rejectReason });
      },
    },
  },
};
