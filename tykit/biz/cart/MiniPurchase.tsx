import { StyleSheet } from 'react-native';
import { msg } from '~/core/msg';
import { noop } from '~/core/noop';
import { Icon } from '~/tykit/Icon';
import { CountBadge } from '~/tykit/labels/CountBadge';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { useCartCount } from './useCartCount';

interface MiniPurchaseProps {
  /** Distance from the bottom of its container. */
  bottom?: number;
  businessModel?: 'duv' | 'o2o';
  /** Runs before the cart opens. */
  callback?: () => void;
}

/** Margin below a list under the floating button: the button must not cover the last row's own cart button. */
export const roomForCart = { marginBottom: 80 };

/** The floating button to the cart, with the cart's count. */
export function MiniPurchase({ bottom = 60, businessModel = 'duv', callback = noop }: MiniPurchaseProps) {
  const count = useCartCount();
  const open = () => {
    callback();
    msg.emit('router: push', { routeName: 'PurchaseOrderWithoutBottom', businessModel });
  };
  return (
    <Tap label={count ? `购物车，${count}件` : '购物车'} onPress={open} style={[styles.button, { bottom }]}>
      <Icon name="cart" />
      <CountBadge always={count !== undefined} count={count ?? 0} style={{ top: 4, left: 24 }} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: look.edge,
    width: 48,
    height: 48,
    borderRadius: 24,
    borderWidth: 1,
    borderColor: look.hairline,
    backgroundColor: look.card,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.03)',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
