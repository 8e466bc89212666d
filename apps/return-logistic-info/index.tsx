import { Component } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '../../api/ask';
import type { ReturnLogistics } from '../../api/records/returns';
import type { TrackingVO } from '../../api/records/trade';
import { succeeded } from '../../core/request/answer';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import type { ScreenProps } from '../../core/routes';
import { Actor, Store, StoreProvider } from '../../core/state/store';
import { theme } from '../../core/theme';
import { FormItem } from '../../tykit/form/FormItem';
import { look } from '../../tykit/look';
import { Picture } from '../../tykit/Picture';
import { Header } from '../../tykit/page/Header';
import { Loading } from '../../tykit/page/Loading';
import { Text } from '../../tykit/Text';

type State = {
  isLoading: boolean;
  companyInfo: ReturnLogistics;
  /** Where the parcel has been; absent when nobody knows. */
  detail?: readonly TrackingVO[];
};

class LogisticsActor extends Actor<State> {
  defaultState(): State {
    return { isLoading: true, companyInfo: {}, detail: undefined };
  }
}

type Params = ScreenProps<'ReturnLogisticInfo'>['route']['params'];
const JD = 1;

class ReturnLogisticsStore extends Store<State> {
  override bindActor() {
    return [new LogisticsActor()];
  }

  fetchBasicInfo = async ({ rid = '', ...source }: Partial<Params>): Promise<void> => {
    const answer = await ask('GET /return/returnLogistics/:rid', { rid });
    const companyInfo = succeeded(answer) ? answer.context : {};
    const isKnown = Object.keys(companyInfo).length > 0;
    this.set({ companyInfo, detail: isKnown ? await track(companyInfo, source) : undefined, isLoading: false });
  };
}

/** JD's own parcels are followed by JD, all others by their carrier. */
async function track(
  { code, no, phone }: ReturnLogistics,
  { orderId, thirdPlatformType }: Omit<Partial<Params>, 'rid'>,
): Promise<readonly TrackingVO[] | undefined> {
  if (Number(thirdPlatformType) === JD) {
    const body = { bizUid: null, orderId, thirdPlatformType };
    const answer = await ask('POST /logisticsLog/channel/deliveryInfos', { body });
    return succeeded(answer) ? (answer.context.logisticsDetailList ?? []) : [];
  }
  const answer = await ask('POST /trade/deliveryInfos', { body: { companyCode: code, deliveryNo: no, phone } });
  return succeeded(answer) && answer.context.length ? answer.context : undefined;
}

/** How the buyer has sent goods back, and where they are. */
class ReturnLogisticInfo extends Component<ScreenProps<'ReturnLogisticInfo'>> {
  store!: ReturnLogisticsStore;

  override componentDidMount() {
    return this.store.fetchBasicInfo(this.props.route.params);
  }

  override render() {
    const { isLoading, companyInfo, detail } = this.store.state().toObject();
    const { createTime = '', company, no } = companyInfo;
    return (
      <ScrollView style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="退货物流信息" barColor="dark-content" />
        <FormItem labelName="发货日期" placeholder={createTime.split(' ')[0] || '无'} />
        <FormItem labelName="物流公司" placeholder={company || '无'} />
        <FormItem labelName="物流单号" placeholder={no || '无'} />
        {isLoading ? <Loading /> : detail ? <Tracking steps={detail} /> : <NoTracking />}
      </ScrollView>
    );
  }
}

const Tracking = ({ steps }: { steps: readonly TrackingVO[] }) => {
  const color = theme.getThemeColor();
  return (
    <View style={styles.card}>
      <Text style={styles.title}>物流详情</Text>
      {steps.map(({ context, time }, at) => (
        <View key={at} style={styles.step}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <View style={{ flex: 1, gap: 4 }}>
            <Text style={{ lineHeight: 20, color }}>{context}</Text>
            <Text style={{ fontSize: 12, color }}>{time}</Text>
          </View>
        </View>
      ))}
    </View>
  );
};

const NoTracking = () => (
  <View style={styles.none}>
    <Picture of="truck" size={104} />
    <Text style={{ color: look.soft }}>暂无相关物流信息</Text>
  </View>
);

const styles = StyleSheet.create({
  card: { marginTop: look.gap, padding: look.edge, gap: look.edge, backgroundColor: look.card },
  title: { fontSize: 16, fontWeight: '500' },
  step: { flexDirection: 'row', gap: look.gap },
  dot: { width: 6, height: 6, marginTop: 7, borderRadius: 3 },
  none: { paddingTop: 80, alignItems: 'center', gap: 12 },
});

export default CacheDecorator()(StoreProvider(ReturnLogisticsStore)(ReturnLogisticInfo));
