import { StyleSheet, View } from 'react-native';
import { FormItem } from '~/tykit/form/FormItem';
import { look } from '~/tykit/look';

interface ParcelFactsProps {
  deliverDay?: string;
  company?: string;
  waybill?: string;
}

/** The date on which a parcel was sent, its carrier and its number. */
export const ParcelFacts = ({ deliverDay = '', company = '', waybill = '' }: ParcelFactsProps) => (
  <View style={styles.card}>
    <FormItem labelName="发货日期" placeholder={deliverDay} />
    <FormItem labelName="物流公司" placeholder={company} />
    <FormItem labelName="物流单号" placeholder={waybill} itemStyle={{ borderBottomWidth: 0 }} />
  </View>
);

const styles = StyleSheet.create({
  card: { margin: look.edge, marginBottom: 0, borderRadius: look.radius, overflow: 'hidden' },
});
