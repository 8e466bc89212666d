import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { device } from '~/platform/device';
import { openCart } from '~/tykit/biz/cart/openCart';
import { Submit } from '~/tykit/buttons/Submit';
import type { ClickAction } from '~/tykit/buttons/useClickGuard';
import { look } from '~/tykit/look';

interface PromotionBarProps {
  /** A summary of the goods collected so far. */
  children?: ReactNode;
  /** The text of the button. By default it opens the cart. */
  text?: string;
  onPress?: ClickAction;
  disabled?: boolean;
}

/** The bar below a list in which the buyer collects goods. */
export const PromotionBar = ({ children, text = '去购物车', onPress = openCart, disabled }: PromotionBarProps) => (
  <View style={styles.bar}>
    <View style={{ flex: 1, gap: 2 }}>{children}</View>
    <Submit isLinear text={text} disabled={disabled} onClick={onPress} boxStyle={{ width: 104, height: 36 }} />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    minHeight: 52 + device.insets.bottom,
    paddingHorizontal: look.edge,
    paddingTop: 8,
    paddingBottom: 8 + device.insets.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.gap,
    backgroundColor: look.card,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
  },
});
