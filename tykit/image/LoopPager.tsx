/*
 * Moves a strip of pages with the finger on the UI thread, while React state decides which pages
 * are mounted.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

interface LoopPagerProps<Item> {
  /**
   * Needs at least one item: for an empty list `renderPage` would get undefined.
   */
  items: readonly Item[];
  width: number;
  height: number;
  renderPage: (item: Item) => ReactNode;
}

/** Pages that are turned by dragging them sideways; after the last comes the first. */
export function LoopPager<Item>({ items, width, height, renderPage }: LoopPagerProps<Item>) {
  // Counts on without wrapping, below 0 and past the end, so the strip never jumps back. Only the
  // lookup wraps: with 3 items, page 4 shows index 1 and page -1 the last.
  const [page, setPage] = useState(0);
  const x = useSharedValue(0);
  const drag = Gesture.Pan()
    .enabled(items.length > 1)
    .onUpdate(({ translationX }) => {
      x.value = translationX - page * width;
    })
    .onEnd(({ translationX, velocityX }) => {
      // A drag over a third of the width turns the page, and so does a short, quick one.
      const isTurned = Math.abs(translationX) > width / 3 || Math.abs(velocityX) > 500;
      // Dragging left gives a negative translation, so page 2 becomes 3.
      const next = isTurned ? page - Math.sign(translationX) : page;
      x.value = withTiming(-next * width, { duration: 200 });
      scheduleOnRN(setPage, next);
    });
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: x.value }] }));
  // The neighbours are mounted in advance, so that a drag uncovers a drawn page.
  const inView = items.length > 1 ? [page - 1, page, page + 1] : [page];
  return (
    <GestureHandlerRootView style={{ width, height, overflow: 'hidden' }}>
      <GestureDetector gesture={drag}>
        <Animated.View style={[{ width, height }, moved]}>
          {inView.map((at) => (
            <View key={at} style={{ position: 'absolute', left: at * width, width, height }}>
              {renderPage(items.at(at % items.length) as Item)}
            </View>
          ))}
        </Animated.View>
      </GestureDetector>
    </GestureHandlerRootView>
  );
}
