import { Component } from 'react';
import { ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import type { ReturnLogistics } from '~/api/records/returns';
import type { TrackingVO } from '~/api/records/trade';
import { succeeded } from '~/core/request/answer';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Actor, Store, StoreProvider } from '~/core/state/store';
import { NoTracking, TrackingList } from '~/tykit/biz/orders/TrackingList';
import { FormItem } from '~/tykit/form/FormItem';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';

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
  if (thirdPlatformType === JD) {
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
        <Header title="退货物流信息" />
        <Rows>
          <FormItem labelName="发货日期" placeholder={createTime.split(' ')[0] || '无'} />
          <FormItem labelName="物流公司" placeholder={company || '无'} />
          <FormItem labelName="物流单号" placeholder={no || '无'} />
        </Rows>
        {isLoading ? (
          <Loading />
        ) : detail ? (
          <Rows>
            <TrackingList title="物流详情" records={detail} />
          </Rows>
        ) : (
          <NoTracking />
        )}
      </ScrollView>
    );
  }
}

export default CacheDecorator()(StoreProvider(ReturnLogisticsStore)(ReturnLogisticInfo));
