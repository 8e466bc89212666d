import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { openUserCentre } from '~/tykit/biz/account/userCentre';
import { type InvoiceTab, tabToShow } from '~/tykit/biz/invoice/applications';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { PromptModal } from '~/tykit/modal/PromptModal';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { useReturn } from '~/tykit/page/onReturn';
import { useBackKey } from '~/tykit/page/useBackKey';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { InvoiceRecordList } from './components/InvoiceRecordList';
import { PendingInvoiceList } from './components/PendingInvoiceList';

const tabs: InvoiceTab[] = ['0', '1'];

/** Applications for invoices: the orders that can have one, and the invoices applied for so far. */
export default function IssueInvoiceList({ route }: ScreenProps<'IssueInvoiceList'>) {
  const { tabKey, orderPay } = route.params;
  const [tab, setTab] = useState<InvoiceTab>(tabKey === '1' ? '1' : '0');
  const leave = () => (orderPay ? openUserCentre() : msg.emit('router: back'));
  useBackKey(Boolean(orderPay), leave);
  const turn = async () => {
    const next = await tabToShow();
    if (next) setTab(next);
  };
  // A tab in the route has priority. Reading the stored tab clears it, so that it doesn't apply later.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => void (tabKey ? tabToShow() : turn()), []);
  useReturn(turn);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="开具发票" onLeftMenuPress={leave} />
      <LineTabs tabs={['待申请', '已开票']} active={tabs.indexOf(tab)} onChange={(at) => setTab(tabs[at] ?? '0')} />
      <Rules />
      {tab === '0' ? <PendingInvoiceList /> : <InvoiceRecordList />}
    </View>
  );
}

const rules = [
  '1. 仅限已完成的订单申请开票，如果没找到可开票的订单，请检查订单是否确认收货，或是否处于售后中；',
  '2. 如果订单发起开票申请，又发起售后，将自动重置该订单的开票申请记录；',
  '3. 订单中，只有现金支付部分可发起开票申请，福点抵扣金额不支持开票；',
];

/** The conditions for invoices: one line, and the full text in a dialog. */
function Rules() {
  const [isOpen, setOpen] = useState(false);
  const color = theme.getThemeColor();
  const close = () => setOpen(false);
  return (
    <View style={[styles.rules, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}>
      <Icon name="info" size={14} color={color} />
      <Text numberOfLines={1} style={{ flex: 1, fontSize: 12, color }}>
        温馨提示：仅限已完成的订单申请开票，如果没找到可开票的订单，请检查订单是否确认收货，或是否处于售后中；
      </Text>
      <Tap label="查看更多" reach={12} onPress={() => setOpen(true)} style={styles.more}>
        <Text style={{ fontSize: 12, color }}>查看更多</Text>
        <Icon name="next" size={12} color={color} />
      </Tap>
      <PromptModal visible={isOpen} title="开票说明" footer={[{ text: '我知道了', onPress: close }]} onClose={close}>
        {rules.map((rule) => (
          <Text key={rule} style={{ marginBottom: 6, lineHeight: 20 }}>
            {rule}
          </Text>
        ))}
      </PromptModal>
    </View>
  );
}

const styles = StyleSheet.create({
  rules: { height: 36, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: 6 },
  more: { flexDirection: 'row', alignItems: 'center' },
});
