import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CustomerDrawCashVO } from '~/api/records/money';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { addZero } from '~/core/util/format';
import { KitButton } from '~/tykit/buttons/KitButton';
import { pageCard } from '~/tykit/cards';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { callOff } from './callOff';
import { drawCashStatusText, isOpen } from './status';

/** The tabs with their filters. Only "全部" also lists cancelled applications. */
const tabs = [
  { name: '全部', customerOperateStatus: null, auditStatus: null, finishStatus: null },
  { name: '待审核', customerOperateStatus: 0, auditStatus: 0, finishStatus: null },
  { name: '已打回', customerOperateStatus: 0, auditStatus: 1, finishStatus: null },
  { name: '已完成', customerOperateStatus: 0, auditStatus: null, finishStatus: 1 },
];

/** The customer's applications to withdraw money. */
export default function BalanceCashRecord() {
  const [key, setKey] = useState(0);
  const [initial, setInitial] = useState(0);
  const { name, ...form } = tabs[key] ?? tabs[0] ?? { name: '' };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="提现记录" />
      <LineTabs tabs={tabs.map((tab) => tab.name)} active={key} onChange={setKey} />
      <TyListView
        url="/draw/cash/page"
        dataPropsName="context.content"
        params={{ ...form, initial }}
        keyProps="drawCashId"
        renderRow={(row) => <Withdrawal record={row} onCalledOff={() => setInitial(Date.now())} />}
        renderEmpty={() => <TYEmpty desc="暂无提现记录" />}
      />
    </View>
  );
}

function Withdrawal({ record, onCalledOff }: { record: CustomerDrawCashVO; onCalledOff: () => void }) {
  const { drawCashId, drawCashNo = '', applyTime, drawCashSum } = record;
  return (
    <View style={styles.card}>
      <Tap
        label={`提现单 ${drawCashNo}`}
        onPress={() => msg.emit('router: goToNext', { routeName: 'CashDetail', drawCashId })}
        style={{ gap: 10 }}
      >
        <View style={styles.line}>
          <Text style={styles.soft}>{drawCashNo}</Text>
          <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>{drawCashStatusText(record)}</Text>
        </View>
        <View style={styles.line}>
          <Text style={styles.soft}>{applyTime && formatDate(applyTime)}</Text>
          <Text style={{ fontSize: 16, fontWeight: '500' }}>¥{addZero(drawCashSum)}</Text>
        </View>
      </Tap>
      {isOpen(record) && (
        <View style={{ alignItems: 'flex-end' }}>
          <KitButton size="middle" type="greyLine" onPress={() => callOff(drawCashId, onCalledOff)}>
            取消申请
          </KitButton>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, padding: look.edge, gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  soft: { fontSize: 12, color: look.soft },
});
