import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { type ClickAction, useClickGuard } from '../buttons/useClickGuard';
import { Tap } from '../Tap';
import { Text } from '../Text';

/** The button at the right of the title bar that completes a form. */
export function HeaderKey({ text, onPress }: { text: string; onPress: ClickAction }) {
  const { busy, press } = useClickGuard(onPress);
  return (
    <Tap label={text} disabled={busy} onPress={press} style={styles.key}>
      <Text style={{ fontSize: 16, color: theme.getThemeColor() }}>{text}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  key: { minWidth: 44, height: 44, paddingHorizontal: 16, justifyContent: 'center' },
});
