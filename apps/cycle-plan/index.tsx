import { Component } from 'react';
import { ScrollView, View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { SubmitBar } from '~/tykit/biz/account/SubmitBar';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { RenewOnReturn } from '~/tykit/page/onReturn';
import { FirstDeliveryCalendar } from './components/FirstDeliveryCalendar';
import { CyclePlanGoodsCard, CyclePlanKindCard, CyclePlanSettingsCard } from './components/PlanCards';
import { CyclePlanStore } from './store';

/** Sets up a purchase that is delivered again and again. */
class CyclePlan extends Component<ScreenProps<'CyclePlan'>> {
  store!: CyclePlanStore;

  override componentDidMount() {
    return this.load();
  }
  load = () => this.store.init(this.props.route.params.skuId, this.props.route.params.marketingId);

  override render() {
    const { isTYLoading, isUnreachable, tradeItemVO } = this.store.state().toObject();
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="周期计划" />
        <RenewOnReturn run={this.load} />
        {isTYLoading && <Loading />}
        {isUnreachable && <LoadFailed onRetry={this.load} />}
        {!isUnreachable && tradeItemVO.skuId && (
          <>
            <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
              <CyclePlanGoodsCard />
              <CyclePlanKindCard />
              <CyclePlanSettingsCard />
            </ScrollView>
            <ConfirmBar />
            <FirstDeliveryCalendar />
          </>
        )}
      </View>
    );
  }
}

const ConfirmBar = Relax<CyclePlanStore>()(['onConfirmClick'], ({ relaxProps: { onConfirmClick } }) => (
  <SubmitBar text="确定" onClick={onConfirmClick} />
));

export default CacheDecorator()(StoreProvider(CyclePlanStore)(CyclePlan));
