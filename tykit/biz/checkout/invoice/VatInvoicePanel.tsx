import { StyleSheet, View } from 'react-native';
import type { CustomerInvoiceVO } from '~/api/records/customers';
import { Chip } from '~/tykit/buttons/Chip';
import { FormItem } from '~/tykit/form/FormItem';
import { Text } from '~/tykit/Text';
import { checkoutCards } from '../cards';
import { DETAILS } from '../choices';

/** The company's data on a VAT special invoice. */
export function VatInvoicePanel({ title }: { title: CustomerInvoiceVO }) {
  const rows = [
    ['单位全称', title.companyName],
    ['纳税人识别号', title.taxpayerNumber],
    ['注册电话', title.companyPhone],
    ['注册地址', title.companyAddress],
    ['银行基本户号', title.bankNo],
    ['开户行', title.bankName],
  ] as const;
  return (
    <>
      <View style={checkoutCards.card}>
        {rows.map(([label, value]) => (
          <FormItem key={label} labelName={label} placeholder={value ?? ''} itemStyle={checkoutCards.row} />
        ))}
      </View>
      <View style={[checkoutCards.card, checkoutCards.padded, styles.projects]}>
        <View style={checkoutCards.line}>
          <Text>开票项目</Text>
          <Text style={checkoutCards.soft}>增值税专用发票只支持明细</Text>
        </View>
        <Chip text={DETAILS.projectName} isChosen />
      </View>
    </>
  );
}

const styles = StyleSheet.create({ projects: { alignItems: 'flex-start', gap: 12 } });
