import { useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, type TextProps, useWindowDimensions } from 'react-native';
import { Text } from './Text';

/** A browser doesn't fit a text into its place by itself: it is measured in full size first. */
export function FitText({ style, ...props }: TextProps & { children: string }) {
  const { width } = useWindowDimensions();
  const place = `${props.children} ${width}`;
  const [fitted, setFitted] = useState({ place, scale: 1 });
  if (fitted.place !== place) setFitted({ place, scale: 1 });
  const text = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const { clientWidth = 0, scrollWidth = 0 } = text.current ?? {};
    if (clientWidth < scrollWidth) setFitted({ place, scale: clientWidth / scrollWidth });
  }, [place]);
  const { fontSize = 14 } = StyleSheet.flatten(style) ?? {};
  // Rounded down: a hair too wide is cut as well.
  const fontScaled = Math.floor(fontSize * fitted.scale * 10) / 10;
  return <Text ref={text as never} numberOfLines={1} style={[style, { fontSize: fontScaled }]} {...props} />;
}
