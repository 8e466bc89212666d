import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { Icon, type IconName } from '../Icon';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';

interface FootTab {
  label: string;
  icon: IconName;
  open: () => void;
}

/** The tab bar of a separate area of the app, at the foot of its screens. */
export const FootTabs = ({ tabs, current }: { tabs: readonly FootTab[]; current: string }) => (
  <>
    <View style={{ height }} />
    <View role="tablist" style={styles.bar}>
      {tabs.map(({ label, icon, open }) => {
        const isCurrent = label === current;
        const color = isCurrent ? theme.getThemeColor() : '#888888';
        return (
          <Tap key={label} label={label} role="tab" selected={isCurrent} onPress={open} style={styles.tab}>
            <Icon name={icon} size={21} color={color} />
            <Text style={{ marginTop: 2, fontSize: 10, color }}>{label}</Text>
          </Tap>
        );
      })}
    </View>
  </>
);

const height = 47 + device.insets.bottom;

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height,
    flexDirection: 'row',
    borderTopWidth: 1,
    borderColor: '#E1E1E1',
    backgroundColor: look.card,
  },
  tab: { flex: 1, height: 47, alignItems: 'center', justifyContent: 'center' },
});
