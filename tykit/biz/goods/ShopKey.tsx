import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { type ClickAction, useClickGuard } from '~/tykit/buttons/useClickGuard';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const RED = { colors: ['#FA0000', '#FF7066'] as const };

/** A button that puts goods into the distributor's shop, or removes them. */
export function ShopKey({ isInShop, onPress }: { isInShop: boolean; onPress: ClickAction }) {
  const { busy, press } = useClickGuard(onPress);
  const text = isInShop ? '删除' : '加入店铺';
  return (
    <Tap label={text} disabled={busy} reach={7} onPress={press} style={[styles.key, busy && { opacity: 0.4 }]}>
      <LinearGradient {...(isInShop ? RED : gradient(...theme.getLinearColor()))} style={StyleSheet.absoluteFill} />
      <Text style={{ fontSize: 12, color: isInShop ? '#FFFFFF' : theme.getThemeTextColor() }}>{text}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  key: {
    minWidth: 56,
    height: 26,
    paddingHorizontal: 8,
    borderRadius: 13,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
