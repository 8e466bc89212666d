import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { checkoutCards } from '~/tykit/biz/checkout/cards';
import type { StoreBlock } from '~/tykit/biz/checkout/choices';
import { GoodsRow, GoodsStrip, type Line, linesOf } from '~/tykit/biz/checkout/GoodsLines';
import { DeliverWay, needsQL } from '~/tykit/biz/checkout/order/needs';
import { ConfirmRemark } from '~/tykit/biz/checkout/views/ConfirmRemark';
import { SelfPickupInfo } from '~/tykit/biz/checkout/views/SelfPickupInfo';
import { askToSplit } from '~/tykit/biz/checkout/views/splitQuestion';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { OrderConfirmStore } from '../store';
import { ConfirmAttachments } from './ConfirmAttachments';
import { ConfirmInvoiceRow } from './ConfirmInvoiceRow';
import { ConfirmStorePayBlock } from './ConfirmStorePayBlock';
import { PromotionRows } from './PromotionRows';

/** The stores of the order, with their goods and the buyer's choices for them. */
export const ConfirmStoreList = Relax<OrderConfirmStore>()(['stores'], ({ relaxProps: { stores } }) =>
  stores.map((store) => (
    <View key={store.supplier.storeId} style={checkoutCards.card}>
      <ConfirmStoreBlock store={store} single={stores.length === 1} />
      <ConfirmInvoiceRow storeId={store.supplier.storeId} supplierId={store.supplier.supplierId} />
      <ConfirmAttachments storeId={store.supplier.storeId} />
      <ConfirmRemark storeId={store.supplier.storeId} />
      <ConfirmStorePayBlock store={store} single={stores.length === 1} />
    </View>
  )),
);

const SPLIT_NOTE = '以下商品不支持自提，将为您拆成2笔订单';

const ConfirmStoreBlock = Relax<OrderConfirmStore, { store: StoreBlock; single: boolean }>()(
  ['purchase', 'setStoreDelivery', 'saveSessionStorage', { needs: needsQL }],
  ({ store, single, relaxProps: { needs, purchase, setStoreDelivery, saveSessionStorage } }) => {
    const { storeId, storeName, isSelf } = store.supplier;
    const { way, canBePickedUp = false } = needs.stores[String(storeId)] ?? {};
    const isPickedUp = way === DeliverWay.PickedUp;
    const lines = linesOf(store);
    const [here, apart] = isPickedUp
      ? [lines.filter(({ providerId }) => !providerId), lines.filter(({ providerId }) => providerId)]
      : [lines, []];
    const openBill = async (deliveryType?: 0 | 1 | 2) => {
      await saveSessionStorage('sku-list');
      msg.emit('router: goToNext', { routeName: 'GoodsBill', storeId, ...(!single && { deliveryType }) });
    };
    const goods = (group: readonly Line[], deliveryType: 0 | 1 | 2) =>
      single ? (
        <Tap label="商品清单" onPress={() => void openBill()}>
          {group.map((line, at) => (
            <GoodsRow key={at} line={line} hidesCount={purchase.orderTagVO?.buyCycleFlag} />
          ))}
        </Tap>
      ) : (
        <GoodsStrip lines={group} onPress={() => void openBill(deliveryType)} />
      );
    return (
      <>
        <View style={[checkoutCards.line, checkoutCards.row]}>
          <View style={styles.names}>
            {isSelf && <SelfSalesLabel />}
            <Text numberOfLines={1} style={styles.name}>
              {storeName}
            </Text>
          </View>
          {!single && way !== DeliverWay.None && (
            <DeliveryChoice
              canPickUp={canBePickedUp}
              isPickedUp={isPickedUp}
              onExpress={() => void setStoreDelivery(storeId, 0)}
              onPickUp={() => askToSplit(store, () => void setStoreDelivery(storeId, 1))}
            />
          )}
        </View>
        {!single && isPickedUp && <SelfPickupInfo deliveryAddr={store.deliveryAddress} storeId={storeId} multiple />}
        <PromotionRows store={store} />
        {goods(here, isPickedUp ? 1 : 0)}
        {apart.length > 0 && (
          <>
            <Text style={styles.note}>{SPLIT_NOTE}</Text>
            {goods(apart, 2)}
          </>
        )}
      </>
    );
  },
);

interface DeliveryChoiceProps {
  canPickUp: boolean;
  isPickedUp: boolean;
  onExpress: () => void;
  onPickUp: () => void;
}

/** Chooses between delivery and pick-up for one of several stores. */
function DeliveryChoice({ canPickUp, isPickedUp, onExpress, onPickUp }: DeliveryChoiceProps) {
  const option = (text: string, isOn: boolean, press: () => void) => (
    <Tap
      label={text}
      role="radio"
      checked={isOn}
      disabled={!canPickUp}
      reach={8}
      onPress={press}
      style={[styles.option, isOn && { backgroundColor: theme.getThemeColor() }]}
    >
      <Text style={{ fontSize: 12, color: isOn ? theme.getThemeTextColor() : look.ink }}>{text}</Text>
    </Tap>
  );
  return (
    <View style={styles.options}>
      {option('快递', !isPickedUp, onExpress)}
      {canPickUp && option('自提', isPickedUp, onPickUp)}
    </View>
  );
}

const styles = StyleSheet.create({
  names: { flex: 1, flexDirection: 'row', alignItems: 'flex-start' },
  // Aligns the label with the first line of the name.
  name: { flexShrink: 1, marginTop: -2, fontWeight: '500', lineHeight: 18 },
  note: { paddingHorizontal: look.edge, paddingVertical: 6, fontSize: 12, color: look.soft },
  options: { flexDirection: 'row', borderRadius: 12, backgroundColor: look.muted },
  option: { minHeight: 24, paddingHorizontal: 12, borderRadius: 12, justifyContent: 'center' },
});
