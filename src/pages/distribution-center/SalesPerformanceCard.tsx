import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { theme } from '~/core/theme';
import { figure, fmoney } from '~/core/util/format';
import { dealNotLogin } from '~/tykit/biz/account/loggedIn';
import { FitText } from '~/tykit/FitText';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Card, More } from '~/tykit/page/Card';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { Centre } from './load';

type SalesPerformanceCardProps = Partial<Pick<Centre, 'yesterdayPerformance' | 'monthPerformance' | 'customerBalance'>>;

/** Recent sales, which the distributor can hide, and the balance that he can withdraw. */
export function SalesPerformanceCard(props: SalesPerformanceCardProps) {
  const { yesterdayPerformance: yesterday, monthPerformance: month, customerBalance } = props;
  const [showFlag, setShowFlag] = useState<boolean>();
  useEffect(() => {
    void storage.get(cache.MY_PERFORMANCE).then((kept) => setShowFlag(!kept || kept === 'true'));
  }, []);
  const turn = () => {
    setShowFlag(!showFlag);
    void storage.set(cache.MY_PERFORMANCE, String(!showFlag));
  };
  const color = theme.getThemeColor();
  const figures = [
    ['昨日销售额', yesterday, 'saleAmount'],
    ['昨日预估收益', yesterday, 'commission'],
    ['本月销售额', month, 'saleAmount'],
    ['本月预估收益', month, 'commission'],
  ] as const;
  return (
    <Card
      title="我的销售业绩"
      beside={
        <Tap label={showFlag ? '隐藏业绩' : '显示业绩'} reach={12} onPress={turn}>
          <Icon name={showFlag ? 'show' : 'hide'} size={16} color={showFlag ? color : look.soft} />
        </Tap>
      }
      right={<More text="推广订单" onPress={() => msg.emit('router: goToNext', { routeName: 'CustomerOrderList' })} />}
    >
      <Tap
        label="我的销售业绩详情"
        onPress={() => msg.emit('router: goToNext', { routeName: 'SalesPerform' })}
        style={styles.figures}
      >
        {figures.map(([name, sold, what]) => (
          <View key={name} style={styles.figure}>
            <FitText style={styles.value}>
              {showFlag === undefined ? ' ' : showFlag ? figure(sold, (known) => `￥${known[what] || '0.00'}`) : '***'}
            </FitText>
            <FitText style={styles.name}>{name}</FitText>
          </View>
        ))}
      </Tap>
      <View style={styles.account}>
        <Text style={{ flex: 1 }}>
          账户金额：
          <Text style={{ fontWeight: '600', color }}>
            ￥{figure(customerBalance, (known) => fmoney(known.accountBalanceTotal))}
          </Text>
        </Text>
        <More text="立即提现" color={color} onPress={() => dealNotLogin('BalanceCash')} />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  figures: { paddingVertical: 10, paddingHorizontal: 4, flexDirection: 'row' },
  figure: { flex: 1, alignItems: 'center', gap: 4 },
  value: { maxWidth: '96%', fontSize: 16, fontWeight: '600' },
  name: { maxWidth: '96%', fontSize: 12, color: look.soft },
  account: {
    height: 44,
    marginHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
  },
});
