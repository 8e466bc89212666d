import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { theme } from '../core/theme';

interface CarouselProps<Item> {
  items: readonly Item[];
  /** Of one page. */
  width: number;
  keyOf: (item: Item) => string;
  renderItem: (item: Item) => ReactNode;
  /** Milliseconds that a page stays; several pages then turn by themselves, from the last back to the first. */
  stay?: number;
  dotsStyle?: ViewStyle;
}

/** Pages that are turned sideways, with a dot for each. */
export function Carousel<Item>({ items, width, keyOf, renderItem, stay = 3_000, dotsStyle }: CarouselProps<Item>) {
  const scroller = useRef<ScrollView>(null);
  const [page, setPage] = useState(0);
  const count = items.length;
  useEffect(() => {
    if (count < 2) return;
    const timer = setTimeout(() => {
      const next = (page + 1) % count;
      scroller.current?.scrollTo({ x: next * width });
      setPage(next);
    }, stay);
    return () => clearTimeout(timer);
  }, [count, page, stay, width]);

  return (
    <View>
      <ScrollView
        ref={scroller}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => {
          const { x } = nativeEvent.contentOffset;
          if (Math.abs(x - Math.round(x / width) * width) < 1) setPage(Math.round(x / width));
        }}
      >
        {items.map((item) => (
          <View key={keyOf(item)} style={{ width }}>
            {renderItem(item)}
          </View>
        ))}
      </ScrollView>
      {count > 1 && (
        <View pointerEvents="none" style={[styles.dots, dotsStyle]}>
          {items.map((item, at) => (
            <View
              key={keyOf(item)}
              style={[styles.dot, at === page && { width: 10, backgroundColor: theme.getThemeColor() }]}
            />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  dots: { position: 'absolute', bottom: 4, alignSelf: 'center', flexDirection: 'row', gap: 4 },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: 'rgba(0, 0, 0, 0.2)' },
});
