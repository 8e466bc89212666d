import { StyleSheet } from 'react-native';
import { pageCard } from '~/tykit/cards';
import { look } from '~/tykit/look';

/** Styles that the checkout's cards share. */
export const checkoutCards = StyleSheet.create({
  card: { ...pageCard, overflow: 'hidden' },
  padded: { padding: look.edge },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: look.gap },
  row: { minHeight: 44, paddingHorizontal: look.edge, borderBottomWidth: 0 },
  soft: { fontSize: 12, color: look.soft },
});
