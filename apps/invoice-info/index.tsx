import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import type { TradeInvoiceVO } from '~/api/records/trade';
import type { ScreenProps } from '~/core/routes';
import { FormItem } from '~/tykit/form/FormItem';
import { Rows } from '~/tykit/form/Rows';
import { LoadedPage } from '~/tykit/page/LoadedPage';

const VAT = 1;
const PERSON = 0;

/** The invoice details that were given with an order. */
export default function InvoiceInfo({ route }: ScreenProps<'InvoiceInfo'>) {
  const { tid = '' } = route.params;
  return (
    <LoadedPage title="发票信息" load={() => ask('GET /trade/invoice/:tid/:type', { tid, type: 0 })}>
      {(invoice) => (
        <ScrollView>
          <Rows>
            {rowsOf(invoice).map(([label, value]) => (
              <FormItem key={label} labelName={label} placeholder={value ?? ''} labelStyle={{ fontSize: 14 }} />
            ))}
          </Rows>
        </ScrollView>
      )}
    </LoadedPage>
  );
}

type Fact = [label: string, value?: string];

function rowsOf({ type, projectName, generalInvoice = {}, specialInvoice = {}, ...recipient }: TradeInvoiceVO): Fact[] {
  const { contacts = '', phone = '', address = '' } = recipient;
  const { title, flag = PERSON, identification } = generalInvoice;
  const madeOutTo: Fact[] =
    type === VAT
      ? [
          ['发票信息', '增值税专用发票'],
          ['单位全称', specialInvoice.companyName],
          ['纳税人识别号', specialInvoice.identification],
          ['注册电话', specialInvoice.phoneNo],
          ['注册地址', specialInvoice.address],
          ['银行基本户号', specialInvoice.account],
          ['开户行', specialInvoice.bank],
        ]
      : [
          ['发票信息', '普通发票'],
          ['发票抬头', title],
          ...(flag === PERSON ? [] : [['纳税人识别号', identification || '无'] satisfies Fact]),
        ];
  return [...madeOutTo, ['开票项目', projectName], ['发票收货地址', [contacts, phone, address].join(' ')]];
}
