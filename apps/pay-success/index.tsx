import { Component } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { CacheDecorator } from '~/core/request/cacheDecorator';
import type { ScreenProps } from '~/core/routes';
import { Relax, StoreProvider } from '~/core/state/store';
import { theme } from '~/core/theme';
import { add } from '~/core/util/decimal';
import { addZero } from '~/core/util/format';
import { link } from '~/tykit/biz/adverts/link';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { RecommendGoodsListScroll } from '~/tykit/biz/recommend/RecommendGoodsListScroll';
import { KitButton } from '~/tykit/buttons/KitButton';
import { AccessibilityLabel } from '~/tykit/constants';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { TyModal } from '~/tykit/modal/TyModal';
import { Header } from '~/tykit/page/Header';
import { Loading } from '~/tykit/page/Loading';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { PaySuccessStore } from './store';

const titles = { '': '支付结果', failed: '支付结果', online: '订单支付成功', offline: '付款单提交成功' };

/** An order is paid, or a transfer for it has been reported. */
class PaySuccess extends Component<ScreenProps<'PaySuccess'>> {
  store!: PaySuccessStore;

  override componentDidMount() {
    return this.store.init(this.props.route.params);
  }
  override componentWillUnmount() {
    this.store.leave();
  }

  override render() {
    const outcome = this.store.state().get('outcome');
    const toOrder = () => this.store.toOrder(this.props.route.params);
    return (
      <View style={{ flex: 1, backgroundColor: look.ground }}>
        <Header title={titles[outcome]} onLeftMenuPress={toOrder} />
        {outcome === '' && <Loading />}
        {outcome === 'failed' && <LoadFailed onRetry={() => void this.store.init(this.props.route.params)} />}
        {(outcome === 'online' || outcome === 'offline') && this.#result(titles[outcome], toOrder)}
        <CouponIssuedNotice />
      </View>
    );
  }

  #result(title: string, toOrder: () => void) {
    return (
      <ScrollView contentContainerStyle={{ paddingBottom: 32 }}>
        <View style={styles.head}>
          <Icon name="checked" size={56} color={theme.getThemeColor()} />
          <Text style={styles.title}>{title}</Text>
          <PaidOrders />
          <View style={styles.buttons}>
            <KitButton
              type="greyLine"
              size="large"
              accessibilityLabel={AccessibilityLabel.PAY_SUCCESS.VIEW_ORDER}
              onPress={toOrder}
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
        <PaySuccessAdverts />
        <RelatedGoods />
      </ScrollView>
    );
  }
}

const PaidOrders = Relax<PaySuccessStore>()(['payOrders'], ({ relaxProps: { payOrders } }) => {
  const amount = payOrders.reduce((all, { payOrderPrice, totalPrice }) => add(all, payOrderPrice ?? totalPrice), 0);
  if (!payOrders.length) return <View style={{ height: 44 }} />;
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
});

const PaySuccessAdverts = Relax<PaySuccessStore>()(['advInfos'], ({ relaxProps: { advInfos } }) =>
  advInfos.map((advert, at) => (
    <Tap key={at} label="活动广告" disabled={!advert.link} onPress={() => link(advert.link)}>
      <TYImage src={advert.artworkUrl} resizeMode="stretch" style={{ width: '100%', height: 150 }} />
    </Tap>
  )),
);

const RelatedGoods = Relax<PaySuccessStore>()(
  ['relationGoodsIdList'],
  ({ relaxProps: { relationGoodsIdList } }) =>
    relationGoodsIdList.length > 0 && <RecommendGoodsListScroll relationGoodsIdList={relationGoodsIdList} />,
);

const CouponIssuedNotice = Relax<PaySuccessStore>()(
  ['sendCouponFlag', 'iKnown'],
  ({ relaxProps: { sendCouponFlag, iKnown } }) => (
    <TyModal
      type="tip"
      visible={sendCouponFlag}
      content="优惠券已发放至账户，稍后请至我的-我的资产-优惠券内查看。"
      confirmText="确定"
      onOk={iKnown}
    />
  ),
);

const styles = StyleSheet.create({
  head: { paddingVertical: 32, alignItems: 'center', gap: 12, backgroundColor: look.card, marginBottom: look.gap },
  title: { fontSize: 18, fontWeight: '500' },
  price: { fontSize: 24, fontWeight: 'bold' },
  order: { flexDirection: 'row', alignItems: 'center' },
  soft: { fontSize: 12, color: look.soft },
  buttons: { marginTop: 12, flexDirection: 'row', gap: 16 },
});

export default CacheDecorator()(StoreProvider(PaySuccessStore)(PaySuccess));
