import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { CustomerFundsDetailVO } from '~/api/records/customers';
import { theme } from '~/core/theme';
import { formatDateOblique } from '~/core/util/date';
import { addZero } from '~/core/util/format';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LineTabs } from '~/tykit/page/LineTabs';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';

/** The kinds of movements on the balance, by the server's `subType`. */
const kinds: Record<number, readonly [name: string, sign: '+' | '-']> = {
  1: ['推广返利', '+'],
  2: ['佣金提现', '-'],
  3: ['邀新奖励', '+'],
  4: ['自购返利', '+'],
  5: ['推广提成', '+'],
  6: ['余额支付', '-'],
  7: ['余额支付退款', '+'],
  8: ['自提服务佣金', '+'],
  9: ['帮卖佣金', '+'],
};
/** Values of `fundsType` whose amounts are shown in plain ink. They don't decide the sign: refunds can have them, too. */
const PLAIN = [2, 5];

/** All movements on the balance, newest first. */
export default function CashAccountDetail() {
  const [tab, setTab] = useState(0);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="账户明细" />
      <LineTabs tabs={['全部', '收入', '支出']} active={tab} onChange={setTab} />
      <TyListView
        url="/customer/funds/page"
        dataPropsName="context.content"
        params={{ tabType: String(tab), sortColumn: 'createTime', sortRole: 'desc' }}
        pageSize={20}
        keyProps="customerFundsDetailId"
        renderRow={(row) => <Movement {...row} />}
        renderEmpty={() => <TYEmpty desc="您暂时还没有收入支出哦" />}
      />
    </View>
  );
}

function Movement({ subType = 0, fundsType, businessId, receiptPaymentAmount, createTime }: CustomerFundsDetailVO) {
  const [name, sign] = kinds[subType] ?? ['', '+'];
  return (
    <View style={styles.row}>
      <View style={{ flex: 1, gap: 4 }}>
        <Text>{name}</Text>
        <Text numberOfLines={1} style={styles.soft}>
          {businessId}
        </Text>
      </View>
      <View style={{ alignItems: 'flex-end', gap: 4 }}>
        <Text style={{ color: PLAIN.includes(Number(fundsType)) ? look.ink : theme.getThemeColor() }}>
          {sign}¥{addZero(receiptPaymentAmount)}
        </Text>
        <Text style={styles.soft}>{createTime ? formatDateOblique(createTime) : '-'}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    padding: look.edge,
    flexDirection: 'row',
    gap: look.edge,
    backgroundColor: look.card,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  soft: { fontSize: 12, color: look.soft },
});
