import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder, View, type ViewStyle } from 'react-native';
import { useIsInFront } from '~/tykit/page/useIsInFront';
import { Page } from './Page';

interface PagerProps<Item> {
  items: readonly Item[];
  /** Of one page. */
  width: number;
  /** The page shown first. */
  start?: number;
  /** After the last page comes the first. */
  loops?: boolean;
  /** Milliseconds after which a page turns by itself, unless another screen lies over it. */
  stay?: number;
  /** Other keys lead to the pages beside the one that is shown: only that is read out, and reached by keyboard. */
  apart?: boolean;
  /** Keeps the page that is shown. */
  locked?: boolean;
  renderPage: (item: Item, at: number) => ReactNode;
  /** Stands over the pages. */
  renderMark?: (at: number) => ReactNode;
  /** Another page is shown. */
  onTurn?: (at: number) => void;
}

/** A browser scrolls the page up and down by itself; sideways it leaves the finger to us. */
const SIDEWAYS = { touchAction: 'pan-y' } as ViewStyle;

/** Pages that are turned by dragging them sideways, with a finger or a mouse. */
export function Pager<Item>(props: PagerProps<Item>) {
  const { items, width, start = 0, loops = false, apart = false, stay, renderPage, renderMark } = props;
  const isInFront = useIsInFront();
  const count = items.length;
  /** Where it loops, pages are counted on past the last one, and below 0. */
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
        // To a browser, letting go of a page is a click on what lies under the mouse.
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
