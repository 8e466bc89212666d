import { type ReactNode, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder, View, type ViewStyle } from 'react-native';

interface PagerProps<Item> {
  items: readonly Item[];
  /** Of one page. */
  width: number;
  /** The page shown first. */
  start?: number;
  /** After the last page comes the first. */
  loops?: boolean;
  /** Keeps the page that is shown. */
  locked?: boolean;
  renderPage: (item: Item, at: number) => ReactNode;
  /** Stands over the pages. */
  renderMark?: (page: number) => ReactNode;
}

/** A browser scrolls the page up and down by itself; sideways it leaves the finger to us. */
const SIDEWAYS = { touchAction: 'pan-y' } as ViewStyle;

/** Pages that are turned by dragging them sideways, with a finger or a mouse. */
export function Pager<Item>(props: PagerProps<Item>) {
  const { items, width, start = 0, loops = false, renderPage, renderMark } = props;
  const [page, setPage] = useState(start);
  const x = useRef(new Animated.Value(-start * width)).current;
  const latest = useRef({ ...props, page });
  latest.current = { ...props, page };

  const drag = useMemo(() => {
    const turn = (dx: number, vx: number) => {
      const { items, width, loops, page } = latest.current;
      const isTurned = Math.abs(dx) > width / 3 || Math.abs(vx) > 0.5;
      const wanted = isTurned ? page - Math.sign(dx) : page;
      const next = loops ? wanted : Math.min(items.length - 1, Math.max(0, wanted));
      Animated.timing(x, { toValue: -next * width, duration: 200, useNativeDriver: false }).start();
      setPage(next);
    };
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) =>
        !latest.current.locked && latest.current.items.length > 1 && Math.abs(dx) > Math.max(10, Math.abs(dy)),
      onPanResponderTerminationRequest: () => false,
      onPanResponderMove: (_event, { dx }) => x.setValue(dx - latest.current.page * latest.current.width),
      onPanResponderRelease: (_event, { dx, vx }) => turn(dx, vx),
      onPanResponderTerminate: () => turn(0, 0),
    });
  }, [x]);

  const near = [page - 1, page, page + 1].filter((at) => (loops && items.length > 1) || (at >= 0 && at < items.length));
  return (
    <View style={[{ width, overflow: 'hidden' }, SIDEWAYS]} {...drag.panHandlers}>
      <Animated.View
        style={{
          flexDirection: 'row',
          width: width * near.length,
          marginLeft: (near[0] ?? 0) * width,
          transform: [{ translateX: x }],
        }}
      >
        {near.map((at) => (
          <View key={at} style={{ width }}>
            {renderPage(items.at(at % items.length) as Item, at)}
          </View>
        ))}
      </Animated.View>
      {renderMark?.(page)}
    </View>
  );
}
