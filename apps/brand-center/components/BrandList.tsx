import { memo, useEffect, useMemo, useRef } from 'react';
import { FlatList, type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { noop, Relax } from '../../../core/state/store';
import { look } from '../../../tykit/look';
import { Text } from '../../../tykit/Text';
import { type BrandGroup, isRecommended, layoutOf, TITLE_HEIGHT } from '../groups';
import type { BrandCenterStore } from '../store';
import { BrandRow } from './BrandRow';
import { GroupTitles } from './GroupTitles';

/** A group is marked a little before it is at the top. */
const AHEAD = 5;

/** The brands in groups, and beside them the groups' titles, which lead to them. */
export const BrandList = Relax<BrandCenterStore, { groups: BrandGroup[] }>()(
  { chosenIndex: 'chosenIndex', refreshing: 'refreshing', position: noop, init: noop },
  ({ groups, relaxProps: { chosenIndex, refreshing, position, init } }) => {
    const list = useRef<FlatList<BrandGroup>>(null);
    const layout = useMemo(() => layoutOf(groups), [groups]);
    /** The title that was tapped stays marked until the list moves on: the last groups can't come to the top. */
    const jump = useRef<{ offset?: number }>(undefined);

    const scrollTo = (offset: number, animated: boolean) => list.current?.scrollToOffset({ offset, animated });
    const open = (index: number) => {
      jump.current = {};
      scrollTo(layout[index]?.offset ?? 0, false);
      position(index);
    };
    const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { y } = nativeEvent.contentOffset;
      if (jump.current) jump.current.offset ??= y;
      if (jump.current?.offset === y) return;
      jump.current = undefined;
      const reached = layout.findLastIndex(({ offset }) => offset <= y + AHEAD);
      position(Math.max(0, reached));
    };
    useEffect(() => scrollTo(0, false), [groups]);

    return (
      <View style={styles.body}>
        <FlatList
          ref={list}
          data={groups}
          keyExtractor={({ title }) => title}
          renderItem={({ item }) => <Group group={item} />}
          getItemLayout={(_groups, index) => ({ length: 0, offset: 0, ...layout[index], index })}
          initialNumToRender={28}
          windowSize={300}
          onScroll={follow}
          scrollEventThrottle={16}
          refreshing={refreshing}
          onRefresh={() => void init()}
          keyboardDismissMode="on-drag"
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
        />
        <GroupTitles groups={groups} chosen={chosenIndex} onPress={open} onTop={() => scrollTo(0, true)} />
      </View>
    );
  },
);

const Group = memo(({ group }: { group: BrandGroup }) => (
  <View>
    <Text style={[styles.title, isRecommended(group) && styles.recommended]}>{group.title}</Text>
    {group.list.map((brand) => (
      <BrandRow key={brand.brandId} {...brand} />
    ))}
  </View>
));

const styles = StyleSheet.create({
  body: { flex: 1, flexDirection: 'row', backgroundColor: look.card },
  title: { height: TITLE_HEIGHT, lineHeight: TITLE_HEIGHT, paddingLeft: look.edge, fontSize: 16, fontWeight: '600' },
  recommended: { fontSize: 14 },
});
