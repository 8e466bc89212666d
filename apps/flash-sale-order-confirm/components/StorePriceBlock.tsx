import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import { needsQL } from '~/tykit/biz/checkout/order/needs';
import { amountsQL, dueQL, giftCardPriceQL, payWayQL } from '~/tykit/biz/checkout/order/state';
import { payWays } from '~/tykit/biz/checkout/payWays';
import { AmountList, off } from '~/tykit/biz/checkout/views/AmountList';
import { CardRow } from '~/tykit/biz/checkout/views/CardRow';
import { FormItem } from '~/tykit/form/FormItem';
import type { FlashSaleOrderConfirmStore } from '../store';
import { discountsByKind } from './StoreBlock';

/** The ways to pay and to deliver the order, and the parts of its amount. */
export const FlashSaleStorePriceBlock = Relax<FlashSaleOrderConfirmStore>()(
  [
    'purchase',
    'stores',
    'payOptions',
    'isPriced',
    'useGiftCards',
    { needs: needsQL, payWay: payWayQL, amounts: amountsQL, due: dueQL, giftCardPrice: giftCardPriceQL },
  ],
  ({
    relaxProps: { purchase, stores, needs, payOptions, payWay, isPriced, amounts, due, giftCardPrice, ...store },
  }) => {
    const way = payWays.find(({ id }) => id === String(payWay)) ?? payOptions.at(-1);
    const goesNowhere = !needs.address && !needs.person;
    const delivery = goesNowhere ? '无需配送' : needs.person ? '自提' : '快递配送';
    return (
      <>
        <View style={checkoutCards.card}>
          <FormItem
            labelName="支付/配送"
            placeholder={`${way?.name ?? '--'}/${delivery}`}
            itemStyle={checkoutCards.row}
            labelStyle={{ fontSize: 14 }}
          />
          {amounts.goodsTotalPrice > 0 && (
            <CardRow
              label="使用礼品卡"
              usable={purchase.giftCardNum ?? 0}
              pays={isPriced ? giftCardPrice : undefined}
              onPress={() => void store.useGiftCards()}
            />
          )}
        </View>
        <AmountList
          sum={['订单总额', due]}
          lines={[
            ['商品金额', amounts.goodsTotalPrice],
            !goesNowhere && ['配送费用', isPriced ? amounts.totalDeliveryPrice : undefined],
            ...stores.flatMap(discountsByKind).map(([name, amount]) => [name, off(amount)] as const),
          ]}
        />
      </>
    );
  },
);
