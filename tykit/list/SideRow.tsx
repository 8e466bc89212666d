import { Children, type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { ScrollView, type StyleProp, View, type ViewStyle } from 'react-native';

interface SideRowProps {
  /** The place of the item that is chosen; it comes to the left edge. */
  chosen: number;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Things to choose from that lie side by side and scroll sideways. */
export function SideRow({ chosen, style, contentContainerStyle, children }: SideRowProps) {
  const row = useRef<ScrollView>(null);
  const places = useRef<Record<number, number>>({}).current;
  const show = useEffectEvent((animated: boolean) => row.current?.scrollTo({ x: places[chosen] ?? 0, animated }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: it follows the choice
  useEffect(() => show(true), [chosen]);
  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={style}
      contentContainerStyle={contentContainerStyle}
    >
      {Children.map(children, (child, at) => (
        <View
          onLayout={({ nativeEvent }) => {
            places[at] = nativeEvent.layout.x;
            if (at === chosen) row.current?.scrollTo({ x: places[at], animated: false });
          }}
        >
          {child}
        </View>
      ))}
    </ScrollView>
  );
}
