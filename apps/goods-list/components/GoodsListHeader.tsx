import { DeviceEventEmitter, StyleSheet, View } from 'react-native';
import { msg } from '../../../core/msg';
import { noop, Relax } from '../../../core/state/store';
import { device } from '../../../platform/device';
import { AccessibilityLabel } from '../../../tykit/constants';
import { withCamera } from '../../../tykit/device/withCamera';
import { Icon, type IconName } from '../../../tykit/Icon';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import type { GoodsListStore } from '../store';

/** What is searched for, and how it is shown. A screen that is no tab always has a way back. */
export const GoodsListHeader = Relax<GoodsListStore, { hasBottom: boolean }>()(
  {
    queryString: 'queryString',
    selectedCate: 'selectedCate',
    showGoBack: 'showGoBack',
    listView: 'listView',
    menuList: 'menuList',
    isMenuBoxFlag: 'isMenuBoxFlag',
    changeLayout: noop,
    handClick: noop,
  },
  ({ hasBottom, relaxProps: { queryString, selectedCate, changeLayout, handClick, ...props } }) => {
    const category = selectedCate.cateId ? selectedCate.cateName : undefined;
    const search = () => {
      msg.emit('router: goToNext', { routeName: 'Search', ...(queryString && { queryString }) });
      // The search that led here may still be open.
      DeviceEventEmitter.emit('EventType', {});
    };
    const photograph = () => withCamera(() => msg.emit('router: goToNext', { routeName: 'CameraSearch' }));
    const openCategories = () => msg.emit('router: goToNext', { routeName: 'AllList' });
    return (
      <View style={styles.bar}>
        {(props.showGoBack || !hasBottom) && (
          <Tap label="返回" onPress={() => msg.emit('router: back')} style={styles.back}>
            <Icon name="back" size={24} />
          </Tap>
        )}
        <View style={styles.field}>
          <Tap
            label={queryString || category || '搜索商品'}
            id={AccessibilityLabel.GOODS_LIST.SEARCH}
            role="search"
            onPress={search}
            style={styles.words}
          >
            <Icon name="search" size={16} color={look.soft} />
            <Text numberOfLines={1} style={[{ flex: 1 }, !queryString && !category && { color: look.soft }]}>
              {queryString || category || '搜索商品'}
            </Text>
          </Tap>
          <Tap label="拍照搜索" onPress={photograph} style={styles.camera}>
            <Icon name="camera" size={18} color={look.soft} />
          </Tap>
        </View>
        <Key icon="categories" text="分类" onPress={openCategories} />
        <Key icon={props.listView ? 'photo' : 'list'} text={props.listView ? '大图' : '小图'} onPress={changeLayout} />
        {/* Its place is kept until it is known whether there is a navigation. */}
        {props.menuList ? (
          props.menuList.length > 0 && <Key icon="more" text="导航" onPress={() => handClick(!props.isMenuBoxFlag)} />
        ) : (
          <View style={styles.key} />
        )}
      </View>
    );
  },
);

const Key = ({ icon, text, onPress }: { icon: IconName; text: string; onPress: () => void }) => (
  <Tap label={text} onPress={onPress} style={styles.key}>
    <Icon name={icon} size={16} />
    <Text style={styles.caption}>{text}</Text>
  </Tap>
);

const styles = StyleSheet.create({
  bar: {
    height: device.statusBar + 48,
    paddingTop: device.statusBar,
    paddingLeft: look.edge,
    paddingRight: 4,
    flexDirection: 'row',
    alignItems: 'center',
  },
  back: { width: 36, height: 40, marginLeft: -8, justifyContent: 'center' },
  field: {
    flex: 1,
    height: 36,
    borderRadius: 18,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: look.muted,
  },
  words: { flex: 1, height: 36, paddingLeft: 12, flexDirection: 'row', alignItems: 'center', gap: 6 },
  camera: { width: 40, height: 36, alignItems: 'center', justifyContent: 'center' },
  key: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', gap: 2 },
  caption: { fontSize: 10, color: look.soft },
});
