import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { add } from '~/core/util/decimal';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import type { StoreBlock } from '~/tykit/biz/checkout/choices';
import { GoodsRow, linesOf } from '~/tykit/biz/checkout/GoodsLines';
import { ConfirmRemark } from '~/tykit/biz/checkout/views/ConfirmRemark';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { FlashSaleOrderConfirmStore } from '../store';

/** The number of goods that are shown for each store. */
const FIRST = 4;

/** A store's goods, and the buyer's message to the store. */
export const FlashSaleStoreBlock = Relax<FlashSaleOrderConfirmStore, { store: StoreBlock }>()(
  ['openGoods'],
  ({ store, relaxProps: { openGoods } }) => (
    <View style={checkoutCards.card}>
      <View style={[checkoutCards.line, checkoutCards.row, styles.head]}>
        {store.supplier.isSelf && <SelfSalesLabel />}
        <Text numberOfLines={1} style={styles.name}>
          {store.supplier.storeName}
        </Text>
      </View>
      {linesOf(store)
        .slice(0, FIRST)
        .map((line, at) => (
          <Tap key={at} label={line.skuName ?? '商品'} onPress={() => void openGoods(line.skuId)}>
            <GoodsRow line={line} />
          </Tap>
        ))}
      <ConfirmRemark storeId={store.supplier.storeId} />
    </View>
  ),
);

const names = ['满减优惠', '满折优惠', '满赠优惠'];

/** The discounts of a store's activities, summed up by kind, in the order in which the kinds first appear. */
export function discountsByKind({ discountsPrice = [] }: Pick<StoreBlock, 'discountsPrice'>): [string, number][] {
  const kinds = new Map<number | undefined, number>();
  for (const { type, amount } of discountsPrice) kinds.set(type, add(kinds.get(type) ?? 0, amount));
  return [...kinds]
    .filter(([, amount]) => amount > 0)
    .map(([type, amount]) => [names[type ?? -1] ?? '活动优惠', amount]);
}

const styles = StyleSheet.create({
  // Aligns the label with the first line of the name.
  head: { justifyContent: 'flex-start', alignItems: 'flex-start', paddingTop: 14 },
  name: { flex: 1, marginTop: -2, fontWeight: '500', lineHeight: 18 },
});
