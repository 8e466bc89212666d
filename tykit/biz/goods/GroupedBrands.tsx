import { memo, type ReactElement, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import {
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import type { GoodsBrandVO } from '../../../api/records/discovery';
import { theme } from '../../../core/theme';
import { look } from '../../look';
import { Tap } from '../../Tap';
import { Text } from '../../Text';
import { type BrandGroup, layoutOf, RECOMMENDED_BRANDS } from './brands';

interface GroupedBrandsProps<B extends GoodsBrandVO> {
  /** A new list of them begins at its top. */
  groups: readonly BrandGroup<B>[];
  renderBrand: (brand: B) => ReactElement;
  /** Of every brand. The jumps rely on it. */
  rowHeight: number;
  /** Just the brands, and no titles to jump to. */
  isPlain?: boolean;
  refreshing?: boolean;
  onRefresh?: () => void;
}

const TITLE_HEIGHT = 49;
/** A group is marked a little before it is at the top. */
const AHEAD = 5;

const isRecommended = (group?: BrandGroup): boolean => group?.title === RECOMMENDED_BRANDS;

/** Brands in groups, and beside them the groups' titles, which lead to them. */
export function GroupedBrands<B extends GoodsBrandVO>({
  groups,
  renderBrand,
  rowHeight,
  ...props
}: GroupedBrandsProps<B>) {
  const list = useRef<FlatList<BrandGroup<B>>>(null);
  const [marked, mark] = useState(0);
  const titleHeight = props.isPlain ? 0 : TITLE_HEIGHT;
  const layout = useMemo(() => layoutOf(groups, rowHeight, titleHeight), [groups, rowHeight, titleHeight]);
  /** The title that was tapped stays marked until the list moves on: the last groups can't come to the top. */
  const jump = useRef<{ offset?: number }>(undefined);

  const scrollTo = (offset: number, animated: boolean) => list.current?.scrollToOffset({ offset, animated });
  const open = (index: number) => {
    jump.current = {};
    scrollTo(layout[index]?.offset ?? 0, false);
    mark(index);
  };
  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { y } = nativeEvent.contentOffset;
    if (jump.current) jump.current.offset ??= y;
    if (jump.current?.offset === y) return;
    jump.current = undefined;
    mark(
      Math.max(
        0,
        layout.findLastIndex(({ offset }) => offset <= y + AHEAD),
      ),
    );
  };
  const begin = useEffectEvent(() => {
    scrollTo(0, false);
    mark(0);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: other groups begin with their first
  useLayoutEffect(() => begin(), [groups]);

  return (
    <View style={styles.body}>
      <FlatList
        ref={list}
        data={groups}
        extraData={renderBrand}
        keyExtractor={({ title }) => title}
        renderItem={({ item }) => <Group group={item} renderBrand={renderBrand as never} isPlain={props.isPlain} />}
        getItemLayout={(_groups, index) => ({ length: 0, offset: 0, ...layout[index], index })}
        initialNumToRender={28}
        windowSize={300}
        onScroll={follow}
        scrollEventThrottle={16}
        refreshing={props.refreshing}
        onRefresh={props.onRefresh}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      />
      {!props.isPlain && <Titles groups={groups} marked={marked} onPress={open} onTop={() => scrollTo(0, true)} />}
    </View>
  );
}

interface GroupProps {
  group: BrandGroup;
  renderBrand: (brand: GoodsBrandVO) => ReactElement;
  isPlain?: boolean;
}

const Group = memo(({ group, renderBrand, isPlain }: GroupProps) => (
  <View>
    {!isPlain && <Text style={[styles.title, isRecommended(group) && { fontSize: 14 }]}>{group.title}</Text>}
    {group.list.map(renderBrand)}
  </View>
));

interface TitlesProps {
  groups: readonly BrandGroup[];
  /** The position of the group that the list stands at. */
  marked: number;
  onPress: (index: number) => void;
  onTop: () => void;
}

function Titles({ groups, marked, onPress, onTop }: TitlesProps) {
  const color = theme.getThemeColor();
  return (
    <View style={styles.titles}>
      {isRecommended(groups[0]) && (
        <Tap label="推荐" selected={marked === 0} onPress={onTop} style={styles.top}>
          <Text style={[{ fontSize: 12 }, marked === 0 && { color }]}>推荐</Text>
        </Tap>
      )}
      <ScrollView style={{ flexGrow: 0 }} keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
        {groups.map((group, index) => {
          if (isRecommended(group)) return null;
          const isMarked = index === marked;
          return (
            <Tap
              key={group.title}
              label={`跳到${group.title}`}
              selected={isMarked}
              onPress={() => onPress(index)}
              style={styles.key}
            >
              <View style={[styles.disc, isMarked && { backgroundColor: color }]}>
                <Text style={[{ fontSize: 12 }, isMarked && { color: theme.getThemeTextColor() }]}>{group.title}</Text>
              </View>
            </Tap>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, flexDirection: 'row', backgroundColor: look.card },
  title: { height: TITLE_HEIGHT, lineHeight: TITLE_HEIGHT, paddingLeft: look.edge, fontSize: 16, fontWeight: '600' },
  titles: { width: 40, paddingVertical: 4, justifyContent: 'center' },
  top: { height: 36, alignItems: 'center', justifyContent: 'center' },
  key: { height: 20, alignItems: 'center', justifyContent: 'center' },
  disc: { minWidth: 18, height: 18, borderRadius: 9, alignItems: 'center', justifyContent: 'center' },
});
