import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { theme } from '~/core/theme';
import { Pager } from '~/uilib/components/pager';

interface CarouselProps<Item> {
  items: readonly Item[];
  renderItem: (item: Item) => ReactNode;
  /** How long (ms) a page stays before the next one is shown. After the last page comes the first. */
  stay?: number;
}

/** Pages that change by themselves, with a dot for each. They are as wide as their parent. */
export function Carousel<Item>({ items, renderItem, stay = 3_000 }: CarouselProps<Item>) {
  const window = useWindowDimensions();
  const [width, setWidth] = useState(window.width);
  return (
    <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <Pager
        loops
        items={items}
        width={width}
        stay={stay}
        renderPage={renderItem}
        renderMark={(current) =>
          items.length > 1 && (
            <View pointerEvents="none" style={styles.dots}>
              {items.map((_item, at) => (
                <View
                  key={at}
                  style={[styles.dot, at === current && { width: 10, backgroundColor: theme.getThemeColor() }]}
                />
              ))}
            </View>
          )
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  dots: { position: 'absolute', bottom: 4, alignSelf: 'center', flexDirection: 'row', gap: 4 },
  dot: { width: 4, height: 4, borderRadius: 2, backgroundColor: 'rgba(0, 0, 0, 0.2)' },
});
