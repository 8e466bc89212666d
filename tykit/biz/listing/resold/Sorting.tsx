import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { FUNNEL } from '~/tykit/biz/goods/SortBar';
import { SortMenu } from '~/tykit/biz/goods/SortMenu';
import { type SortName, sortNames } from '~/tykit/biz/goods/sort';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { CateSelectPanel } from '../CateSelectPanel';
import type { Shade } from '../state';
import type { ResoldListingStore } from './store';

const orders: Record<'friends' | 'shop', SortName[]> = {
  friends: ['dateTime', 'salesNum', 'commission', 'price'],
  shop: ['default', 'dateTime'],
};
const turning: Record<'friends' | 'shop', SortName[]> = { friends: ['commission', 'price'], shop: ['dateTime'] };

/** Tabs for the category, the order and the filters. A tap opens the tab's panel, a second one closes it. */
export const ResoldSortBar = Relax<ResoldListingStore>()(
  ['tabName', 'selectedCate', 'sortType', 'resoldTo', 'toggleShade'],
  ({ relaxProps: { tabName, selectedCate, sortType, resoldTo, toggleShade } }) => {
    const isChosen = sortType.type !== 'default';
    const unsorted = resoldTo === 'shop' ? '默认' : '排序';
    const tab = (name: Shade, text: string, isOn = tabName === name) => (
      <Tap
        label={text}
        selected={tabName === name}
        onPress={() => toggleShade(name)}
        style={[styles.tab, name === 'goodsFilter' && { gap: FUNNEL }]}
      >
        <Text numberOfLines={1} style={[{ flexShrink: 1 }, isOn && { color: theme.getThemeColor() }]}>
          {text}
        </Text>
        <Icon
          name={name === 'goodsFilter' ? 'filter' : tabName === name ? 'up' : 'down'}
          size={14}
          color={tabName === name ? theme.getThemeColor() : look.soft}
        />
      </Tap>
    );
    return (
      <View style={styles.bar}>
        {tab('goodsCate', selectedCate.cateName || '分类')}
        {tab(
          'goodsSort',
          isChosen ? sortNames[sortType.type] : unsorted,
          tabName === 'goodsSort' || (isChosen && resoldTo === 'friends'),
        )}
        {tab('goodsFilter', '筛选')}
      </View>
    );
  },
);

/** The panels that open below the bar. */
export const ResoldMenus = Relax<ResoldListingStore>()(
  ['tabName', 'selectedCate', 'sortType', 'resoldTo', 'setSort', 'setCateId', 'closeShade'],
  ({ relaxProps: { tabName, selectedCate, sortType, resoldTo = 'friends', setSort, setCateId, closeShade } }) => {
    if (tabName === 'goodsCate')
      return <CateSelectPanel cateId={selectedCate.cateId} onChoose={setCateId} onClose={closeShade} />;
    if (tabName !== 'goodsSort') return null;
    // Goods to share are sorted by date unless the user chooses another order.
    const type = sortType.type === 'default' && resoldTo === 'friends' ? 'dateTime' : sortType.type;
    return (
      <SortMenu
        type={type}
        sort={sortType.sort}
        orders={orders[resoldTo]}
        turning={turning[resoldTo]}
        usual="默认"
        setSort={setSort}
        onClose={closeShade}
      />
    );
  },
);

const styles = StyleSheet.create({
  bar: { height: 40, flexDirection: 'row', backgroundColor: look.card },
  tab: {
    flex: 1,
    height: 40,
    paddingHorizontal: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
  },
});
