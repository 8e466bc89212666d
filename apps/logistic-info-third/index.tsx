import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { ScreenProps } from '~/core/routes';
import { NoTracking, TrackingList } from '~/tykit/biz/orders/TrackingList';
import { isWebAddress } from '~/tykit/biz/pages/frame';
import { PageFrame } from '~/tykit/biz/pages/PageFrame';
import { HIDE_HEADER } from '~/tykit/biz/pages/pageStyles';
import { FormItem } from '~/tykit/form/FormItem';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';

/** The route of a parcel on the carrier's map. */
export default function LogisticInfoThird({ route }: ScreenProps<'LogisticInfoThird'>) {
  const { companyCode, deliveryNo, tradeId, logisticCompanyName } = route.params;
  const load = () => ask('POST /trade/deliveryInfoMapTrack', { body: { companyCode, deliveryNo, tradeId } });
  return (
    <LoadedPage title="物流信息" load={load}>
      {({ data = [], trailUrl = '' }) =>
        data.length ? (
          <View style={{ flex: 1 }}>
            <Rows>
              <FormItem labelName="物流单号" placeholder={deliveryNo} />
              <FormItem labelName="国内承运公司" placeholder={logisticCompanyName} />
            </Rows>
            {isWebAddress(trailUrl) && (
              <View style={styles.map}>
                <PageFrame source={trailUrl} script={HIDE_HEADER} showsLoading />
              </View>
            )}
            <ScrollView style={{ flex: 1 }}>
              <Rows>
                <TrackingList records={data} />
              </Rows>
            </ScrollView>
          </View>
        ) : (
          <NoTracking />
        )
      }
    </LoadedPage>
  );
}

const styles = StyleSheet.create({ map: { height: 260, marginTop: look.gap } });
