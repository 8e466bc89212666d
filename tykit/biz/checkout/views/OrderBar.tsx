import { Relax } from '~/core/state/store';
import { Price } from '~/tykit/biz/price/Price';
import { AmountBar } from '~/tykit/buttons/AmountBar';
import { AccessibilityLabel } from '~/tykit/constants';
import { TyModal } from '~/tykit/modal/TyModal';
import { Text } from '~/tykit/Text';
import { dueQL } from '../order/state';
import type { CheckoutStore } from '../order/store';
import { Deposit } from './Deposit';

interface OrderBarProps {
  /** Only the deposit of a presale is paid now. */
  isDeposit?: boolean;
  onSubmit: () => unknown;
}

/** The bar of a checkout with a `CheckoutStore`: shows what is due, and names goods whose freight blocks the order. */
export const OrderBar = Relax<CheckoutStore, OrderBarProps>()(
  ['loading', 'isSubmitLoading', { due: dueQL }],
  ({ isDeposit, onSubmit, relaxProps: { due, loading, isSubmitLoading } }) => (
    <>
      <AmountBar
        text={isDeposit ? '支付定金' : '提交订单'}
        id={AccessibilityLabel.ORDER_CONFIRM.DETERMINE}
        disabled={loading || isSubmitLoading}
        onSubmit={onSubmit}
      >
        {isDeposit ? (
          <Deposit />
        ) : (
          <>
            <Text testID={AccessibilityLabel.ORDER_CONFIRM.TORAL_PRICE}>合计：</Text>
            {due === undefined ? <Text>--</Text> : <Price price={due} bigPriceStyle={{ fontSize: 20 }} />}
          </>
        )}
      </AmountBar>
      <BlockedByFreight />
    </>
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
