import { StyleSheet, View } from 'react-native';
import { FormItem } from '~/tykit/form/FormItem';
import { look } from '~/tykit/look';

interface ParcelFactsProps {
  /** "2027-01-08 10:20:30": the day counts. */
  deliverTime?: string;
  company?: string;
  waybill?: string;
}

/** When a parcel was sent, and with whom. */
export const ParcelFacts = ({ deliverTime = '', company = '', waybill = '' }: ParcelFactsProps) => (
  <View style={styles.card}>
    <FormItem labelName="发货日期" placeholder={deliverTime.split(' ')[0]} />
    <FormItem labelName="物流公司" placeholder={company} />
    <FormItem labelName="物流单号" placeholder={waybill} itemStyle={{ borderBottomWidth: 0 }} />
  </View>
);

const styles = StyleSheet.create({
  card: { margin: look.edge, marginBottom: 0, borderRadius: look.radius, overflow: 'hidden' },
});
