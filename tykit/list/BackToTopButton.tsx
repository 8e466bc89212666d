import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Icon } from '../Icon';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';

export function BackToTopButton({ onPress, style }: { onPress: () => void; style?: StyleProp<ViewStyle> }) {
  return (
    <Tap label="回到顶部" onPress={onPress} style={[styles.button, style]}>
      <Icon name="toTop" size={18} />
      <Text style={{ fontSize: 10 }}>顶部</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: 12,
    bottom: 24,
    width: 48,
    height: 48,
    borderRadius: 24,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.card,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)',
  },
});
