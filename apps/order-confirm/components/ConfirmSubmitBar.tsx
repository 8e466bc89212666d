import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '~/core/routes';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { isSpecial } from '~/tykit/biz/checkout/cashCardChoice';
import { amountsQL } from '~/tykit/biz/checkout/order/state';
import { OrderBar } from '~/tykit/biz/checkout/views/OrderBar';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Confirm } from '~/tykit/modal/alerts';
import { Text } from '~/tykit/Text';
import { freightListQL } from '../state';
import type { OrderConfirmStore } from '../store';

type Tracking = NonNullable<RouteParams['OrderConfirm']['buriedPointParams']>;

/** The submit bar. It asks before a special-purpose card is used, and hints at ways to save the freight. */
export const ConfirmSubmitBar = Relax<OrderConfirmStore, { buriedPointParams?: Tracking }>()(
  ['purchase', 'cashCards', 'submit'],
  ({ buriedPointParams, relaxProps: { purchase, cashCards, submit } }) => {
    const tracking = buriedPointParams?.type ? buriedPointParams : {};
    const press = () => {
      const [card] = cashCards;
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
        <OrderBar isDeposit={purchase.isBookingSaleGoods} onSubmit={press} />
      </View>
    );
  },
);

const FreightHint = Relax<OrderConfirmStore>()(
  ['purchase', 'setFreightModal', { amounts: amountsQL, freightList: freightListQL }],
  ({ relaxProps: { purchase, amounts, freightList, setFreightModal } }) => {
    const { openGroupon, suitMarketingFlag, isPresale, isBookingSaleGoods, isAppointmentSaleGoods } = purchase;
    const { isVirtualGoods, isBargain, orderTagVO, giftCardType, storeBagsFlag } = purchase;
    const isBoughtAsItIs =
      // `openGroupon` is true if the purchase opens a group, false if it joins one, absent for an ordinary purchase.
      openGroupon != null ||
      [suitMarketingFlag, isPresale, isBookingSaleGoods, isAppointmentSaleGoods].some(Boolean) ||
      [isVirtualGoods, isBargain, orderTagVO?.buyCycleFlag, giftCardType === 1, storeBagsFlag].some(Boolean);
    if (isBoughtAsItIs || !freightList.length || amounts.totalDeliveryPrice <= amounts.freightCouponTotalPrice)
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

const styles = StyleSheet.create({
  hint: {
    paddingHorizontal: look.edge,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    backgroundColor: '#FFF5EB',
  },
});
