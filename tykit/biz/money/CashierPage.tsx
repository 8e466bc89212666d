import { ScrollView, StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { AccessibilityLabel } from '~/tykit/constants';
import { CountDownText } from '~/tykit/countdown/CountDownText';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { TyModal } from '~/tykit/modal/TyModal';
import { Header } from '~/tykit/page/Header';
import { Loading, Spinner } from '~/tykit/page/Loading';
import { RenewOnReturn } from '~/tykit/page/onReturn';
import { Text } from '~/tykit/Text';
import type { CashierStore } from './cashier';
import { PayChannelList } from './PayChannelList';
import { PayPasswordDialog } from './PayPasswordDialog';

/** The cashier: the amount due and the ways to pay it. */
export const CashierPage = () => (
  <View style={{ flex: 1, backgroundColor: look.ground }}>
    <Header title="收银台" />
    <Bill />
    <Dialogs />
    <Renewal />
  </View>
);

/** Renews the cashier when the user returns. After a change of customer the screen is restarted instead. */
const Renewal = Relax<CashierStore>()(['renew'], ({ relaxProps: { renew } }) => (
  <RenewOnReturn
    run={(news) => {
      news.isRenewed = !news.isAnother;
      if (news.isRenewed) void renew();
    }}
  />
));

const Bill = Relax<CashierStore>()(
  ['loading', 'failure', 'trade', 'paying', 'confirming', 'retry', 'renew'],
  ({ relaxProps: { loading, failure, trade, paying, confirming, retry, renew } }) => {
    if (failure) return <LoadFailed answer={failure} onRetry={retry} />;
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
                    showTimeDays
                    until={trade.orderTimeOut}
                    overHandler={renew}
                    style={styles.soft}
                    timeStyle={{ color: theme.getThemeColor() }}
                  />
                </View>
              )}
            </View>
            {confirming ? (
              <View style={styles.confirming}>
                <Spinner />
                <Text style={{ color: look.soft }}>正在确认支付结果</Text>
              </View>
            ) : (
              <PayChannelList />
            )}
          </ScrollView>
        )}
      </>
    );
  },
);

/** Indexed by the number of the reason. */
const creditTexts = (alias = '授信') => [
  `${alias}支付暂不可用，请选择其他支付方式`,
  `${alias}可用额度不足，请选择其他支付方式`,
  `您还没有开通${alias}账户，请选择其他支付方式`,
];

const Dialogs = Relax<CashierStore>()(
  ['charging', 'creditNotice', 'credit', 'charge', 'cancelPayPwdModal', 'closeCreditNotice'],
  ({ relaxProps: { charging, creditNotice, credit, charge, cancelPayPwdModal, closeCreditNotice } }) => (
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
        content={creditTexts(credit.alias)[creditNotice ?? 0]}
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
  confirming: { paddingTop: 40, alignItems: 'center', gap: 12 },
});
