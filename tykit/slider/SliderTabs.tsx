import { StyleSheet, View } from 'react-native';
import { device } from '~/platform/device';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';

/** The top of buttons over the pictures: those reach up to the screen's edge, buttons stay below the status bar. */
export const KEYS_TOP = device.hasNotch ? 50 : device.isAndroid ? device.statusBar + 5 : 30;

export interface SliderTab {
  title: string;
  isActive?: boolean;
  onPress: () => void;
}

/** Switches between a product's pictures, its video and the try-on page. */
export function SliderTabs({ tabs }: { tabs: SliderTab[] }) {
  // A single tab offers no choice.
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
    // Right of the back button, which also lies over the pictures.
    left: 52,
    height: 28,
    flexDirection: 'row',
    padding: 2,
    borderRadius: 14,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  tab: { paddingHorizontal: 12, borderRadius: 12, justifyContent: 'center' },
});
