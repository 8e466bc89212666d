import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { prepared } from '~/tykit/biz/credit/prepared';
import { channelText, isVoid, repayStateText } from '~/tykit/biz/credit/words';
import { KitButton } from '~/tykit/buttons/KitButton';
import { FormItem } from '~/tykit/form/FormItem';
import { Rows } from '~/tykit/form/Rows';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';

const REPAID = 1;

/** The state of a repayment as the server knows it. The news of a payment can reach the server late. */
export default function CreditRepayResult({ route }: ScreenProps<'CreditRepayResult'>) {
  const { repayOrderCode = '' } = route.params;
  const load = async () => {
    const answer = await ask('GET /credit/repay/by-repay-code/:repayOrderCode', { repayOrderCode });
    if (answer.context?.customerCreditRepayVO?.repayStatus === REPAID) await prepared.forget();
    return answer;
  };
  return (
    <LoadedPage title="还款结果" load={load}>
      {({ customerCreditRepayVO: repayment = {} }, reload) => {
        const { repayStatus, repayAmount, repayType } = repayment;
        const isRepaid = repayStatus === REPAID;
        const isOff = isVoid(repayStatus);
        return (
          <>
            <View style={styles.head}>
              <Icon name={isRepaid ? 'checked' : isOff ? 'clear' : 'time'} size={48} color={theme.getThemeColor()} />
              <Text style={styles.title}>{isRepaid ? '还款成功' : repayStateText(repayStatus)}</Text>
              <Text style={styles.amount}>￥{addZero(repayAmount)}</Text>
              {isOff && <Text style={styles.note}>{repayment.auditRemark || '如您已付款，请联系客服核实'}</Text>}
            </View>
            <Rows>
              <FormItem labelName="还款单号" placeholder={repayment.repayOrderCode ?? repayOrderCode} />
              <FormItem labelName="还款方式" placeholder={channelText(repayType) || '线上'} />
            </Rows>
            <View style={styles.buttons}>
              {!isRepaid && !isOff && (
                <KitButton size="large" type="light" onPress={reload}>
                  刷新结果
                </KitButton>
              )}
              <KitButton
                size="large"
                type="primary"
                onPress={() => msg.emit('router: goToNext', { routeName: 'CreditCenter' })}
              >
                查看我的额度
              </KitButton>
            </View>
          </>
        );
      }}
    </LoadedPage>
  );
}

const styles = StyleSheet.create({
  head: { paddingVertical: 32, alignItems: 'center', gap: look.gap, backgroundColor: look.card },
  title: { fontSize: 17, fontWeight: '500' },
  amount: { fontSize: 24, fontWeight: 'bold' },
  note: { fontSize: 12, color: look.soft },
  buttons: { margin: 24, gap: look.edge },
});
