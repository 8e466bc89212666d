import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { PointsText } from '~/tykit/biz/points/PointsText';
import { RecommendGoodsList } from '~/tykit/biz/recommend/RecommendGoodsList';
import { useReadOn } from '~/tykit/biz/recommend/useReadOn';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';

const toOrders = () => {
  msg.emit('purchaseNum:refresh');
  msg.emit('router: goToNext', { routeName: 'PointsOrderList' });
};

/** Confirms an exchange for points, and recommends related goods. */
export default function PointsConfirmSuccess({ route }: ScreenProps<'PointsConfirmSuccess'>) {
  const { tid, points } = route.params.result ?? {};
  const [relationGoodsIdList, setRelated] = useState<readonly string[]>();
  const readOn = useReadOn();
  useEffect(() => {
    if (!tid) {
      tip('订单不存在');
      return msg.emit('router: replace', { routeName: 'PointsOrderList' });
    }
    void ask('GET /trade/payOrder/:tid', { tid }).then((answer) =>
      succeeded(answer) ? setRelated(answer.context.goodsIdList ?? []) : tipFailure(answer),
    );
  }, [tid]);
  if (!tid) return null;
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="订单提交成功" />
      <ScrollView {...readOn.scroll} contentContainerStyle={{ paddingBottom: 32 }}>
        <View style={styles.head}>
          <Icon name="checked" size={56} color={theme.getThemeColor()} />
          <Text style={styles.title}>订单提交成功！</Text>
          <Text selectable style={styles.soft}>
            编号：{tid}
          </Text>
          <View style={styles.amount}>
            <Text style={styles.soft}>订单金额：</Text>
            <PointsText points={points} size={18} />
          </View>
          <View style={styles.buttons}>
            <KitButton type="greyLine" size="large" onPress={toOrders}>
              查看订单
            </KitButton>
            <KitButton
              type="primaryLine"
              size="large"
              onPress={() => msg.emit('router: goToNext', { routeName: 'Main' })}
            >
              返回首页
            </KitButton>
          </View>
        </View>
        {relationGoodsIdList && (
          <RecommendGoodsList type="6" relationGoodsIdList={relationGoodsIdList} {...readOn.list} />
        )}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingVertical: 32, alignItems: 'center', gap: 12, backgroundColor: look.card, marginBottom: look.gap },
  title: { fontSize: 18, fontWeight: '500' },
  soft: { fontSize: 12, color: look.soft },
  amount: { flexDirection: 'row', alignItems: 'baseline' },
  buttons: { marginTop: 12, flexDirection: 'row', gap: 16 },
});
