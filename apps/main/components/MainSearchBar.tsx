import { StyleSheet, View } from 'react-native';
import { msg } from '../../../core/msg';
import { Relax } from '../../../core/state/store';
import { theme } from '../../../core/theme';
import { device } from '../../../platform/device';
import { TYkit } from '../../../tykit/biz/TYkit';
import { AccessibilityLabel } from '../../../tykit/constants';
import { withCamera } from '../../../tykit/device/withCamera';
import { Icon } from '../../../tykit/Icon';
import { CountBadge } from '../../../tykit/labels/CountBadge';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import type { MainStore } from '../store';

/** Where one searches, by word or by picture, and where messages wait. */
export const MainSearchBar = Relax<MainStore>()(
  { noticeNum: 'noticeNum', preferentialNum: 'preferentialNum', preKeywords: 'preKeywords' },
  ({ relaxProps: { noticeNum, preferentialNum, preKeywords } }) => {
    const color = theme.getThemeTextColor();
    return (
      <View style={[styles.bar, { backgroundColor: theme.getThemeColor() }]}>
        <View style={styles.field}>
          <Tap
            label={preKeywords || '搜索商品'}
            id={AccessibilityLabel.MAIN.SEARCH}
            role="search"
            reach={5}
            onPress={() => msg.emit('router: goToNext', { routeName: 'Search' })}
            style={styles.search}
          >
            <Icon name="search" size={16} color={look.soft} />
            <Text numberOfLines={1} style={{ flex: 1, color: look.soft }}>
              {preKeywords || '搜索商品'}
            </Text>
          </Tap>
          <Tap
            label="拍照搜索"
            reach={5}
            onPress={() => withCamera(() => msg.emit('router: goToNext', { routeName: 'CameraSearch' }))}
            style={styles.camera}
          >
            <Icon name="camera" size={18} color={look.soft} />
          </Tap>
        </View>
        <Tap label="消息" onPress={() => TYkit.dealNotLogin('PushCenter')} style={styles.messages}>
          <Icon name="mail" size={24} color={color} />
          <CountBadge count={noticeNum + preferentialNum} style={{ top: 2, right: -6 }} />
        </Tap>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  bar: {
    paddingTop: device.isAndroid ? device.statusBar : device.hasNotch ? device.insets.top : 12,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    height: 42 + (device.isAndroid ? device.statusBar : device.hasNotch ? device.insets.top : 12),
  },
  field: {
    flex: 1,
    height: 32,
    borderRadius: 16,
    flexDirection: 'row',
    backgroundColor: 'rgba(255, 255, 255, 0.92)',
  },
  search: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6, paddingLeft: 12 },
  camera: { width: 44, alignItems: 'center', justifyContent: 'center' },
  messages: { width: 40, height: 40, marginLeft: 4, alignItems: 'flex-end', justifyContent: 'center' },
});
