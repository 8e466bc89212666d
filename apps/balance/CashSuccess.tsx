import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CustomerDrawCashVO } from '~/api/records/money';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { useLoaded } from '~/tykit/page/useLoaded';
import { Text } from '~/tykit/Text';
import { isOpen } from './status';

/** Confirms that an application was filed. The id may come from an address, so the server is asked for the state. */
export default function BalanceCashSuccess({ route }: ScreenProps<'BalanceCashSuccess'>) {
  const { drawCashId = '' } = route.params;
  const load = async () => {
    const answer = await ask('GET /draw/cash/detail/:dcId', { dcId: drawCashId });
    if (succeeded(answer) && !isOpen(answer.context.customerDrawCashVO ?? { drawCashId }))
      msg.emit('router: replace', { routeName: 'CashDetail', drawCashId });
    return answer;
  };
  const { standIn, context } = useLoaded(load);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title={context ? '提现成功' : '提现申请'} />
      {standIn ?? <CashSuccessBody {...context.customerDrawCashVO} />}
    </View>
  );
}

function CashSuccessBody({ drawCashId = '', drawCashNo, drawCashSum }: Partial<CustomerDrawCashVO>) {
  return (
    <>
      <View style={styles.head}>
        <Icon name="checked" size={56} color={theme.getThemeColor()} />
        <Text style={{ fontSize: 18, fontWeight: '500' }}>提现申请成功</Text>
        <Text style={{ fontSize: 12, color: look.soft }}>请等待管理员审核，预计1～3个工作日完成</Text>
      </View>
      <View style={styles.card}>
        <Text>提现单号：{drawCashNo}</Text>
        <Text>
          提现金额：<Text style={{ color: theme.getThemeColor() }}>¥{addZero(drawCashSum)}</Text>
        </Text>
      </View>
      <View style={styles.buttons}>
        <KitButton
          type="primaryLine"
          size="large"
          onPress={() => msg.emit('router: goToNext', { routeName: 'CashDetail', drawCashId })}
        >
          查看提现申请
        </KitButton>
        <KitButton type="greyLine" size="large" onPress={() => msg.emit('router: goToNext', { routeName: 'Main' })}>
          返回首页
        </KitButton>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  head: { paddingVertical: 32, alignItems: 'center', gap: 10 },
  card: { marginHorizontal: look.edge, padding: 16, gap: 10, borderRadius: look.radius, backgroundColor: look.card },
  buttons: { marginTop: 24, flexDirection: 'row', justifyContent: 'center', gap: 16 },
});
