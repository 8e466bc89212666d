import { useEffect, useMemo, useRef } from 'react';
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
    /** The list moves to where a title was tapped, which for the last groups is less than their beginning. */
    const isJumping = useRef(false);

    const scrollTo = (offset: number, animated: boolean) => list.current?.scrollToOffset({ offset, animated });
    const jump = (index: number) => {
      isJumping.current = true;
      scrollTo(layout[index]?.offset ?? 0, false);
      position(index);
    };
    const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const top = nativeEvent.contentOffset.y + AHEAD;
      if (!isJumping.current)
        position(
          Math.max(
            0,
            layout.findLastIndex(({ offset }) => offset <= top),
          ),
        );
      isJumping.current = false;
    };
    useEffect(() => scrollTo(0, false), [groups]);

    return (
      <View style={styles.body}>
        <FlatList
          ref={list}
          data={groups}
          keyExtractor={({ title }) => title}
          renderItem={({ item }) => <Group {...item} />}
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
        <GroupTitles groups={groups} chosen={chosenIndex} onPress={jump} onTop={() => scrollTo(0, true)} />
      </View>
    );
  },
);

function Group({ title, list }: BrandGroup) {
  return (
    <View>
      <Text style={[styles.title, isRecommended({ title, list }) && styles.recommended]}>{title}</Text>
      {list.map((brand) => (
        <BrandRow key={brand.brandId} {...brand} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1, flexDirection: 'row', backgroundColor: look.card },
  title: { height: TITLE_HEIGHT, lineHeight: TITLE_HEIGHT, paddingLeft: look.edge, fontSize: 16, fontWeight: '600' },
  recommended: { fontSize: 14 },
});
