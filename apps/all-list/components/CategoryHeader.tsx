import { StatusBar, StyleSheet, View } from 'react-native';
import { hooks } from '../../../core/hooks';
import { msg } from '../../../core/msg';
import { device } from '../../../platform/device';
import { AccessibilityLabel } from '../../../tykit/constants';
import { Icon } from '../../../tykit/Icon';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';

const search = () => msg.emit('router: goToNext', { routeName: 'Search', ...hooks.o2oGoNextParam() });

export function CategoryHeader({ hasBack }: { hasBack: boolean }) {
  return (
    <View style={styles.bar}>
      <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
      {hasBack && (
        <Tap label="返回" onPress={() => msg.emit('router: back')} style={styles.back}>
          <Icon name="back" size={24} />
        </Tap>
      )}
      <Tap
        label="搜索商品"
        id={AccessibilityLabel.CATE.SEARCH}
        role="search"
        reach={4}
        onPress={search}
        style={styles.field}
      >
        <Icon name="search" size={16} color={look.soft} />
        <Text style={{ color: look.soft }}>搜索商品</Text>
      </Tap>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: device.statusBar + 4,
    paddingBottom: 4,
    paddingHorizontal: look.edge,
    backgroundColor: look.card,
  },
  back: { width: 36, height: 40, marginLeft: -8, justifyContent: 'center' },
  field: {
    flex: 1,
    height: 32,
    marginVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    backgroundColor: look.muted,
  },
});
