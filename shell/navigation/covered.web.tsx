import { useIsFocused } from '@react-navigation/native';
import { type ReactElement, useEffect, useRef } from 'react';
import { useIsTab } from '~/tykit/page/useIsTab';

/**
 * A screen covered by another one can't be reached by keyboard, and the browser neither lays it out nor paints it until
 * it is in front again. Unlike a hidden screen it keeps its size and its scroll positions. The screen that comes to the
 * front takes the focus, so that a screen reader announces it.
 */
function Reachable({ children }: { children: ReactElement }) {
  const isCovered = !useIsFocused();
  // A tab lies inside the card of the tabs, which is the page's `main` already.
  const Ground = useIsTab() ? 'div' : 'main';
  const screen = useRef<HTMLDivElement>(null);
  const last = useRef<HTMLElement>(null);
  useEffect(() => {
    const holdsFocus = () => screen.current?.contains(document.activeElement);
    if (isCovered || holdsFocus()) return;
    last.current?.focus({ preventScroll: true });
    if (!holdsFocus()) screen.current?.focus({ preventScroll: true });
  }, [isCovered]);
  return (
    <Ground
      ref={screen}
      data-screen
      tabIndex={-1}
      onFocus={({ target }) => {
        // Don't return the focus to a field: a phone's keyboard would open and cover the screen.
        last.current = target.matches('input, textarea') ? null : target;
      }}
      inert={isCovered}
      style={{
        display: 'flex',
        flexDirection: 'column',
        flex: 1,
        minHeight: 0,
        outline: 'none',
        contentVisibility: isCovered ? 'hidden' : 'visible',
      }}
    >
      {children}
    </Ground>
  );
}

/** Covered screens stay attached: a browser forgets the scroll positions of detached lists. */
export const covered = {
  screenOptions: { detachPreviousScreen: false },
  screenLayout: ({ children }: { children: ReactElement }) => <Reachable>{children}</Reachable>,
};
