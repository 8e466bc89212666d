import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { Icon, type IconName } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { ListingStore } from './store';

/** The buttons beside the search field of a list: categories, layout and navigation. */
export const ListingKeys = Relax<ListingStore, { onCategories: () => void }>()(
  ['listView', 'menuList', 'isMenuBoxFlag', 'changeLayout', 'handClick'],
  ({ onCategories, relaxProps: { listView, menuList, isMenuBoxFlag, changeLayout, handClick } }) => (
    <>
      <Key icon="categories" text="分类" onPress={onCategories} />
      <Key icon={listView ? 'photo' : 'list'} text={listView ? '大图' : '小图'} onPress={changeLayout} />
      {/* Keeps the place of the button until it is known whether there is a navigation menu. */}
      {menuList ? (
        menuList.length > 0 && <Key icon="more" text="导航" onPress={() => handClick(!isMenuBoxFlag)} />
      ) : (
        <View style={styles.key} />
      )}
    </>
  ),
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
