import { useState } from 'react';
import { View } from 'react-native';
import type { CreditRecoverVO } from '~/api/records/credit';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { addZero } from '~/core/util/format';
import { RepaymentCard } from '~/tykit/biz/credit/RepaymentCard';
import { periodText } from '~/tykit/biz/credit/words';
import { cards } from '~/tykit/cards';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const shared = {
  dataPropsName: 'context.content',
  keyProps: 'id',
  renderEmpty: () => <TYEmpty desc="暂无记录哦" />,
} as const;

/** All periods and repayments of the customer's credit. */
export default function CreditHistory() {
  const [tab, setTab] = useState(0);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="历史记录" />
      <LineTabs tabs={['额度恢复记录', '还款记录']} active={tab} onChange={setTab} />
      {tab === 0 ? (
        <TyListView
          key="periods"
          url="/credit/account/history-recover-list"
          {...shared}
          renderRow={(period) => <PeriodCard period={period} />}
        />
      ) : (
        <TyListView
          key="repayments"
          url="/credit/repay/has-repaid-list"
          {...shared}
          renderRow={(repayment) => <RepaymentCard repayment={repayment} />}
        />
      )}
    </View>
  );
}

function PeriodCard({ period: { id = '', creditAmount, usedStatus, startTime } }: { period: CreditRecoverVO }) {
  return (
    <Tap
      label={`额度 ${addZero(creditAmount)}`}
      onPress={() => msg.emit('router: goToNext', { routeName: 'CreditReturnDetail', id })}
      style={cards.card}
    >
      <View style={[cards.line, { justifyContent: 'space-between' }]}>
        <Text style={{ fontWeight: '500' }}>额度 ￥{addZero(creditAmount)}</Text>
        <Text style={{ fontSize: 12, color: usedStatus === 1 ? theme.getThemeColor() : look.soft }}>
          {periodText(usedStatus)}
        </Text>
      </View>
      {startTime && <Text style={cards.soft}>{formatDate(startTime)}</Text>}
    </Tap>
  );
}
