import { StyleSheet } from 'react-native';
import { look } from './look';

/** The white card of a page, as a base for more specific styles. */
export const pageCard = {
  marginHorizontal: look.edge,
  marginTop: look.gap,
  borderRadius: look.radius,
  backgroundColor: look.card,
} as const;

/** Styles shared by cards that show an order or something similar. */
export const cards = StyleSheet.create({
  card: { ...pageCard, padding: look.edge, gap: 10, overflow: 'hidden' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  soft: { fontSize: 12, color: look.soft },
  value: { flex: 1, fontSize: 12, textAlign: 'right' },
});
