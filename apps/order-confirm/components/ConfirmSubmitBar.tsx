import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '../../../core/routes';
import { noop, Relax } from '../../../core/state/store';
import { cache } from '../../../core/storage/keys';
import { storage } from '../../../core/storage/storage';
import { theme } from '../../../core/theme';
import { device } from '../../../platform/device';
import type { ConfirmSplitInfo } from '../../../tykit/biz/checkout/cardSplit';
import { isSpecial } from '../../../tykit/biz/checkout/cashCardChoice';
import { Price } from '../../../tykit/biz/price/Price';
import { KitButton } from '../../../tykit/buttons/KitButton';
import { Submit } from '../../../tykit/buttons/Submit';
import { AccessibilityLabel } from '../../../tykit/constants';
import { Icon } from '../../../tykit/Icon';
import { look } from '../../../tykit/look';
import { Confirm } from '../../../tykit/modal/alerts';
import { TyModal } from '../../../tykit/modal/TyModal';
import { Text } from '../../../tykit/Text';
import { amountsQL, freightListQL, payableQL } from '../state';
import type { OrderConfirmStore } from '../store';

type Tracking = NonNullable<RouteParams['OrderConfirm']['buriedPointParams']>;

/** At the screen's foot: what is to be paid, and the button that places the order. */
export const ConfirmSubmitBar = Relax<OrderConfirmStore, { buriedPointParams?: Tracking }>()(
  {
    purchase: 'purchase',
    payable: payableQL,
    loading: 'loading',
    isSubmitLoading: 'isSubmitLoading',
    uploads: 'uploads',
    submit: noop,
  },
  ({ buriedPointParams, relaxProps: { purchase, payable, loading, isSubmitLoading, uploads, submit } }) => {
    const isDeposit = Boolean(purchase.isBookingSaleGoods);
    const tracking = buriedPointParams?.type ? buriedPointParams : {};
    const press = async () => {
      const split = await storage.getJson<ConfirmSplitInfo>(cache.CONFIRM_SPLIT_INFO);
      const [card] = split?.checkedCashCards ?? [];
      if (!card || !isSpecial(card)) return submit(false, tracking);
      Confirm({
        title: '提示',
        text: '专项福点不可以和其他福点、微信、支付宝一起混合支付，当前订单已使用专项福点抵扣订单金额，请确认使用',
        okText: '确认使用',
        okStyle: 'destructive',
        okFn: () => void submit(false, tracking),
        cancelText: '我再想想',
        cancelStyle: 'default',
      });
    };
    return (
      <View>
        <FreightHint />
        <View style={styles.bar}>
          {!isDeposit && (
            <>
              <Text testID={AccessibilityLabel.ORDER_CONFIRM.TORAL_PRICE}>合计：</Text>
              <Price price={payable} bigPriceStyle={{ fontSize: 20 }} />
            </>
          )}
          <View style={{ flex: 1 }} />
          <Submit
            isLinear
            text={isDeposit ? '支付定金' : '提交订单'}
            disabled={loading || isSubmitLoading || uploads > 0}
            accessibilityLabel={AccessibilityLabel.ORDER_CONFIRM.DETERMINE}
            onClick={press}
          />
        </View>
        <BlockedByFreight />
      </View>
    );
  },
);

const FreightHint = Relax<OrderConfirmStore>()(
  { purchase: 'purchase', amounts: amountsQL, freightList: freightListQL, setFreightModal: noop },
  ({ relaxProps: { purchase, amounts, freightList, setFreightModal } }) => {
    const { openGroupon, suitMarketingFlag, isPresale, isBookingSaleGoods, isAppointmentSaleGoods } = purchase;
    const { isVirtualGoods, isBargain, orderTagVO, giftCardType } = purchase;
    const isBoughtAsItIs =
      [openGroupon, suitMarketingFlag, isPresale, isBookingSaleGoods, isAppointmentSaleGoods].some(Boolean) ||
      [isVirtualGoods, isBargain, orderTagVO?.buyCycleFlag, giftCardType === 1].some(Boolean);
    if (isBoughtAsItIs || !freightList.length || amounts.totalDeliveryPrice === amounts.freightCouponTotalPrice)
      return null;
    return (
      <View style={styles.hint}>
        <Icon name="truck" size={16} color={theme.getThemeColor()} />
        <Text style={{ flex: 1, fontSize: 12 }}>部分商品可凑单免运费</Text>
        <KitButton size="small" type="primaryLine" onPress={() => setFreightModal(true)}>
          去凑单
        </KitButton>
      </View>
    );
  },
);

const BlockedByFreight = Relax<OrderConfirmStore>()(
  { deliveryPreventTipInfo: 'deliveryPreventTipInfo', closeDeliveryPreventTipInfo: noop },
  ({ relaxProps: { deliveryPreventTipInfo, closeDeliveryPreventTipInfo } }) => (
    <TyModal
      visible={deliveryPreventTipInfo.visible}
      title="提示"
      footer={[{ text: '知道了', onPress: closeDeliveryPreventTipInfo }]}
    >
      <Text style={{ lineHeight: 20 }}>当前商品存在运费，无法下单，请联系平台咨询，商品名称如下：</Text>
      {deliveryPreventTipInfo.list.map((name, at) => (
        <Text key={name} style={{ lineHeight: 20 }}>
          {`${at + 1}.${name};`}
        </Text>
      ))}
    </TyModal>
  ),
);

const styles = StyleSheet.create({
  hint: {
    paddingHorizontal: look.edge,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    backgroundColor: '#FFF5EB',
  },
  bar: {
    minHeight: 56,
    paddingHorizontal: look.edge,
    paddingBottom: device.insets.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: look.card,
  },
});
