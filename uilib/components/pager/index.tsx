import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

interface PagerProps<Item> {
  items: readonly Item[];
  /** Of one page. */
  width: number;
  /** The page shown first. */
  start?: number;
  /** Keeps the page that is shown. */
  locked?: boolean;
  renderPage: (item: Item, at: number) => ReactNode;
  /** Stands over the pages. */
  renderMark?: (page: number) => ReactNode;
}

/** Pages that are turned by dragging them sideways, with a finger or a mouse. */
export function Pager<Item>({ items, width, start = 0, locked = false, renderPage, renderMark }: PagerProps<Item>) {
  const [page, setPage] = useState(start);
  const x = useSharedValue(-start * width);
  const last = items.length - 1;

  const drag = Gesture.Pan()
    .enabled(!locked && last > 0)
    .activeOffsetX([-10, 10])
    .failOffsetY([-10, 10])
    .onUpdate(({ translationX }) => {
      x.value = -page * width + translationX;
    })
    .onEnd(({ translationX, velocityX }) => {
      const isTurned = Math.abs(translationX) > width / 3 || Math.abs(velocityX) > 500;
      const next = Math.min(last, Math.max(0, page - (isTurned ? Math.sign(translationX) : 0)));
      x.value = withTiming(-next * width, { duration: 200 });
      scheduleOnRN(setPage, next);
    });
  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: x.value }] }));

  return (
    <View style={{ width, overflow: 'hidden' }}>
      <GestureDetector gesture={drag} touchAction="pan-y">
        <Animated.View style={[{ flexDirection: 'row', width: width * items.length }, moved]}>
          {items.map((item, at) => (
            <View key={at} style={{ width }}>
              {Math.abs(at - page) <= 1 && renderPage(item, at)}
            </View>
          ))}
        </Animated.View>
      </GestureDetector>
      {renderMark?.(page)}
    </View>
  );
}
