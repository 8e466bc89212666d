import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import type { GoodsBrandVO } from '~/api/records/discovery';
import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';
import { GroupedList } from '~/tykit/list/GroupedList';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type BrandGroups, type BrandTab, brandIdsOf, chosenAmong, nameOf, tick } from './brands';
import { has } from './filters';
import { SidePanel } from './SidePanel';

interface BrandIndexProps {
  groups: BrandGroups;
  /** The brands that are ticked at first. */
  brandIds: readonly Id[];
  hasBottom?: boolean;
  onConfirm: (brandIds: Id[]) => void;
  /** Returns to the filters without changing them. */
  onCancel: () => void;
  /** Closes the filters altogether. */
  onClose: () => void;
}

const TABS: [BrandTab, string][] = [
  ['recommendList', '推荐品牌'],
  ['list', '字母排序'],
];
const ROW_HEIGHT = 35;

/** A panel with every brand of the found goods, grouped by initial, from which the buyer chooses. */
export function BrandIndex({ groups, brandIds, hasBottom, onConfirm, onCancel, onClose }: BrandIndexProps) {
  const [choice, setChoice] = useState(() => chosenAmong(groups, brandIds));
  const [tab, setTab] = useState<BrandTab>('list');
  return (
    <SidePanel
      hasBottom={hasBottom}
      onClose={onClose}
      quiet="取消"
      onQuiet={onCancel}
      onConfirm={() => onConfirm(brandIdsOf(choice))}
    >
      <View role="tablist" style={styles.tabs}>
        {TABS.map(([name, title]) => (
          <TabKey key={name} title={title} isOn={name === tab} onPress={() => setTab(name)} />
        ))}
      </View>
      {groups[tab].length ? (
        <GroupedList
          key={tab}
          groups={groups[tab]}
          isPlain={tab === 'recommendList'}
          rowHeight={ROW_HEIGHT}
          renderRow={(brand) => (
            <BrandRow
              key={brand.brandId}
              brand={brand}
              isOn={has(choice[tab], brand.brandId)}
              onPress={() => setChoice(tick(choice, tab, brand.brandId))}
            />
          )}
        />
      ) : (
        <TYEmpty desc="暂无推荐品牌" style={{ flex: 1 }} />
      )}
    </SidePanel>
  );
}

function TabKey({ title, isOn, onPress }: { title: string; isOn: boolean; onPress: () => void }) {
  const color = theme.getThemeColor();
  return (
    <Tap label={title} role="tab" selected={isOn} onPress={onPress} style={styles.tab}>
      <Text style={isOn && { color, fontWeight: '600' }}>{title}</Text>
      <View style={[styles.mark, isOn && { backgroundColor: color }]} />
    </Tap>
  );
}

function BrandRow({ brand, isOn, onPress }: { brand: GoodsBrandVO; isOn: boolean; onPress: () => void }) {
  const color = theme.getThemeColor();
  const name = nameOf(brand);
  return (
    <Tap label={name} role="checkbox" checked={isOn} onPress={onPress} style={styles.row}>
      {isOn && <Icon name="check" size={12} color={color} />}
      <Text numberOfLines={1} style={[{ flexShrink: 1 }, isOn && { color }]}>
        {name}
      </Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: look.hairline },
  tab: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', bottom: 4, width: 20, height: 2, borderRadius: 1 },
  row: {
    height: ROW_HEIGHT,
    paddingLeft: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
  },
});
