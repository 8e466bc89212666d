import { memo, type ReactElement, useEffectEvent, useLayoutEffect, useMemo, useRef, useState } from 'react';
import {
  FlatList,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { theme } from '~/core/theme';
import { keepSame } from '~/core/util/equal';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';

/** Rows under a title, which mostly is their initial. */
export interface RowGroup<Row> {
  title: string;
  list: readonly Row[];
}

interface GroupedListProps<Row> {
  /** When the groups change, the list starts at its top again. */
  groups: readonly RowGroup<Row>[];
  renderRow: (row: Row) => ReactElement;
  /** The height of every row. Jumping to a group relies on it and on `titleHeight`. */
  rowHeight: number;
  titleHeight?: number;
  /** The title of a group that comes before the initials. */
  lead?: string;
  /** Shown above the groups, and scrolls with them. */
  header?: { height: number; element: ReactElement };
  /** The group at which the list starts. */
  startAt?: number;
  /** Shows only the rows, without titles to jump to. */
  isPlain?: boolean;
  refreshing?: boolean;
  onRefresh?: () => void;
}

/** A group is marked when it is this close to the top. */
const AHEAD = 5;

/** The offset and height of each group. */
export function layoutOf(groups: readonly RowGroup<unknown>[], rowHeight: number, titleHeight: number, start = 0) {
  let offset = start;
  return groups.map(({ list }) => {
    const length = list.length * rowHeight + titleHeight;
    offset += length;
    return { offset: offset - length, length };
  });
}

/** Rows in groups, with an index of the titles beside them that jumps to the groups. */
export function GroupedList<Row>({ renderRow, rowHeight, lead, startAt = 0, ...props }: GroupedListProps<Row>) {
  // The owner may pass equal groups as a new array on each render.
  const latest = useRef(props.groups);
  latest.current = keepSame(latest.current, props.groups);
  const groups = latest.current;
  const list = useRef<FlatList<RowGroup<Row>>>(null);
  const [marked, mark] = useState(startAt);
  const titleHeight = props.isPlain ? 0 : (props.titleHeight ?? 49);
  const start = props.header?.height ?? 0;
  const layout = useMemo(
    () => layoutOf(groups, rowHeight, titleHeight, start),
    [groups, rowHeight, titleHeight, start],
  );
  /** Set after a tap on a title, which stays marked until the user scrolls: the last groups can't reach the top. */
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
    scrollTo(startAt ? (layout[startAt]?.offset ?? 0) : 0, false);
    mark(startAt);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: new groups start at their top
  useLayoutEffect(() => begin(), [groups]);

  return (
    <View style={styles.body}>
      <FlatList
        ref={list}
        data={groups}
        extraData={renderRow}
        keyExtractor={({ title }) => title}
        ListHeaderComponent={props.header?.element}
        renderItem={({ item }) => (
          <Group group={item} renderRow={renderRow as never} titleHeight={titleHeight} isLead={item.title === lead} />
        )}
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
      {!props.isPlain && (
        <Titles groups={groups} lead={lead} marked={marked} onPress={open} onTop={() => scrollTo(0, true)} />
      )}
    </View>
  );
}

interface GroupProps {
  group: RowGroup<unknown>;
  renderRow: (row: unknown) => ReactElement;
  titleHeight: number;
  isLead: boolean;
}

const Group = memo(({ group, renderRow, titleHeight, isLead }: GroupProps) => (
  <View>
    {titleHeight > 0 && (
      <Text style={[styles.title, { height: titleHeight, lineHeight: titleHeight }, isLead && { fontSize: 14 }]}>
        {group.title}
      </Text>
    )}
    {group.list.map(renderRow)}
  </View>
));

interface TitlesProps {
  groups: readonly RowGroup<unknown>[];
  lead?: string;
  /** The index of the group at the top of the list. */
  marked: number;
  onPress: (index: number) => void;
  onTop: () => void;
}

function Titles({ groups, lead, marked, onPress, onTop }: TitlesProps) {
  const color = theme.getThemeColor();
  return (
    <View style={styles.titles}>
      {lead && groups[0]?.title === lead && (
        <Tap label={lead.slice(0, 2)} selected={marked === 0} onPress={onTop} style={styles.top}>
          <Text style={[{ fontSize: 12 }, marked === 0 && { color }]}>{lead.slice(0, 2)}</Text>
        </Tap>
      )}
      <ScrollView style={{ flexGrow: 0 }} keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
        {groups.map((group, index) => {
          if (group.title === lead) return null;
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
  title: { paddingLeft: look.edge, fontSize: 16, fontWeight: '600' },
  titles: { width: 40, paddingVertical: 4, justifyContent: 'center' },
  top: { height: 36, alignItems: 'center', justifyContent: 'center' },
  key: { height: 20, alignItems: 'center', justifyContent: 'center' },
  disc: { minWidth: 18, height: 18, borderRadius: 9, alignItems: 'center', justifyContent: 'center' },
});
