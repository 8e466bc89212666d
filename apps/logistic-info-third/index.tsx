import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '../../api/ask';
import type { ScreenProps } from '../../core/routes';
import { NoTracking, TrackingList } from '../../tykit/biz/orders/TrackingList';
import { PageFrame } from '../../tykit/biz/pages/PageFrame';
import { FormItem } from '../../tykit/form/FormItem';
import { look } from '../../tykit/look';
import { LoadedPage } from '../../tykit/page/LoadedPage';

/** The carrier's page has a header of its own. A browser lets nobody into a page of another host: there it stays. */
const HIDE_HEADER = `(function () {
  var rule = document.createElement('style');
  rule.textContent = '#m_common_header { display: none !important }';
  document.head.appendChild(rule);
})()`;

/** The way of a parcel on the carrier's map. */
export default function LogisticInfoThird({ route }: ScreenProps<'LogisticInfoThird'>) {
  const { companyCode, deliveryNo, tradeId, logisticCompanyName } = route.params;
  const load = () => ask('POST /trade/deliveryInfoMapTrack', { body: { companyCode, deliveryNo, tradeId } });
  return (
    <LoadedPage title="物流信息" load={load}>
      {({ data = [], trailUrl = '' }) =>
        data.length ? (
          <View style={{ flex: 1 }}>
            <FormItem labelName="订单编号" placeholder={deliveryNo} />
            <FormItem labelName="国内承运公司" placeholder={logisticCompanyName} />
            {/^https?:\/\//i.test(trailUrl) && (
              <View style={styles.map}>
                <PageFrame source={trailUrl} script={HIDE_HEADER} />
              </View>
            )}
            <ScrollView style={{ flex: 1, backgroundColor: look.card }}>
              <TrackingList records={data} />
            </ScrollView>
          </View>
        ) : (
          <NoTracking />
        )
      }
    </LoadedPage>
  );
}

const styles = StyleSheet.create({ map: { height: 260, marginVertical: look.gap } });
