import { Component } from 'react';
import { AppState, ScrollView, StyleSheet, View } from 'react-native';
import { msg } from '../../core/msg';
import { CacheDecorator } from '../../core/request/cacheDecorator';
import type { ScreenProps } from '../../core/routes';
import { noop, Relax, StoreProvider } from '../../core/state/store';
import { theme } from '../../core/theme';
import { addZero } from '../../core/util/format';
import { PayPasswordDialog } from '../../tykit/biz/money/PayPasswordDialog';
import { AccessibilityLabel } from '../../tykit/constants';
import { CountDownText } from '../../tykit/countdown/CountDownText';
import { LoadFailed } from '../../tykit/list/LoadFailed';
import { look } from '../../tykit/look';
import { TyModal } from '../../tykit/modal/TyModal';
import { Header } from '../../tykit/page/Header';
import { Loading } from '../../tykit/page/Loading';
import { Text } from '../../tykit/Text';
import { PayChannelList } from './components/PayChannelList';
import { PayOrderStore } from './store';

/** Where an order is paid: one, all of a purchase, a deposit or its rest, or a membership. */
class PayOrder extends Component<ScreenProps<'PayOrder'>> {
  store!: PayOrderStore;
  #offs: (() => void)[] = [];

  override componentDidMount() {
    const watching = AppState.addEventListener('change', this.store.handleAppStateChange);
    this.#offs = [() => watching.remove(), msg.on('payOrder:refresh', ({ tid }) => this.#refresh(tid))];
    return this.store.init(this.props.route.params);
  }
  /** The order that was just chosen may be another one than the cashier lay open for. Its own may have changed. */
  #refresh(tid: string): void {
    const { params } = this.props.route;
    void this.store.init(tid === params.tid ? params : { tid });
  }
  override componentWillUnmount() {
    for (const off of this.#offs) off();
    this.store.leave();
  }

  override render() {
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title="收银台" barColor="dark-content" />
        <Cashier />
        <Dialogs />
      </View>
    );
  }
}

const Cashier = Relax<PayOrderStore>()(
  { loading: 'loading', isFailed: 'isFailed', trade: 'trade', paying: 'paying', init: noop },
  ({ relaxProps: { loading, isFailed, trade, paying, init } }) => {
    if (isFailed) return <LoadFailed onRetry={() => void init()} />;
    return (
      <>
        {(loading || paying) && <Loading />}
        {trade.price !== undefined && (
          <ScrollView contentContainerStyle={{ paddingBottom: 32 }}>
            <View style={styles.head}>
              <Text testID={AccessibilityLabel.PAY.ORDER_PRICE} style={styles.price}>
                ¥{addZero(trade.price)}
              </Text>
              {trade.orderTimeOut && (
                <View style={styles.time}>
                  <Text style={styles.soft}>支付剩余时间 </Text>
                  <CountDownText
                    until={trade.orderTimeOut}
                    style={styles.soft}
                    timeStyle={{ color: theme.getThemeColor() }}
                  />
                </View>
              )}
            </View>
            <PayChannelList />
          </ScrollView>
        )}
      </>
    );
  },
);

/** By the number that says why. */
const creditTexts = [
  '授信支付暂不可用，请选择其他支付方式',
  '授信可用额度不足，请选择其他支付方式',
  '您还没有开通授信账户，请选择其他支付方式',
];

const Dialogs = Relax<PayOrderStore>()(
  {
    charging: 'charging',
    creditNotice: 'creditNotice',
    charge: noop,
    cancelPayPwdModal: noop,
    closeCreditNotice: noop,
  },
  ({ relaxProps: { charging, creditNotice, charge, cancelPayPwdModal, closeCreditNotice } }) => (
    <>
      <PayPasswordDialog
        visible={Boolean(charging)}
        onCancel={cancelPayPwdModal}
        onConfirmed={(digest) => void charge(digest)}
      />
      <TyModal
        type="tip"
        visible={creditNotice !== undefined}
        title="提示"
        content={creditTexts[creditNotice ?? 0]}
        confirmText="知道了"
        onOk={closeCreditNotice}
        onCancel={closeCreditNotice}
      />
    </>
  ),
);

const styles = StyleSheet.create({
  head: { paddingVertical: 28, alignItems: 'center', gap: 8 },
  price: { fontSize: 32, fontWeight: 'bold' },
  time: { flexDirection: 'row', alignItems: 'center' },
  soft: { fontSize: 12, color: look.soft },
});

export default CacheDecorator()(StoreProvider(PayOrderStore)(PayOrder));
