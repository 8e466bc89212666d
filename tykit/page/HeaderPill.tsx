import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { gradient } from '../gradient';
import { Icon } from '../Icon';
import { LinearGradient } from '../LinearGradient';
import { Tap } from '../Tap';
import { Text } from '../Text';

/** A button at the right of the title bar that leads to a further screen. */
export function HeaderPill({ text, onPress }: { text: string; onPress: () => void }) {
  const color = theme.getThemeTextColor();
  return (
    <Tap label={text} reach={8} onPress={onPress}>
      <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.pill}>
        <Text style={{ fontSize: 12, color }}>{text}</Text>
        <Icon name="next" size={12} color={color} />
      </LinearGradient>
    </Tap>
  );
}

const styles = StyleSheet.create({
  pill: {
    height: 26,
    paddingLeft: 12,
    paddingRight: 8,
    flexDirection: 'row',
    alignItems: 'center',
    borderTopLeftRadius: 13,
    borderBottomLeftRadius: 13,
  },
});
