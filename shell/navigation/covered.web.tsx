import { useIsFocused } from '@react-navigation/native';
import { type ReactElement, useEffect, useRef } from 'react';
import { useIsTab } from '~/tykit/page/useIsTab';

/**
 * A screen that another one covers can't be reached by keyboard, and the browser neither lays it out nor paints it until it
 * is in front again. Unlike a hidden one it keeps its size, and how far its lists were scrolled. The one that comes takes
 * the focus, or nobody who can't see it would hear of it.
 */
function Reachable({ children }: { children: ReactElement }) {
  const isCovered = !useIsFocused();
  // The card below the tabs is the page's main part already.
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
        // Not to a field: a phone's keyboard would come up and cover the screen.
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

/** Covered screens stay where they are: a browser forgets how far a list was scrolled that is taken down. */
export const covered = {
  screenOptions: { detachPreviousScreen: false },
  screenLayout: ({ children }: { children: ReactElement }) => <Reachable>{children}</Reachable>,
};
