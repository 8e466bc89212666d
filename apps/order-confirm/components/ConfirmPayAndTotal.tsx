import { View } from 'react-native';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { Relax } from '~/core/state/store';
import { sub } from '~/core/util/decimal';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import { amountsQL, cashCardPriceQL, dueQL, payWayQL } from '~/tykit/biz/checkout/order/state';
import { AmountList, off } from '~/tykit/biz/checkout/views/AmountList';
import { CardRow } from '~/tykit/biz/checkout/views/CardRow';
import { RetryRow } from '~/tykit/biz/checkout/views/RetryRow';
import { AccessibilityLabel } from '~/tykit/constants';
import { FormSelect } from '~/tykit/form/FormSelect';
import { OrderUsePointDiscountQL, takesPoints } from '../state';
import type { OrderConfirmStore } from '../store';

/** The ways to pay the order, and the parts of its amount. */
export const ConfirmPayAndTotal = Relax<OrderConfirmStore>()(
  [
    'purchase',
    'payOptions',
    'cashCardNum',
    'unanswered',
    'isPriced',
    'saveSessionStorage',
    'openCashCards',
    { payWay: payWayQL, cashCardPrice: cashCardPriceQL },
  ],
  ({ relaxProps: { purchase, payWay, payOptions, cashCardNum, cashCardPrice, isPriced, unanswered, ...store } }) => {
    const isOpen = payOptions.length > 1 && purchase.giftCardType !== 1;
    const choose = async () => {
      await store.saveSessionStorage('payment');
      msg.emit('router: goToNext', { routeName: 'PayDelivery' });
    };
    return (
      <>
        <View style={checkoutCards.card}>
          <FormSelect
            label="支付方式"
            selected={{ value: payOptions.find(({ id }) => id === String(payWay))?.name }}
            iconVisible={isOpen}
            disabled={!isOpen}
            accessibilityLabel={AccessibilityLabel.ORDER_CONFIRM.DELIVERY}
            itemStyle={checkoutCards.row}
            onPress={() => void choose()}
          />
          {!purchase.storeBagsFlag &&
            purchase.giftCardType !== 1 &&
            Number(purchase.goodsTotalPrice) > 0 &&
            (unanswered.includes('cards') ? (
              <RetryRow label="使用福点" />
            ) : (
              <CardRow
                label="使用福点"
                usable={cashCardNum}
                pays={isPriced ? cashCardPrice : undefined}
                onPress={() => void store.openCashCards()}
              />
            ))}
        </View>
        <Amounts />
      </>
    );
  },
);

const Amounts = Relax<OrderConfirmStore>()(
  [
    'purchase',
    'pointConfig',
    'totalCommission',
    'unanswered',
    'isPriced',
    { due: dueQL, amounts: amountsQL, pointsPay: OrderUsePointDiscountQL },
  ],
  ({ relaxProps: { purchase, due, isPriced, amounts, pointsPay, pointConfig, totalCommission, unanswered } }) => {
    const delivery = isPriced ? amounts.totalDeliveryPrice : undefined;
    return (
      <AmountList
        // For a deposit sale the amount due now is only the deposit, so the label differs.
        sum={[purchase.isBookingSaleGoods ? '订单总额' : '应付金额', due]}
        lines={[
          ['商品金额', amounts.goodsTotalPrice],
          Boolean(amounts.discountsTotalPrice) && ['活动优惠', off(amounts.discountsTotalPrice)],
          purchase.giftCardType === 1 && [
            purchase.pickUpCardName || '提货卡',
            off(sub(amounts.goodsTotalPrice, amounts.discountsTotalPrice)),
          ],
          takesPoints(pointConfig) && pointsPay !== 0 && ['积分抵扣', off(pointsPay)],
          (pointConfig.pointsUsageFlag === 1 || Number(purchase.totalBuyPoint ?? 0) > 0) && [
            '使用积分',
            String(purchase.totalBuyPoint ?? 0),
          ],
          ['配送费用', unanswered.includes('freight') ? '获取失败' : delivery],
          Boolean(session.isDistributor) && totalCommission > 0 && ['预计返利', totalCommission],
        ]}
      />
    );
  },
);
