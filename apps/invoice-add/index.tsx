import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { PendingInvoiceOrder } from '~/api/records/invoices';
import { known, submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { add } from '~/core/util/decimal';
import { isPhoneNumber } from '~/core/util/text';
import { storedLogin } from '~/tykit/biz/account/loggedIn';
import { type InvoiceTab, ORDINARY, showNext } from '~/tykit/biz/invoice/applications';
import { Price } from '~/tykit/biz/price/Price';
import { Chip } from '~/tykit/buttons/Chip';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';

const PERSON = '个人';

/** The amount paid for these orders now: refunds may have lowered it since they were chosen. */
const paidFor = (orders: readonly PendingInvoiceOrder[]): number =>
  orders.reduce((sum, order) => add(sum, order.totalPrice), 0);

/** Asks for one invoice for several orders. */
export default function InvoiceAdd({ route }: ScreenProps<'InvoiceAdd'>) {
  const { totalPrice = 0, selectIdList: tradeIds = [] } = route.params;
  const [name, setName] = useState('');
  const load = async () => {
    const [answer, login] = await Promise.all([
      ask('POST /trade/pageApplyInvoice', { body: { pageNum: 0, pageSize: 999 } }),
      storedLogin(),
    ]);
    setName(login?.customerDetail?.customerName ?? '');
    return answer;
  };
  return (
    <LoadedPage title="申请开票" load={load}>
      {({ content = [] }) => {
        const orders = content.filter(({ tradeId }) => tradeIds.includes(tradeId));
        // If some orders can't have an invoice any more, send the amount as chosen: the mall then refuses it and says why.
        const invoiceAmount = orders.length === tradeIds.length ? paidFor(orders) : totalPrice;
        return <InvoiceApplyForm tradeIds={tradeIds} invoiceAmount={invoiceAmount} name={name} />;
      }}
    </LoadedPage>
  );
}

interface InvoiceApplyFormProps {
  tradeIds: string[];
  invoiceAmount: number;
  /** The buyer's name. */
  name: string;
}

function InvoiceApplyForm({ tradeIds, invoiceAmount, name }: InvoiceApplyFormProps) {
  const [invoiceTitle, setTitle] = useState(PERSON);
  const leadBack = async (tab: InvoiceTab) => {
    await showNext(tab);
    // If the buyer has gone back already, the open list has to reload.
    msg.emit('router: refreshRoute', { routeName: 'IssueInvoiceList' });
    msg.emit('router: replace', { routeName: 'IssueInvoiceList' });
  };
  const submit = () =>
    submitOnce({
      what: ['invoice', ...tradeIds],
      send: () => ask('POST /trade/orderApplyInvoice', { body: { invoiceAmount, tradeIds, invoiceTitle } }),
      lookUp: () => ask('POST /orderapplyinvoicerecord/page', { body: { pageNum: 0, pageSize: 20 } }),
      find: ({ orderApplyInvoiceRecordVOPage: page }, isNew) =>
        known(page?.content).some(
          ({ orderNo = '', createTime }) =>
            tradeIds.every((id) => orderNo.split(',').includes(id)) && isNew(createTime),
        ),
      place: '已开票',
      route: { routeName: 'IssueInvoiceList', tabKey: '1' },
      done: () => {
        tip('提交成功');
        return leadBack('1');
      },
      refused: (answer) => {
        tipFailure(answer);
        return leadBack('0');
      },
    });
  return (
    <>
      <ScrollView contentContainerStyle={styles.form}>
        <View style={styles.block}>
          <Text style={styles.label}>开票金额</Text>
          <Price price={invoiceAmount} />
        </View>
        <View style={styles.block}>
          <Text style={styles.label}>发票类型</Text>
          <Text>{ORDINARY}</Text>
        </View>
        <View style={styles.block}>
          <Text style={styles.label}>
            开票抬头 <Text style={styles.hint}>发票抬头只能选择“个人”或“真实姓名”</Text>
          </Text>
          <View accessibilityRole="radiogroup" style={styles.titles}>
            {/* Customers without a name have their phone number in its place. */}
            {(name && !isPhoneNumber(name) ? [PERSON, name] : [PERSON]).map((title) => (
              <View key={title} style={{ maxWidth: 120 }}>
                <Chip text={title} isChosen={title === invoiceTitle} onPress={() => setTitle(title)} />
              </View>
            ))}
          </View>
        </View>
      </ScrollView>
      <SubmitBar text="提交" onClick={submit} />
    </>
  );
}

const styles = StyleSheet.create({
  form: { padding: look.edge, gap: look.gap },
  block: { padding: look.edge, gap: 10, borderRadius: look.radius, backgroundColor: look.card },
  label: { fontWeight: '500' },
  hint: { fontSize: 12, fontWeight: '400', color: look.soft },
  titles: { flexDirection: 'row', gap: look.gap },
});
