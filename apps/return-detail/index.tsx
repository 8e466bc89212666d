import { Component } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ReturnOrderVO } from '~/api/records/returns';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { OrderSkuList } from '~/tykit/biz/orders/OrderSkuList';
import { GiftList } from '~/tykit/biz/price/GiftList';
import { hasActions, ReturnActions } from '~/tykit/biz/returns/ReturnActions';
import { ReturnStore } from '~/tykit/biz/returns/ReturnStore';
import { returnedSkus } from '~/tykit/biz/returns/returned';
import { FormItem } from '~/tykit/form/FormItem';
import { FormSelect } from '~/tykit/form/FormSelect';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { RenewOnReturn } from '~/tykit/page/onReturn';
import { Text } from '~/tykit/Text';
import { amountFacts, askedFacts, type Fact, stateFacts } from './facts';
import { ReturnDetailStore } from './store';

/** A return: how far it has come, what goes back, why, and for how much. */
class ReturnDetail extends Component<ScreenProps<'ReturnDetail'>> {
  store!: ReturnDetailStore;

  #load = () => this.store.init(this.props.route.params.rid ?? '');
  override async componentDidMount() {
    await Promise.all([this.#load(), this.store.basicRules()]);
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="退货退款详情" />
        <RenewOnReturn run={this.#load} />
        <Detail onRetry={() => void this.#load()} />
      </View>
    );
  }
}

const Detail = Relax<ReturnDetailStore, { onRetry: () => void }>()(
  ['detail', 'rejectReason', 'pointsIsOpen', 'isUnreachable', 'cancel'],
  ({ onRetry, relaxProps: { detail, rejectReason, pointsIsOpen, isUnreachable, cancel } }) => {
    if (!detail) return isUnreachable ? <LoadFailed onRetry={onRetry} /> : <Loading />;
    const color = theme.getThemeColor();
    return (
      <>
        <ScrollView contentContainerStyle={{ paddingBottom: look.edge }}>
          <Facts of={stateFacts(detail, rejectReason)} firstColor={color} />
          <Goods detail={detail} />
          <Links detail={detail} />
          <Facts of={askedFacts(detail)} />
          <Facts of={amountFacts(detail, pointsIsOpen)} firstColor={color} />
        </ScrollView>
        {hasActions(detail) && (
          <View style={styles.bar}>
            <ReturnActions order={detail} onCancel={cancel} />
          </View>
        )}
      </>
    );
  },
);

const Facts = ({ of, firstColor }: { of: readonly Fact[]; firstColor?: string }) => (
  <View style={[styles.card, { paddingVertical: 6 }]}>
    {of.map(([label, value, tag], at) => (
      <FormItem
        key={label}
        labelName={label}
        placeholder={tag ? <Tagged value={value} tag={tag} /> : value}
        itemStyle={styles.fact}
        labelStyle={{ color: look.soft }}
        textStyle={at === 0 && firstColor ? { fontSize: 14, color: firstColor } : undefined}
      />
    ))}
  </View>
);

const Tagged = ({ value, tag }: { value: string; tag: string }) => (
  <View style={styles.tagged}>
    <KitLabel name={tag} />
    <Text style={{ fontSize: 12, fontWeight: '500' }}>{value}</Text>
  </View>
);

const Goods = ({ detail }: { detail: Partial<ReturnOrderVO> }) => {
  const { company, returnGifts = [], returnPreferential = [], returnTag } = detail;
  return (
    <View style={styles.card}>
      <View style={styles.store}>
        <ReturnStore company={company} />
      </View>
      <OrderSkuList skus={returnedSkus(detail)} returnTag={returnTag} listStyle={{ marginTop: 0 }} gotoDetail={1} />
      <GiftList gifts={returnGifts} gotoDetail={1} />
      <GiftList gifts={returnPreferential} gotoDetail={1} isPreferential />
    </View>
  );
};

const Links = ({ detail }: { detail: Partial<ReturnOrderVO> }) => {
  const { id: rid = '', returnFlowState, returnLogistics, outOrderId: orderId, thirdPlatformType } = detail;
  return (
    <View style={styles.card}>
      <FormSelect
        label="退款记录"
        onPress={() => msg.emit('router: goToNext', { routeName: 'ReturnRecord', rid, returnFlowState })}
      />
      {returnLogistics && (
        <FormSelect
          label="退货物流信息"
          onPress={() =>
            msg.emit('router: goToNext', { routeName: 'ReturnLogisticInfo', rid, orderId, thirdPlatformType })
          }
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    marginHorizontal: look.edge,
    marginTop: look.gap,
    borderRadius: look.radius,
    backgroundColor: look.card,
    overflow: 'hidden',
  },
  fact: { minHeight: 32, paddingVertical: 6, alignItems: 'flex-start', borderBottomWidth: 0 },
  tagged: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  store: { padding: look.edge, paddingBottom: 0, flexDirection: 'row' },
  bar: {
    paddingHorizontal: look.edge,
    paddingTop: 10,
    paddingBottom: 10 + device.insets.bottom,
    backgroundColor: look.card,
  },
});

export default CacheDecorator()(StoreProvider(ReturnDetailStore)(ReturnDetail));
