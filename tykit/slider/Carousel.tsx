import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '../../core/theme';
import { Pager } from '../../uilib/components/pager';

interface CarouselProps<Item> {
  items: readonly Item[];
  /** Of one page. */
  width: number;
  renderItem: (item: Item) => ReactNode;
  /** Milliseconds that a page stays; several pages then turn by themselves, from the last back to the first. */
  stay?: number;
}

/** Pages that turn by themselves, with a dot for each. */
export const Carousel = <Item,>({ items, width, renderItem, stay = 3_000 }: CarouselProps<Item>) => (
  <Pager
    loops
    items={items}
    width={width}
    stay={stay}
    renderPage={renderItem}
    renderMark={(shown) =>
      items.length > 1 && (
        <View pointerEvents="none" style={styles.dots}>
          {items.map((_item, at) => (
            <View
              key={at}
              style={[styles.dot, at === shown && { width: 10, backgroundColor: theme.getThemeColor() }]}
            />
          ))}
        </View>
      )
    }
  />
);

const styles = StyleSheet.create({
  dots: { position: 'absolute', bottom: 4, alignSelf: 'center', flexDirection: 'row', gap: 4 },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: 'rgba(0, 0, 0, 0.2)' },
});
