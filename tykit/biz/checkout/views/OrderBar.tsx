import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { device } from '~/platform/device';
import { Price } from '~/tykit/biz/price/Price';
import { Submit } from '~/tykit/buttons/Submit';
import { AccessibilityLabel } from '~/tykit/constants';
import { look } from '~/tykit/look';
import { TyModal } from '~/tykit/modal/TyModal';
import { Text } from '~/tykit/Text';
import { useIsUploading } from '~/tykit/upload/underWay';
import { dueQL } from '../order/state';
import type { CheckoutStore } from '../order/store';
import { Deposit } from './Deposit';

interface OrderBarProps {
  /** Only the deposit of a presale is paid now. */
  isDeposit?: boolean;
  onSubmit: () => unknown;
}

/** The bar at the bottom of the screen: the amount to pay, and the button that places the order. */
export const OrderBar = Relax<CheckoutStore, OrderBarProps>()(
  ['loading', 'isSubmitLoading', { due: dueQL }],
  ({ isDeposit, onSubmit, relaxProps: { due, loading, isSubmitLoading } }) => (
    <View style={styles.bar}>
      {isDeposit ? (
        <Deposit />
      ) : (
        <>
          <Text testID={AccessibilityLabel.ORDER_CONFIRM.TORAL_PRICE}>合计：</Text>
          {due === undefined ? <Text>--</Text> : <Price price={due} bigPriceStyle={{ fontSize: 20 }} />}
        </>
      )}
      <View style={{ flex: 1 }} />
      <Submit
        isLinear
        text={isDeposit ? '支付定金' : '提交订单'}
        disabled={useIsUploading() || loading || isSubmitLoading}
        accessibilityLabel={AccessibilityLabel.ORDER_CONFIRM.DETERMINE}
        onClick={onSubmit}
      />
      <BlockedByFreight />
    </View>
  ),
);

const BlockedByFreight = Relax<CheckoutStore>()(
  ['deliveryPreventTipInfo', 'closeDeliveryPreventTipInfo'],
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
  bar: {
    minHeight: 56 + device.insets.bottom,
    paddingHorizontal: look.edge,
    paddingBottom: device.insets.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: look.card,
  },
});
