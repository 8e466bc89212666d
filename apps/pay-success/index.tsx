import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { add } from '~/core/util/decimal';
import { addZero } from '~/core/util/format';
import { pause } from '~/core/util/pause';
import { link } from '~/tykit/biz/adverts/link';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { RecommendGoodsListScroll } from '~/tykit/biz/recommend/RecommendGoodsListScroll';
import { KitButton } from '~/tykit/buttons/KitButton';
import { AccessibilityLabel } from '~/tykit/constants';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { TyModal } from '~/tykit/modal/TyModal';
import { Header } from '~/tykit/page/Header';
import { useLoaded } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { leadOn, loadResult, type Result, toOrder } from './result';

const titles = { online: '订单支付成功', offline: '付款单提交成功' };

/** Confirms that an order is paid, or that a transfer for it was reported. */
export default function PaySuccess({ route: { params } }: ScreenProps<'PaySuccess'>) {
  const { standIn, context: result } = useLoaded(() => loadResult(params), {
    refused: (answer) => leadOn(answer, params),
  });
  const back = () => toOrder(params);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title={result ? titles[result.outcome] : '支付结果'} onLeftMenuPress={back} />
      {standIn ?? <Outcome {...result} onOrder={back} />}
    </View>
  );
}

function Outcome({ outcome, payOrders, onOrder, ...more }: Result & { onOrder: () => void }) {
  return (
    <ScrollView contentContainerStyle={{ paddingBottom: 32 }}>
      <View style={styles.head}>
        <Icon name="checked" size={56} color={theme.getThemeColor()} />
        <Text style={styles.title}>{titles[outcome]}</Text>
        <PaidOrders payOrders={payOrders} />
        <View style={styles.buttons}>
          <KitButton
            type="greyLine"
            size="large"
            accessibilityLabel={AccessibilityLabel.PAY_SUCCESS.VIEW_ORDER}
            onPress={onOrder}
          >
            查看订单
          </KitButton>
          <KitButton
            type="primaryLine"
            size="large"
            accessibilityLabel={AccessibilityLabel.PAY_SUCCESS.BACK_MAIN}
            onPress={() => msg.emit('router: goToNext', { routeName: 'Main' })}
          >
            返回首页
          </KitButton>
        </View>
      </View>
      {more.advInfos.map((advert, at) => (
        <Tap key={at} label="活动广告" disabled={!advert.link} onPress={() => link(advert.link)}>
          <TYImage src={advert.artworkUrl} resizeMode="stretch" style={{ width: '100%', height: 150 }} />
        </Tap>
      ))}
      {more.relationGoodsIdList.length > 0 && (
        <RecommendGoodsListScroll relationGoodsIdList={more.relationGoodsIdList} />
      )}
      {more.sendCouponFlag && <CouponIssuedNotice />}
    </ScrollView>
  );
}

function PaidOrders({ payOrders }: Pick<Result, 'payOrders'>) {
  const amount = payOrders.reduce((all, { payOrderPrice, totalPrice }) => add(all, payOrderPrice ?? totalPrice), 0);
  return (
    <View style={{ alignItems: 'center', gap: 8 }}>
      <Text testID={AccessibilityLabel.PAY_SUCCESS.ORDER_PRICE} style={styles.price}>
        ¥{addZero(amount)}
      </Text>
      {payOrders.map(({ tid, payOrderId, storeName, isSelf }) => (
        <View key={tid ?? payOrderId} style={styles.order}>
          {isSelf && <SelfSalesLabel />}
          <Text numberOfLines={1} style={styles.soft}>
            {storeName} {tid}
          </Text>
        </View>
      ))}
    </View>
  );
}

/** Milliseconds before the coupons are announced, so that the buyer sees the payment's success first. */
const MOMENT = 1_000;

function CouponIssuedNotice() {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => void pause(MOMENT).then(() => setOpen(true)), []);
  const close = () => setOpen(false);
  return (
    <TyModal
      type="tip"
      visible={isOpen}
      content="优惠券已发放至账户，稍后请至我的-我的资产-优惠券内查看。"
      confirmText="确定"
      onOk={close}
    />
  );
}

const styles = StyleSheet.create({
  head: { paddingVertical: 32, alignItems: 'center', gap: 12, backgroundColor: look.card, marginBottom: look.gap },
  title: { fontSize: 18, fontWeight: '500' },
  price: { fontSize: 24, fontWeight: 'bold' },
  order: { flexDirection: 'row', alignItems: 'center' },
  soft: { fontSize: 12, color: look.soft },
  buttons: { marginTop: 12, flexDirection: 'row', gap: 16 },
});
