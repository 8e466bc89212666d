import { useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { debounce } from '~/tykit/guards';

const PAGE = 10;
/** How near its end a screen counts as read. */
const NEAR = 2;

const isAtEnd = ({ contentOffset, layoutMeasurement, contentSize }: NativeScrollEvent) =>
  contentOffset.y + layoutMeasurement.height >= contentSize.height - NEAR;

/** Recommends further goods when the user has scrolled to the end: `list` is for the goods, `scroll` for the view around them. */
export function useReadOn() {
  const [pageIndex, setPageIndex] = useState(0);
  const isShort = useRef(false);
  // A fraction asks for the last page once more.
  const readOn = useRef(
    debounce(() => setPageIndex((index) => index + (isShort.current ? Math.random() / 100 : PAGE)), 1_000),
  );
  // A browser tells of no other moment than this.
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (isAtEnd(nativeEvent)) readOn.current();
  };
  return {
    list: {
      pageIndex,
      setPageIndex,
      getCurrentPageDataIsComplete: (isComplete: boolean) => {
        isShort.current = isComplete;
      },
    },
    scroll: { onScroll, scrollEventThrottle: 100 },
  };
}
