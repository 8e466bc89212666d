import { type RefObject, useRef } from 'react';
import { type LayoutChangeEvent, Platform, ScrollView, type ScrollViewProps, type View } from 'react-native';
import { look } from '../look';
import { fieldInUse } from '../Text';

/**
 * Scrolls the fields of a form. A touch beside them closes the keyboard, one on a button presses it. On an iPhone this
 * keeps the focused field in view when the keyboard opens; Android and browsers do so by themselves.
 */
export function FormScroll({ onScroll, ...props }: ScrollViewProps) {
  const view = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const scrolled = useRef(0);
  const keepInView = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (Platform.OS !== 'ios' || !content.current) return;
    fieldInUse()?.measureLayout(content.current, (_left, top, _width, height) => {
      const hidden = top + height + look.gap - (scrolled.current + layout.height);
      if (hidden > 0) view.current?.scrollTo({ y: scrolled.current + hidden });
    });
  };
  return (
    <ScrollView
      ref={view}
      innerViewRef={content as RefObject<View>}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onLayout={keepInView}
      onScroll={(event) => {
        scrolled.current = event.nativeEvent.contentOffset.y;
        onScroll?.(event);
      }}
      {...props}
    />
  );
}
