import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { add, sub } from '~/core/util/decimal';
import { isSameId } from '~/core/util/sameId';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import type { StoreBlock } from '~/tykit/biz/checkout/choices';
import { Price } from '~/tykit/biz/price/Price';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { OrderConfirmStore } from '../store';
import { deliveryPlan } from './deliveryPlan';

/** The end of a store's card: the plan of a periodic purchase and, among several stores, this one's total. */
export const ConfirmStorePayBlock = Relax<OrderConfirmStore, { store: StoreBlock; single: boolean }>()(
  ['freights', 'isPriced'],
  ({ store, single, relaxProps: { freights, isPriced } }) => {
    const { tradeBuyCycleVO: plan, tradeItems, supplier, tradePrice, discountsPrice = [] } = store;
    const planText = plan ? deliveryPlan(plan, tradeItems[0]?.num ?? 0) : '';
    const activities = discountsPrice.reduce((all, { amount }) => add(all, amount), 0);
    const freight = freights.find(({ storeId }) => isSameId(storeId, supplier.storeId))?.deliveryPrice ?? 0;
    return (
      <>
        {plan?.deliveryCycleNum && planText ? (
          <View style={{ paddingHorizontal: look.edge, paddingVertical: 10, gap: 6 }}>
            <View style={checkoutCards.line}>
              <Text style={{ fontSize: 12 }}>配送计划</Text>
              <Text style={{ fontSize: 12 }}>共{plan.deliveryCycleNum}期</Text>
            </View>
            <Text numberOfLines={4} style={checkoutCards.soft}>
              {planText}
            </Text>
          </View>
        ) : null}
        {!single && (
          <View style={[checkoutCards.line, checkoutCards.row, { justifyContent: 'flex-end' }]}>
            <Text style={checkoutCards.soft}>小计（含运费）</Text>
            {isPriced ? <Price price={add(sub(tradePrice.goodsPrice, activities), freight)} /> : <Text>--</Text>}
          </View>
        )}
      </>
    );
  },
);
