import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { look } from '../look';
import { Text } from '../Text';

/** Styles shared by the rows of a form. */
export const rowStyles = StyleSheet.create({
  row: {
    minHeight: 46,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: look.card,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  value: { flex: 1, marginLeft: look.edge, textAlign: 'right' },
});

/** Marks a field that must be filled in. */
export const Star = ({ color = theme.getThemeColor() }: { color?: string }) => <Text style={{ color }}>*</Text>;
