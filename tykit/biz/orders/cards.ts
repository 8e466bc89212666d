import { StyleSheet } from 'react-native';
import { look } from '~/tykit/look';

/** What the cards of orders have in common. */
export const cards = StyleSheet.create({
  card: {
    marginHorizontal: look.edge,
    marginTop: look.gap,
    padding: look.edge,
    gap: 10,
    borderRadius: look.radius,
    backgroundColor: look.card,
    overflow: 'hidden',
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  soft: { fontSize: 12, color: look.soft },
  value: { flex: 1, fontSize: 12, textAlign: 'right' },
});
