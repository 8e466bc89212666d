import { Children, type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';

interface SideRowProps {
  /** The index of the chosen item. The row scrolls it to the left edge. */
  chosen: number;
  /** Scrolls the chosen item to the middle instead. */
  isCentred?: boolean;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Choices side by side that scroll sideways. */
export function SideRow({ chosen, isCentred, style, contentContainerStyle, children }: SideRowProps) {
  const row = useRef<ScrollView>(null);
  const places = useRef<Record<number, { x: number; width: number }>>({}).current;
  const room = useRef(0);
  const show = useEffectEvent((animated: boolean) => {
    // Before the row is measured, its middle is unknown.
    const { x = 0, width = 0 } = (room.current && places[chosen]) || {};
    row.current?.scrollTo({ x: isCentred ? Math.max(0, x - (room.current - width) / 2) : x, animated });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs when the choice changes
  useEffect(() => show(true), [chosen]);
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      onLayout={({ nativeEvent }) => {
        room.current = nativeEvent.layout.width;
        show(false);
      }}
      style={style}
      contentContainerStyle={contentContainerStyle}
    >
      {Children.map(children, (child, at) => (
        <View
          onLayout={({ nativeEvent }) => {
            places[at] = nativeEvent.layout;
            if (at === chosen) show(false);
          }}
        >
          {child}
        </View>
      ))}
    </ScrollView>
  );
}
