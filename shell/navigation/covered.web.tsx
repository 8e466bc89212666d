import { useIsFocused } from '@react-navigation/native';
import type { ReactElement } from 'react';

/**
 * A screen that another one covers can't be reached by keyboard, and the browser neither lays it out nor paints it until it
 * is in front again. Unlike a hidden one it keeps its size, and how far its lists were scrolled.
 */
function Reachable({ children }: { children: ReactElement }) {
  const isCovered = !useIsFocused();
  return (
    <div
      data-screen
      inert={isCovered}
      style={{
        display: 'flex',
        flexDirection: 'column',
        flex: 1,
        minHeight: 0,
        contentVisibility: isCovered ? 'hidden' : 'visible',
      }}
    >
      {children}
    </div>
  );
}

/** Covered screens stay where they are: a browser forgets how far a list was scrolled that is taken down. */
export const covered = {
  screenOptions: { detachPreviousScreen: false },
  screenLayout: ({ children }: { children: ReactElement }) => <Reachable>{children}</Reachable>,
};
