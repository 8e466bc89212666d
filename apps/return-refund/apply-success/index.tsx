import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { ReturnOrderVO } from '~/api/records/returns';
import { msg, tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { dueText } from '~/tykit/biz/returns/returned';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { LoadedPage } from '~/tykit/page/LoadedPage';
import { Text } from '~/tykit/Text';
import { card } from '../components/card';

function openList(): void {
  tip('退单不存在');
  msg.emit('router: replace', { routeName: 'RefundList' });
}

/** Confirms that an application was filed, with its number, its amount and a link to it. */
export default function ApplySuccess({ route }: ScreenProps<'ApplySuccess'>) {
  const { rid = '' } = route.params;
  const load = async () => {
    const answer = await ask('POST /return/:rid', { rid });
    return succeeded(answer) && !answer.context.id ? { code: 'no return', context: undefined } : answer;
  };
  return (
    <LoadedPage title="退单申请提交成功" load={load} refused={openList}>
      {(filed) => <Filed {...filed} />}
    </LoadedPage>
  );
}

function Filed({ id = '', returnPrice, returnPoints }: Partial<ReturnOrderVO>) {
  const amount = Number(returnPrice?.applyPrice) || returnPrice?.totalPrice;
  return (
    <>
      <ScrollView contentContainerStyle={{ paddingBottom: 24 }}>
        <View style={styles.head}>
          <Icon name="checked" size={56} color={theme.getThemeColor()} />
          <Text style={styles.title}>退货退款申请提交成功！</Text>
          <Text style={{ color: look.soft }}>您的申请已提交审核</Text>
          <Text style={{ color: look.soft }}>您可在我的-退货退款查看处理进度</Text>
        </View>
        <View style={[card, styles.facts]}>
          <Text>退单编号：{id}</Text>
          <Text>
            退单金额：
            <Text style={[styles.amount, { color: theme.getThemeColor() }]}>
              {dueText(amount, returnPoints?.applyPoints)}
            </Text>
          </Text>
        </View>
      </ScrollView>
      <View style={styles.bar}>
        <View style={{ flex: 1 }}>
          <KitButton
            type="primaryLine"
            onPress={() => msg.emit('router: goToNext', { routeName: 'ReturnDetail', rid: id })}
          >
            查看退货退款详情
          </KitButton>
        </View>
        <View style={{ flex: 1 }}>
          <KitButton type="primaryLine" onPress={() => msg.emit('router: goToNext', { routeName: 'Main' })}>
            返回首页
          </KitButton>
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  head: { paddingVertical: 32, alignItems: 'center', gap: 8, backgroundColor: look.card },
  title: { marginVertical: 4, fontSize: 18, fontWeight: '600' },
  facts: { padding: look.edge, gap: 10 },
  amount: { fontWeight: '600' },
  bar: {
    paddingHorizontal: look.edge,
    paddingTop: 8,
    paddingBottom: 8 + device.insets.bottom,
    flexDirection: 'row',
    gap: look.edge,
    backgroundColor: look.card,
  },
});
