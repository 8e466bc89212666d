import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { device } from '~/platform/device';
import { look } from '../look';
import { useIsUploading } from '../upload/underWay';
import { Submit } from './Submit';
import type { ClickAction } from './useClickGuard';

interface AmountBarProps {
  /** The amount. */
  children: ReactNode;
  text?: string;
  /** The button's fixed id. */
  id?: string;
  disabled?: boolean;
  onSubmit: ClickAction;
}

/** The bar at the bottom of a checkout: the amount to pay, and the button that places the order. */
export const AmountBar = ({ children, text = '提交订单', id, disabled, onSubmit }: AmountBarProps) => (
  <View style={styles.bar}>
    {children}
    <View style={{ flex: 1 }} />
    <Submit isLinear text={text} disabled={useIsUploading() || disabled} accessibilityLabel={id} onClick={onSubmit} />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    minHeight: 56 + device.insets.bottom,
    paddingHorizontal: look.edge,
    paddingBottom: device.insets.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: look.card,
  },
});
