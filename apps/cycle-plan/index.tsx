import { Component } from 'react';
import { ScrollView, View } from 'react-native';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { SubmitBar } from '~/tykit/buttons/SubmitBar';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { FirstDeliveryCalendar } from './components/FirstDeliveryCalendar';
import { CyclePlanGoodsCard, CyclePlanKindCard, CyclePlanSettingsCard } from './components/PlanCards';
import { CyclePlanStore } from './store';

/** Sets up a purchase with repeated deliveries. */
class CyclePlan extends Component<ScreenProps<'CyclePlan'>> {
  store!: CyclePlanStore;

  override render() {
    const { skuId, marketingId } = this.props.route.params;
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="周期计划" />
        <LoadedPart load={() => this.store.init(skuId, marketingId)} refused={this.store.refused}>
          {() => (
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
        </LoadedPart>
      </View>
    );
  }
}

const ConfirmBar = Relax<CyclePlanStore>()(['onConfirmClick'], ({ relaxProps: { onConfirmClick } }) => (
  <SubmitBar text="确定" onClick={onConfirmClick} />
));

export default CacheDecorator()(StoreProvider(CyclePlanStore)(CyclePlan));
