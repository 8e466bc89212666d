import { type ReactNode, useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder, ScrollView, View, type ViewStyle } from 'react-native';
import { platformConst } from '../platformConst';

interface SortableGridProps<Item> {
  items: readonly Item[];
  keyOf: (item: Item) => string;
  /** The item's name for screen readers. */
  nameOf: (item: Item) => string;
  /** The size of every slot. */
  slot: { width: number; height: number };
  columns?: number;
  /** Space around all slots. */
  padding?: { top: number; side?: number; bottom?: number };
  renderItem: (item: Item) => ReactNode;
  /** Called when an item was dropped at another index, counted from 0. */
  onMove: (key: string, to: number) => void;
}

/** Indexes of the slots, counted from 0. */
interface Drag {
  from: number;
  to: number;
}

/** Moves an item to another index; the items between move up. */
export function moved<Item>(items: readonly Item[], from: number, to: number): Item[] {
  const rest = items.filter((_, at) => at !== from);
  return [...rest.slice(0, to), ...items.slice(from, from + 1), ...rest.slice(to)];
}

/** Items that the user sorts by dragging, after a long press. Only items near the screen are rendered. */
export function SortableGrid<Item>({ items, keyOf, slot, columns = 1, padding, ...props }: SortableGridProps<Item>) {
  const { top = 0, side = 0, bottom = 0 } = padding ?? {};
  const { width, height } = slot;
  const [offset, setOffset] = useState(0);
  const [drag, setDrag] = useState<Drag>();

  const placeOf = (at: number) => ({ x: (at % columns) * width, y: Math.floor(at / columns) * height });
  const dragTo = (from: number, dx: number, dy: number): number => {
    const column = (from % columns) + Math.round(dx / width);
    const line = Math.floor(from / columns) + Math.round(dy / height);
    const place = Math.max(0, line) * columns + Math.min(columns - 1, Math.max(0, column));
    return Math.min(items.length - 1, place);
  };
  /** The index at which an item is shown while another one is dragged over the others. */
  const standing = (at: number) => {
    if (!drag || at === drag.from) return at;
    if (at > drag.from && at <= drag.to) return at - 1;
    return at < drag.from && at >= drag.to ? at + 1 : at;
  };
  const isNear = (y: number) => y > offset - platformConst.screenHeight && y < offset + 2 * platformConst.screenHeight;

  return (
    <ScrollView
      style={{ flex: 1 }}
      scrollEnabled={!drag}
      scrollEventThrottle={64}
      onScroll={({ nativeEvent }) => {
        const { y } = nativeEvent.contentOffset;
        if (Math.abs(y - offset) > platformConst.screenHeight / 2) setOffset(y);
      }}
      contentContainerStyle={{ paddingTop: top, paddingHorizontal: side, paddingBottom: bottom }}
    >
      <View style={{ height: Math.ceil(items.length / columns) * height }}>
        {items.map((item, at) => {
          const key = keyOf(item);
          const { x, y } = placeOf(standing(at));
          if (drag?.from !== at && !isNear(y)) return null;
          return (
            <Slot
              key={key}
              {...{ x, y, slot }}
              name={props.nameOf(item)}
              onHold={() => setDrag({ from: at, to: at })}
              onDrag={(dx, dy) => {
                const to = dragTo(at, dx, dy);
                if (to !== drag?.to) setDrag({ from: at, to });
              }}
              onDrop={(dx, dy) => {
                const to = dragTo(at, dx, dy);
                setDrag(undefined);
                if (to !== at) props.onMove(key, to);
              }}
              onStep={(step) => at + step >= 0 && at + step < items.length && props.onMove(key, at + step)}
            >
              {props.renderItem(item)}
            </Slot>
          );
        })}
      </View>
    </ScrollView>
  );
}

/** Accessibility actions for users who can't drag. */
const MOVES = [
  { name: 'decrement', label: '前移' },
  { name: 'increment', label: '后移' },
];
/** Keeps browsers from selecting text or opening a menu during a long press. */
const HOLDS = { userSelect: 'none', WebkitTouchCallout: 'none' } as ViewStyle;

const LONG = 300;
/** A finger that has moved further than this before the long press ends is scrolling. */
const STILL = 8;

interface SlotProps extends Pick<SortableGridProps<unknown>, 'slot'> {
  x: number;
  y: number;
  name: string;
  /** `onHold`: the item was picked up; `onDrag`: its distance from its slot; `onDrop`: the distance when dropped. */
  onHold: () => void;
  onDrag: (dx: number, dy: number) => void;
  onDrop: (dx: number, dy: number) => void;
  onStep: (step: 1 | -1) => void;
  children: ReactNode;
}

/** Animates an item to its slot. While it is dragged it follows the finger, above the others. */
function Slot({ x, y, slot, name, children, ...on }: SlotProps) {
  const place = useRef(new Animated.ValueXY({ x, y })).current;
  const [isHeld, setHeld] = useState(false);
  const latest = useRef({ x, y, ...on });
  latest.current = { x, y, ...on };

  useLayoutEffect(() => {
    if (isHeld) return;
    Animated.timing(place, { toValue: { x, y }, duration: 150, useNativeDriver: false }).start();
  }, [place, x, y, isHeld]);

  const { panHandlers, cancel } = useMemo(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    let held: { x: number; y: number } | undefined;
    const end = (dx: number, dy: number) => {
      clearTimeout(timer);
      if (!held) return;
      held = undefined;
      setHeld(false);
      latest.current.onDrop(dx, dy);
    };
    const responder = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      // The list may take the touch until the item is picked up: otherwise Android's would never scroll from an item.
      onPanResponderTerminationRequest: () => !held,
      onShouldBlockNativeResponder: () => false,
      onPanResponderGrant: () => {
        timer = setTimeout(() => {
          held = { x: latest.current.x, y: latest.current.y };
          setHeld(true);
          latest.current.onHold();
        }, LONG);
      },
      onPanResponderMove: (_event, { dx, dy }) => {
        if (!held) {
          if (Math.hypot(dx, dy) > STILL) clearTimeout(timer);
          return;
        }
        place.setValue({ x: held.x + dx, y: held.y + dy });
        latest.current.onDrag(dx, dy);
      },
      onPanResponderRelease: (_event, { dx, dy }) => end(dx, dy),
      onPanResponderTerminate: () => end(0, 0),
    });
    return { panHandlers: responder.panHandlers, cancel: () => clearTimeout(timer) };
  }, [place]);
  useEffect(() => cancel, [cancel]);

  return (
    <Animated.View
      {...panHandlers}
      accessibilityLabel={name}
      accessibilityActions={MOVES}
      onAccessibilityAction={({ nativeEvent }) => on.onStep(nativeEvent.actionName === 'decrement' ? -1 : 1)}
      style={[
        { position: 'absolute', ...slot, zIndex: isHeld ? 1 : 0 },
        HOLDS,
        { transform: [{ translateX: place.x }, { translateY: place.y }, { scale: isHeld ? 1.05 : 1 }] },
      ]}
    >
      {children}
    </Animated.View>
  );
}
