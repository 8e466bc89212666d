import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CreditAccountDetailResponse } from '~/api/records/credit';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { formatBy } from '~/core/util/date';
import { addZero } from '~/core/util/format';
import { CreditOrderCard } from '~/tykit/biz/credit/CreditOrderCard';
import { prepared } from '~/tykit/biz/credit/prepared';
import { RepaymentCard } from '~/tykit/biz/credit/RepaymentCard';
import { ButtonPair } from '~/tykit/buttons/ButtonPair';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { useLoaded } from '~/tykit/page/useLoaded';
import { Text } from '~/tykit/Text';

const tabs = ['使用记录', '还款记录'];

/** The customer's credit: what is left, what he owes, and the purchases and repayments of the present period. */
export default function CreditCenter() {
  const [tab, setTab] = useState(0);
  const { standIn, context: account } = useLoaded(async () => {
    await prepared.forget();
    return ask('GET /credit/account/detail');
  });

  const { startTime, endTime } = account ?? {};
  const shared = {
    params: { startTime, endTime },
    dataPropsName: 'context.content',
    renderHeader: () => <Top account={account ?? {}} tab={tab} onTab={setTab} />,
    renderEmpty: () => <TYEmpty desc="暂无记录哦" marginTop={480} style={{ paddingTop: 24 }} />,
  } as const;
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title={`我的${account?.alias ?? ''}`} changeColor />
      {standIn}
      {account && !(startTime && endTime) && <Top account={account} tab={tab} onTab={setTab} />}
      {account && startTime && endTime && tab === 0 && (
        <TyListView
          key="orders"
          url="/credit/order/used-list"
          {...shared}
          keyProps="orderNo"
          renderRow={(order) => <CreditOrderCard order={order} />}
        />
      )}
      {account && startTime && endTime && tab === 1 && (
        <TyListView
          key="repayments"
          url="/credit/repay/has-repaid-list"
          {...shared}
          keyProps="id"
          renderRow={(repayment) => <RepaymentCard repayment={repayment} />}
        />
      )}
    </View>
  );
}

interface TopProps {
  account: CreditAccountDetailResponse;
  tab: number;
  onTab: (tab: number) => void;
}

function Top({ account, tab, onTab }: TopProps) {
  const { usableAmount = 0, creditAmount, usedAmount, repayAmount, expireStatus, startTime, endTime } = account;
  const change = () =>
    repayAmount === 0
      ? msg.emit('router: goToNext', { routeName: 'CreditApply', isChangeFlag: 1 })
      : tip('全部还款完成才可变更额度');
  const repay = async () => {
    const answer = await ask('GET /credit/repay/check');
    if (succeeded(answer)) msg.emit('router: goToNext', { routeName: 'OnelineRepayment' });
    else tipFailure(answer);
  };
  const color = theme.getThemeColor();
  return (
    <>
      <View style={styles.card}>
        <View style={styles.line}>
          <Text style={styles.soft}>可用额度（元）</Text>
          {endTime && <Text style={{ fontSize: 12, color }}>到期时间 {formatBy(endTime, 'YYYY-MM-DD')}</Text>}
        </View>
        <Text style={[styles.usable, { color }]}>{usableAmount.toFixed(2)}</Text>
        <View style={styles.line}>
          <Figure name="总额度" amount={creditAmount} />
          <Figure name="已用额度" amount={usedAmount} />
          <Figure name="待还款" amount={repayAmount} isOverdue={expireStatus === 1} />
        </View>
        <ButtonPair other={{ text: '变更额度', onPress: change }} main={{ text: '还款', onPress: repay }} />
      </View>
      <Rows>
        <FormSelect
          label="历史记录"
          onPress={() => msg.emit('router: goToNext', { routeName: 'CreditHistory', startTime, endTime })}
        />
      </Rows>
      <View style={{ height: look.gap }} />
      <LineTabs tabs={tabs} active={tab} onChange={onTab} />
    </>
  );
}

const Figure = ({ name, amount, isOverdue }: { name: string; amount?: number; isOverdue?: boolean }) => (
  <View style={{ flex: 1, gap: 4 }}>
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
      <Text style={styles.soft}>{name}</Text>
      {isOverdue && <KitLabel name="已逾期" type="red" />}
    </View>
    <Text style={{ fontSize: 16, fontWeight: '500' }}>{addZero(amount)}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: {
    margin: look.edge,
    marginBottom: 0,
    padding: 16,
    gap: 12,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  soft: { fontSize: 12, color: look.soft },
  usable: { fontSize: 32, fontWeight: 'bold' },
});
