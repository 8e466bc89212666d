import { StyleSheet, View } from 'react-native';
import type { TradeItemVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { mul } from '~/core/util/decimal';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { Fact } from '~/tykit/biz/orders/Fact';
import { ListedLine } from '~/tykit/biz/orders/ListedLine';
import { PointsText } from '~/tykit/biz/points/PointsText';
import { cards } from '~/tykit/cards';
import { Tap } from '~/tykit/Tap';
import { Text, TextInput } from '~/tykit/Text';
import type { PointsOrderConfirmStore } from '../store';

/** The goods, their delivery, the buyer's remark and the price. */
export const PointsOrderBody = Relax<PointsOrderConfirmStore>()(
  ['store', 'isVirtualGoods'],
  ({ relaxProps: { store: { supplier, tradeItem = {} } = {}, isVirtualGoods } }) => (
    <>
      <View style={cards.card}>
        <View style={cards.line}>
          {supplier?.isSelf && <SelfSalesLabel />}
          <Text numberOfLines={1} style={{ flex: 1, fontWeight: '500' }}>
            {supplier?.storeName}
          </Text>
        </View>
        <PointsOrderGoods line={tradeItem} />
      </View>
      <View style={cards.card}>
        <Fact label="支付配送" value={`在线支付\n${isVirtualGoods ? '无需配送' : '快递配送'}`} lines={2} />
        <Fact label="发票信息" value="暂不支持" />
        <PointsOrderRemark />
      </View>
      <PointsOrderPrice line={tradeItem} isSent={!isVirtualGoods} />
    </>
  ),
);

function PointsOrderGoods({ line }: { line: Partial<TradeItemVO> }) {
  const { skuName = '商品', points, num = 0, unit = '', pointsGoodsId = '' } = line;
  const open = () => msg.emit('router: goToNext', { routeName: 'PointsGoodsBill', params: { pointsGoodsId, num } });
  return (
    <Tap label={skuName} onPress={open}>
      <ListedLine line={line} price={<PointsText points={points} />} count={`×${num}${unit}`} />
    </Tap>
  );
}

const PointsOrderRemark = Relax<PointsOrderConfirmStore>()(
  ['pointsOrderConfirm', 'saveBuyerRemark'],
  ({ relaxProps: { pointsOrderConfirm, saveBuyerRemark } }) => (
    <View style={[cards.line, { alignItems: 'flex-start' }]}>
      <Text style={[cards.soft, { lineHeight: 24 }]}>订单备注</Text>
      <TextInput
        accessibilityLabel="订单备注"
        multiline
        numberOfLines={1}
        maxLength={100}
        placeholder="点此输入订单备注（100字以内）"
        value={pointsOrderConfirm.buyerRemark}
        onChangeText={saveBuyerRemark}
        style={styles.input}
      />
    </View>
  ),
);

function PointsOrderPrice({ line: { points = 0, num = 0 }, isSent }: { line: Partial<TradeItemVO>; isSent: boolean }) {
  const amount = `${mul(points, num)}积分`;
  return (
    <View style={cards.card}>
      <Fact label="订单金额" value={amount} color={theme.getThemeColor()} />
      <Fact label="商品金额" value={amount} />
      {isSent && <Fact label="配送费用" value="¥ 0.00" />}
    </View>
  );
}

const styles = StyleSheet.create({
  input: { flex: 1, minHeight: 24, padding: 0, paddingTop: 3, fontSize: 12, lineHeight: 18, textAlign: 'right' },
});
