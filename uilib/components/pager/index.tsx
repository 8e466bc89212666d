import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder, View, type ViewStyle } from 'react-native';
import { useIsInFront } from '~/tykit/page/useIsInFront';
import { Page } from './Page';

interface PagerProps<Item> {
  items: readonly Item[];
  /** Width of one page. */
  width: number;
  /** The index of the page shown first. */
  start?: number;
  /** The first page follows the last. */
  loops?: boolean;
  /** Milliseconds until the next page is shown automatically, unless another screen covers this one. */
  stay?: number;
  /** Other buttons lead to the hidden pages, so only the page on show is read out and reached by keyboard. */
  apart?: boolean;
  /** Prevents turning the page. */
  locked?: boolean;
  renderPage: (item: Item, at: number) => ReactNode;
  /** Drawn over the pages. */
  renderMark?: (at: number) => ReactNode;
  /** Called when another page is shown. */
  onTurn?: (at: number) => void;
}

/** Leaves vertical scrolling to the browser and horizontal moves to the pager. */
const SIDEWAYS = { touchAction: 'pan-y' } as ViewStyle;

/** Pages that the user turns by dragging them sideways, with a finger or a mouse. */
export function Pager<Item>(props: PagerProps<Item>) {
  const { items, width, start = 0, loops = false, apart = false, stay, renderPage, renderMark } = props;
  const isInFront = useIsInFront();
  const count = items.length;
  /** With `loops`, the number goes on past the last page, and below 0. */
  const [page, setPage] = useState(start);
  const [isDragged, setDragged] = useState(false);
  const [isHeld, setHeld] = useState(false);
  const frame = useRef<View>(null);
  const x = useRef(new Animated.Value(-start * width)).current;
  const at = (place: number) => ((place % count) + count) % count;

  const turnTo = (wanted: number) => {
    const next = loops ? wanted : Math.min(count - 1, Math.max(0, wanted));
    Animated.timing(x, { toValue: -next * width, duration: 200, useNativeDriver: false }).start();
    setPage(next);
    if (next !== page) props.onTurn?.(at(next));
  };
  const latest = useRef({ ...props, page, turnTo });
  latest.current = { ...props, page, turnTo };
  useEffect(() => x.setValue(-latest.current.page * width), [x, width]);

  useEffect(() => {
    if (!stay || count < 2 || !isInFront || isDragged || isHeld) return;
    const timer = setTimeout(() => latest.current.turnTo(page + 1), stay);
    return () => clearTimeout(timer);
  }, [stay, count, page, isInFront, isDragged, isHeld]);

  const drag = useMemo(() => {
    const letGo = (dx: number, vx: number) => {
      const { width, page, turnTo } = latest.current;
      const isTurned = Math.abs(dx) > width / 3 || Math.abs(vx) > 0.5;
      setDragged(false);
      turnTo(isTurned ? page - Math.sign(dx) : page);
    };
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) =>
        !latest.current.locked && latest.current.items.length > 1 && Math.abs(dx) > Math.max(10, Math.abs(dy)),
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => setDragged(true),
      onPanResponderMove: (_event, { dx }) => x.setValue(dx - latest.current.page * latest.current.width),
      onPanResponderRelease: (_event, { dx, vx }) => letGo(dx, vx),
      onPanResponderTerminate: () => letGo(0, 0),
    });
  }, [x]);

  const near = [page - 1, page, page + 1].filter((place) => (loops && count > 1) || (place >= 0 && place < count));
  return (
    <View ref={frame} style={[{ width, overflow: 'hidden' }, SIDEWAYS]} {...drag.panHandlers}>
      <Animated.View
        // When a mouse lets go of a page, browsers also send a click to the view below it.
        pointerEvents={isDragged ? 'none' : 'auto'}
        style={{
          flexDirection: 'row',
          width: width * near.length,
          marginLeft: (near[0] ?? 0) * width,
          transform: [{ translateX: x }],
        }}
      >
        {near.map((place) => (
          <Page
            key={place}
            width={width}
            isShown={place === page}
            apart={apart}
            loops={loops}
            frame={frame}
            onReach={() => {
              setHeld(true);
              if (place !== page) turnTo(place);
            }}
            onLeave={() => setHeld(false)}
          >
            {renderPage(items[at(place)] as Item, at(place))}
          </Page>
        ))}
      </Animated.View>
      {renderMark?.(at(page))}
    </View>
  );
}
