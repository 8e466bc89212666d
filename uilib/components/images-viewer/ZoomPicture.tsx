import { useMemo, useRef } from 'react';
import { Animated, type GestureResponderEvent, PanResponder, type ViewStyle } from 'react-native';
import { FallbackImage } from '~/tykit/image/FallbackImage';

interface ZoomPictureProps {
  uri?: string;
  width: number;
  height: number;
  onZoom?: (isZoomed: boolean) => void;
  onTap: () => void;
}

const LARGEST = 4;
/** A second tap within this time (ms) makes a double tap. */
const DOUBLE_TAP = 250;
/** A finger that moved less than this has tapped. */
const STILL = 10;

/** Keeps browsers from handling touches on the picture. */
const ALL_TOUCHES = { touchAction: 'none' } as ViewStyle;

const spread = ({ nativeEvent: { touches } }: GestureResponderEvent): number | undefined => {
  const [one, other] = touches;
  return one && other && Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY);
};
const between = (least: number, value: number, most: number) => Math.min(most, Math.max(least, value));

/** A picture that can be enlarged with two fingers or a double tap, and then moved. */
export function ZoomPicture(props: ZoomPictureProps) {
  const { uri, width, height } = props;
  const latest = useRef(props);
  latest.current = props;
  const drawn = useRef({ scale: new Animated.Value(1), x: new Animated.Value(0), y: new Animated.Value(0) }).current;

  const touch = useMemo(() => {
    let now = { scale: 1, x: 0, y: 0 };
    /** The position at the start of the touch, and the distance between the two fingers. */
    let from: typeof now & { spread?: number } = now;
    let waiting: ReturnType<typeof setTimeout> | undefined;

    const place = ({ scale, x, y }: typeof now) => {
      const room = { x: ((scale - 1) * latest.current.width) / 2, y: ((scale - 1) * latest.current.height) / 2 };
      now = { scale, x: between(-room.x, x, room.x), y: between(-room.y, y, room.y) };
      for (const key of ['scale', 'x', 'y'] as const) drawn[key].setValue(now[key]);
    };
    const zoomTo = (scale: number) => {
      place({ ...now, scale });
      latest.current.onZoom?.(scale > 1);
    };
    const tap = () => {
      if (waiting) {
        clearTimeout(waiting);
        waiting = undefined;
        return zoomTo(now.scale > 1 ? 1 : 2);
      }
      waiting = setTimeout(() => {
        waiting = undefined;
        latest.current.onTap();
      }, DOUBLE_TAP);
    };

    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      // An enlarged picture keeps the touch and is moved. Otherwise the pager may take the touch to turn the page.
      onPanResponderTerminationRequest: () => now.scale === 1,
      onPanResponderGrant: () => {
        from = { ...now };
      },
      onPanResponderMove: (event, { dx, dy }) => {
        const apart = spread(event);
        if (apart) {
          from.spread ??= apart;
          place({ ...now, scale: between(1, (from.scale * apart) / from.spread, LARGEST) });
        } else if (now.scale > 1 && !from.spread) place({ ...now, x: from.x + dx, y: from.y + dy });
      },
      onPanResponderRelease: (_event, { dx, dy }) => {
        if (from.spread) zoomTo(now.scale);
        else if (Math.hypot(dx, dy) < STILL) tap();
      },
    });
  }, [drawn]);

  const { scale, x, y } = drawn;
  return (
    <Animated.View
      testID="viewer-picture"
      style={[{ width, height, transform: [{ translateX: x }, { translateY: y }, { scale }] }, ALL_TOUCHES]}
      {...touch.panHandlers}
    >
      <FallbackImage source={uri} isAwaited={false} draggable={false} resizeMode="contain" style={{ flex: 1 }} />
    </Animated.View>
  );
}
