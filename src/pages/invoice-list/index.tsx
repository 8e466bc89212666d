import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CustomerInvoiceVO } from '~/api/records/customers';
import { msg, tip } from '~/core/msg';
import { orNothing } from '~/core/request/answer';
import { hasVat, MOST_TITLES, styleNames, titlesOf, VAT } from '~/tykit/biz/invoice/titles';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { gradient } from '~/tykit/gradient';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { HintBar } from '~/tykit/page/HintBar';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const HINT = '增值税专用发票需审核通过才可正常使用，增值税专用发票仅可添加一个，单位和个人普通发票分别最多可添加10个';

/** The buyer's invoice titles. */
export default function InvoiceList() {
  return (
    <LoadedPage title="发票管理" load={async () => orNothing(await ask('GET /customer/invoice'), {})}>
      {({ customerInvoiceVOList = [] }) => <TitleList titles={customerInvoiceVOList} />}
    </LoadedPage>
  );
}

function TitleList({ titles }: { titles: readonly CustomerInvoiceVO[] }) {
  const grouped = titlesOf(titles);
  const { invoice_increment: vat, invoice_common_person: persons, invoice_common_enterprise: companies } = grouped;
  const groups = [hasVat(grouped) ? [vat] : [], persons, companies].filter(({ length }) => length);
  const isFull = hasVat(grouped) && persons.length + companies.length >= 2 * MOST_TITLES;
  const add = () => {
    if (isFull) return tip('发票抬头已达到上限，不可新增');
    msg.emit('router: goToNext', { routeName: 'AddInvoice' });
  };
  return (
    <>
      <HintBar text={HINT} />
      <ScrollView contentContainerStyle={styles.list}>
        {!groups.length && <TYEmpty emptyImg="receipt" desc="您还没有发票抬头哦" style={{ minHeight: 0 }} />}
        {groups.map((group) => (
          <View key={group[0]?.invoiceStyle} style={styles.group}>
            <Text style={styles.heading}>{styleNames[group[0]?.invoiceStyle ?? VAT]}</Text>
            {group.map((title) => (
              <Title key={title.customerInvoiceId} title={title} />
            ))}
          </View>
        ))}
      </ScrollView>
      <SubmitBar text="添加发票抬头" isPale={isFull} onClick={add} />
    </>
  );
}

function Title({ title }: { title: CustomerInvoiceVO }) {
  const { customerInvoiceId, invoiceStyle, companyName = '', taxpayerNumber, checkState, rejectReason } = title;
  const edit = () =>
    msg.emit('router: goToNext', { routeName: 'EditInvoice', customerInvoiceId: Number(customerInvoiceId) });
  const audit = invoiceStyle === VAT ? audits[checkState ?? -1] : undefined;
  return (
    <View style={styles.title}>
      <View style={{ flex: 1, gap: 4 }}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {companyName}
          </Text>
          {audit && (
            <LinearGradient {...audit.colors} style={styles.badge}>
              <Text style={{ fontSize: 10, color: '#FFFFFF' }}>{audit.text}</Text>
            </LinearGradient>
          )}
        </View>
        <Text numberOfLines={1} style={styles.soft}>
          {taxpayerNumber || '个人抬头'}
        </Text>
        {audit?.isRefused && rejectReason ? (
          <Text style={{ fontSize: 12, color: look.wrong }}>{rejectReason}</Text>
        ) : null}
      </View>
      <Tap label={`修改${companyName}`} onPress={edit} style={styles.edit}>
        <Icon name="edit" size={18} color={look.soft} />
      </Tap>
    </View>
  );
}

/** States of a VAT title, by its `checkState`. */
const audits: Record<number, { text: string; colors: ReturnType<typeof gradient>; isRefused?: true }> = {
  0: { text: '审核中', colors: gradient('#5CB8FF', '#3D7EFF') },
  1: { text: '已通过', colors: gradient('#6BE653', '#00C25A') },
  2: { text: '已驳回', colors: gradient('#FF7070', '#FF0A4B'), isRefused: true },
};

const styles = StyleSheet.create({
  list: { padding: look.edge, gap: look.edge },
  group: { borderRadius: look.radius, overflow: 'hidden', backgroundColor: look.card },
  heading: { paddingHorizontal: look.edge, paddingTop: look.edge, fontSize: 12, color: look.soft },
  title: {
    minHeight: 64,
    paddingLeft: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: look.gap },
  name: { flexShrink: 1, fontWeight: '500' },
  badge: { paddingHorizontal: 6, paddingVertical: 2, borderRadius: 8 },
  soft: { fontSize: 12, color: look.soft },
  edit: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
