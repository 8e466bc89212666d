import { useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { debounce } from '~/tykit/guards';

const PAGE = 10;
/** A screen counts as scrolled to its end at this distance. */
const NEAR = 2;

const isAtEnd = ({ contentOffset, layoutMeasurement, contentSize }: NativeScrollEvent) =>
  contentOffset.y + layoutMeasurement.height >= contentSize.height - NEAR;

/** Loads more recommendations at the screen's end. `list` holds props for the goods, `scroll` for the scroll view. */
export function useReadOn() {
  const [pageIndex, setPageIndex] = useState(0);
  const isShort = useRef(false);
  // After a short page, a changed fraction requests the same page again.
  const readOn = useRef(
    debounce(() => setPageIndex((index) => index + (isShort.current ? Math.random() / 100 : PAGE)), 1_000),
  );
  // Browsers fire no event for the end of scrolling, only `onScroll`.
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
