import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import type { TextProps, TextStyle } from 'react-native';
import { Text } from './Text';

/** One observer for all texts. It runs after the browser's layout, so measuring many amounts causes no further one. */
const places = new ResizeObserver((entries) => {
  for (const { target } of entries) {
    const { scrollWidth, clientWidth, style } = target as HTMLElement;
    style.transform = scrollWidth > clientWidth ? `scale(${clientWidth / scrollWidth})` : '';
  }
});

const line = {
  display: 'block',
  minWidth: 0,
  maxWidth: '100%',
  flexShrink: 1,
  whiteSpace: 'nowrap',
  transformOrigin: 'left center',
} as unknown as TextStyle;

/** Browsers can't shrink text to its room, so the line is scaled down. */
export function FitText({ style, ...props }: TextProps) {
  const text = useRef<ComponentRef<typeof Text>>(null);
  // A new amount may need less room, or more, in the same place.
  useLayoutEffect(() => {
    const element = text.current as unknown as Element | null;
    if (!element) return;
    places.observe(element);
    return () => places.unobserve(element);
  });
  return <Text ref={text} style={[line, style]} {...props} />;
}
