import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Icon } from '../Icon';
import { look } from '../look';

interface TickProps {
  checked?: boolean;
  disabled?: boolean;
  size?: number;
  color?: string;
}

/** The round check mark of all controls with a choice. */
export function Tick({ checked, disabled, size = 18, color = theme.getThemeColor() }: TickProps) {
  const ring = checked ? { backgroundColor: color, borderColor: color } : { borderColor: look.pale };
  const blocked = checked ? { opacity: 0.4 } : { backgroundColor: look.muted };
  return (
    <View style={[styles.ring, { width: size, height: size, borderRadius: size / 2 }, ring, disabled ? blocked : null]}>
      {checked && <Icon name="check" size={size * 0.67} color="#FFFFFF" />}
    </View>
  );
}

const styles = StyleSheet.create({ ring: { borderWidth: 1, alignItems: 'center', justifyContent: 'center' } });
