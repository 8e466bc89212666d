import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { gradient } from '../gradient';
import { LinearGradient } from '../LinearGradient';
import { Text } from '../Text';

interface CountBadgeProps {
  count: number;
  style?: StyleProp<ViewStyle>;
  /** Shows a 0, too. */
  always?: boolean;
}

/** A small red count at the corner of an icon, placed by `style`. A count of 0 is hidden. */
export function CountBadge({ count, style, always }: CountBadgeProps) {
  if (count <= 0 && !always) return null;
  const many = count > 99;
  return (
    <LinearGradient {...gradient('#FF6666', '#FF0A0A')} style={[styles.pill, style]}>
      <Text style={[styles.count, many && { fontSize: 8 }]}>{many ? '99+' : count}</Text>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    minWidth: 16,
    height: 16,
    paddingHorizontal: 3,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: '#fff',
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { fontSize: 10, lineHeight: 14, color: '#fff' },
});
