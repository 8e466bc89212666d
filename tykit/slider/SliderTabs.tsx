import { StyleSheet, View } from 'react-native';
import { device } from '~/platform/device';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';

/** Where keys over the pictures begin, which reach up to the screen's edge: below what the phone itself writes there. */
export const KEYS_TOP = device.hasNotch ? 50 : device.isAndroid ? device.statusBar + 5 : 30;

export interface SliderTab {
  title: string;
  isActive?: boolean;
  onPress: () => void;
}

/** Jumps between the kinds of pictures that goods have. */
export function SliderTabs({ tabs }: { tabs: SliderTab[] }) {
  // A choice of one is none.
  if (tabs.length < 2) return null;
  return (
    <View role="tablist" style={styles.bar}>
      {tabs.map(({ title, isActive, onPress }) => (
        <Tap
          key={title}
          label={title}
          role="tab"
          selected={isActive}
          reach={8}
          onPress={onPress}
          style={[styles.tab, isActive && { backgroundColor: look.card }]}
        >
          <Text style={{ fontSize: 12, color: isActive ? look.ink : look.card }}>{title}</Text>
        </Tap>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    top: KEYS_TOP,
    // Beside the key that leads back, which lies over the pictures too.
    left: 52,
    height: 28,
    flexDirection: 'row',
    padding: 2,
    borderRadius: 14,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  tab: { paddingHorizontal: 12, borderRadius: 12, justifyContent: 'center' },
});
