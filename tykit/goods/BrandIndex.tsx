import { useMemo, useRef, useState } from 'react';
import { FlatList, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import type { Id } from '../../api/records/common';
import { theme } from '../../core/theme';
import { Icon } from '../Icon';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { TYEmpty } from '../TYEmpty';
import {
  type BrandGroup,
  type BrandGroups,
  type BrandTab,
  brandIdsOf,
  chosenAmong,
  layoutOf,
  nameOf,
  ROW_HEIGHT,
  TITLE_HEIGHT,
  tick,
} from './brands';
import { has } from './filters';
import type { Brand } from './records';
import { SidePanel } from './SidePanel';

interface BrandIndexProps {
  groups: BrandGroups;
  /** Ticked at first. */
  brandIds: readonly Id[];
  hasBottom?: boolean;
  onConfirm: (brandIds: Id[]) => void;
  /** Back to the filters, with nothing changed. */
  onCancel: () => void;
  /** Away from the filters altogether. */
  onClose: () => void;
}

const TABS: [BrandTab, string][] = [
  ['recommendList', '推荐品牌'],
  ['list', '字母排序'],
];
/** A letter lights up a little before its group is at the top. */
const AHEAD = 5;

/** Every brand of the goods that were found, to be chosen by its initial. */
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
      <View style={styles.tabs}>
        {TABS.map(([name, title]) => (
          <TabKey key={name} title={title} isOn={name === tab} onPress={() => setTab(name)} />
        ))}
      </View>
      {groups[tab].length ? (
        <Groups
          key={tab}
          groups={groups[tab]}
          hasLetters={tab === 'list'}
          checked={choice[tab]}
          onPress={(brandId) => setChoice(tick(choice, tab, brandId))}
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

interface GroupsProps {
  groups: readonly BrandGroup[];
  /** With titles, and the bar of letters that leads to them. */
  hasLetters: boolean;
  checked: readonly Id[];
  onPress: (brandId: Id) => void;
}

function Groups({ groups, hasLetters, checked, onPress }: GroupsProps) {
  const list = useRef<FlatList<BrandGroup>>(null);
  const [letter, setLetter] = useState(0);
  const layout = useMemo(() => layoutOf(groups, hasLetters), [groups, hasLetters]);
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    setLetter(layout.findLastIndex(({ offset }) => offset <= nativeEvent.contentOffset.y + AHEAD));
  const jump = (index: number) => {
    setLetter(index);
    list.current?.scrollToIndex({ index, animated: false });
  };
  return (
    <View style={{ flex: 1 }}>
      <FlatList
        ref={list}
        data={groups}
        extraData={checked}
        initialNumToRender={27}
        keyExtractor={({ title }) => title}
        getItemLayout={(_, index) => ({ length: 0, offset: 0, ...layout[index], index })}
        onScroll={follow}
        scrollEventThrottle={16}
        renderItem={({ item: { title, list: brands } }) => (
          <View>
            {hasLetters && <Text style={styles.title}>{title}</Text>}
            {brands.map((brand) => (
              <BrandRow
                key={brand.brandId}
                brand={brand}
                isOn={has(checked, brand.brandId)}
                onPress={() => onPress(brand.brandId)}
              />
            ))}
          </View>
        )}
      />
      {hasLetters && (
        <View style={styles.letters}>
          {groups.map(({ title }, index) => (
            <Tap key={title} label={`跳到${title}`} onPress={() => jump(index)} style={styles.letterKey}>
              <View style={[styles.letter, index === letter && { backgroundColor: theme.getThemeColor() }]}>
                <Text style={[styles.letterText, index === letter && { color: theme.getThemeTextColor() }]}>
                  {title}
                </Text>
              </View>
            </Tap>
          ))}
        </View>
      )}
    </View>
  );
}

function BrandRow({ brand, isOn, onPress }: { brand: Brand; isOn: boolean; onPress: () => void }) {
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
  title: { height: TITLE_HEIGHT, lineHeight: TITLE_HEIGHT, paddingLeft: look.edge, fontWeight: '600' },
  row: {
    height: ROW_HEIGHT,
    paddingLeft: look.edge,
    paddingRight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
  },
  letters: { position: 'absolute', top: 0, right: 0, bottom: 0, justifyContent: 'center' },
  letterKey: { flexShrink: 1, height: 20, width: 40, alignItems: 'center', justifyContent: 'center' },
  letter: { width: 16, height: 16, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  letterText: { fontSize: 10 },
});
