import { Image } from 'expo-image';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

interface ZoomPictureProps {
  uri?: string;
  width: number;
  height: number;
  isZoomed: boolean;
  onZoom: (isZoomed: boolean) => void;
  onTap: () => void;
}

const LARGEST = 4;

/** A picture that is enlarged with two fingers or a double tap, and then moved about. */
export function ZoomPicture({ uri, width, height, isZoomed, onZoom, onTap }: ZoomPictureProps) {
  const scale = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  /** Where the picture was when the fingers came down. */
  const from = useSharedValue({ scale: 1, x: 0, y: 0 });

  const remember = () => {
    'worklet';
    from.value = { scale: scale.value, x: x.value, y: y.value };
  };
  const within = (place: number, room: number) => {
    'worklet';
    const most = ((scale.value - 1) * room) / 2;
    return Math.min(most, Math.max(-most, place));
  };
  const zoomTo = (next: number) => {
    'worklet';
    scale.value = withTiming(next);
    if (next === 1) {
      x.value = withTiming(0);
      y.value = withTiming(0);
    }
    scheduleOnRN(onZoom, next > 1);
  };

  const pinch = Gesture.Pinch()
    .onStart(remember)
    .onUpdate((event) => {
      scale.value = Math.min(LARGEST, from.value.scale * event.scale);
    })
    .onEnd(() => zoomTo(Math.max(1, scale.value)));
  const move = Gesture.Pan()
    .enabled(isZoomed)
    .onStart(remember)
    .onUpdate(({ translationX, translationY }) => {
      x.value = within(from.value.x + translationX, width);
      y.value = within(from.value.y + translationY, height);
    });
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .maxDelay(250)
    .maxDistance(10)
    .onEnd(() => zoomTo(scale.value > 1 ? 1 : 2));
  const tap = Gesture.Tap()
    .withTestId('viewer-tap')
    .maxDistance(10)
    .onEnd(() => scheduleOnRN(onTap));

  const placed = useAnimatedStyle(() => ({
    transform: [{ translateX: x.value }, { translateY: y.value }, { scale: scale.value }],
  }));
  return (
    <GestureDetector gesture={Gesture.Simultaneous(pinch, move, Gesture.Exclusive(doubleTap, tap))}>
      <Animated.View style={[{ width, height }, placed]}>
        <Image source={uri} draggable={false} contentFit="contain" style={{ flex: 1 }} />
      </Animated.View>
    </GestureDetector>
  );
}
