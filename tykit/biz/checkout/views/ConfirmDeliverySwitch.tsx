import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { checkoutCards } from '../cards';
import { isPickedUp } from '../delivery';
import { needsQL } from '../order/needs';
import type { CheckoutStore } from '../order/store';
import { OrderConfirmPart } from './AddressCard';
import { SelfPickupInfo } from './SelfPickupInfo';
import { askToSplit } from './splitQuestion';

/** The way of delivery of an order. If it has several stores, each store has a switch for pick-up of its own. */
export const ConfirmDeliverySwitch = Relax<CheckoutStore>()(
  ['stores', 'setDeliveryType', { needs: needsQL }],
  ({ relaxProps: { stores, needs, setDeliveryType } }) => {
    const isSplitAgreed = useRef(false);
    const [store] = stores;
    if (!store || !(needs.address || needs.person)) return null;
    const { storeId } = store.supplier;
    if (stores.length > 1 || !needs.stores[String(storeId)]?.canBePickedUp)
      return (
        <View style={checkoutCards.card}>
          <OrderConfirmPart />
        </View>
      );
    const isFetched = isPickedUp(store);
    const pickUp = () => {
      isSplitAgreed.current = true;
      void setDeliveryType(storeId);
    };
    const tab = (text: string, isOn: boolean, press: () => void) => (
      <Tap label={text} role="tab" selected={isOn} onPress={press} style={[styles.tab, isOn && styles.on]}>
        <Text style={[{ fontSize: isOn ? 16 : 14 }, isOn && { fontWeight: '500', color: theme.getThemeColor() }]}>
          {text}
        </Text>
      </Tap>
    );
    return (
      <View style={checkoutCards.card}>
        <View role="tablist" style={[styles.tabs, { backgroundColor: `${theme.getThemeColor()}1A` }]}>
          {tab('快递', !isFetched, () => void setDeliveryType(0))}
          {tab('自提', isFetched, () => (isSplitAgreed.current ? pickUp() : askToSplit(store, pickUp)))}
        </View>
        {isFetched ? <SelfPickupInfo deliveryAddr={store.deliveryAddress} storeId={storeId} /> : <OrderConfirmPart />}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row' },
  tab: { flex: 1, minHeight: 40, alignItems: 'center', justifyContent: 'center' },
  on: { backgroundColor: look.card, borderTopLeftRadius: look.radius, borderTopRightRadius: look.radius },
});
