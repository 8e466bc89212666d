import { DeviceEventEmitter, StyleSheet, View } from 'react-native';
import { msg } from '../../../core/msg';
import { noop, Relax } from '../../../core/state/store';
import { PhotoSearchKey } from '../../../tykit/biz/search/PhotoSearchKey';
import { AccessibilityLabel } from '../../../tykit/constants';
import { SearchEntry } from '../../../tykit/form/SearchField';
import { Icon, type IconName } from '../../../tykit/Icon';
import { look } from '../../../tykit/look';
import { SearchBar } from '../../../tykit/page/SearchBar';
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
    const openCategories = () => msg.emit('router: goToNext', { routeName: 'AllList' });
    return (
      <SearchBar hasBack={props.showGoBack || !hasBottom} style={{ paddingRight: 4 }}>
        <SearchEntry
          text={queryString || category}
          placeholder="搜索商品"
          id={AccessibilityLabel.GOODS_LIST.SEARCH}
          onPress={search}
        >
          <PhotoSearchKey />
        </SearchEntry>
        <Key icon="categories" text="分类" onPress={openCategories} />
        <Key icon={props.listView ? 'photo' : 'list'} text={props.listView ? '大图' : '小图'} onPress={changeLayout} />
        {/* Its place is kept until it is known whether there is a navigation. */}
        {props.menuList ? (
          props.menuList.length > 0 && <Key icon="more" text="导航" onPress={() => handClick(!props.isMenuBoxFlag)} />
        ) : (
          <View style={styles.key} />
        )}
      </SearchBar>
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
  key: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', gap: 2 },
  caption: { fontSize: 10, color: look.soft },
});
