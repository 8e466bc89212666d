import { type ComponentRef, useLayoutEffect, useRef } from 'react';
import type { TextProps, TextStyle } from 'react-native';
import { Text } from './Text';

/** Called once the browser has laid everything out, so that many amounts together cost no layout of their own. */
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

/** A browser's side: it knows no text that shrinks, so the line is drawn smaller. */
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
