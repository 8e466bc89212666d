import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { device } from '~/platform/device';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { Icon, type IconName } from '~/tykit/Icon';
import { CountBadge } from '~/tykit/labels/CountBadge';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { GoodsPageStore } from './store';

/** Without the safe area below the bar, which some phones have. */
export const BAR_HEIGHT = 56;

interface GoodsBarProps {
  /** Shows the button that opens the store. */
  hasStore?: boolean;
  /** False for goods that can't be put into a cart. */
  hasCart?: boolean;
  /** The buttons with which the goods are bought. */
  children: ReactNode;
}

/** The bar at the bottom of a page of goods: customer service, the store, the cart, and the buttons that buy. */
export const GoodsBar = Relax<GoodsPageStore, GoodsBarProps>()(
  ['store', 'purchaseCount', 'openCustomerService'],
  ({ hasStore, hasCart = true, children, relaxProps: { store, purchaseCount, openCustomerService } }) => (
    <View style={styles.bar}>
      <Key icon="service" name="客服" onPress={openCustomerService} />
      {hasStore && (
        <Key
          icon="store"
          name="店铺"
          onPress={() =>
            store.storeId && msg.emit('router: goToNext', { routeName: 'StoreMain', storeId: store.storeId })
          }
        />
      )}
      {hasCart && (
        <Key
          icon="cart"
          name="购物车"
          count={purchaseCount}
          onPress={() => msg.emit('router: goToNext', { routeName: 'PurchaseOrderWithoutBottom' })}
        />
      )}
      <View style={styles.buttons}>{children}</View>
    </View>
  ),
);

interface KeyProps {
  icon: IconName;
  name: string;
  count?: number;
  onPress: () => unknown;
}

const Key = ({ icon, name, count = 0, onPress }: KeyProps) => (
  <SlowTap label={name} onPress={onPress} style={styles.key}>
    <Icon name={icon} size={22} />
    <Text style={{ fontSize: 10 }}>{name}</Text>
    <CountBadge count={count} style={{ top: 2, left: 24 }} />
  </SlowTap>
);

const styles = StyleSheet.create({
  bar: {
    height: BAR_HEIGHT + device.insets.bottom,
    paddingBottom: device.insets.bottom,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
    backgroundColor: look.card,
  },
  // On a narrow phone the icons are narrower, to leave room for the buttons that buy.
  key: { width: '13%', maxWidth: 48, height: 48, alignItems: 'center', justifyContent: 'center', gap: 2 },
  buttons: { flex: 1, marginLeft: 8, flexDirection: 'row', gap: 8 },
});
