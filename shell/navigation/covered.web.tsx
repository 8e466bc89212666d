import { useIsFocused } from '@react-navigation/native';
import type { ReactElement } from 'react';

/** A screen that another one covers can't be reached by keyboard. */
function Reachable({ children }: { children: ReactElement }) {
  return (
    <div data-screen inert={!useIsFocused()} style={{ display: 'contents' }}>
      {children}
    </div>
  );
}

/** A browser forgets how far a hidden list was scrolled: covered screens stay drawn. */
export const covered = {
  screenOptions: { detachPreviousScreen: false },
  screenLayout: ({ children }: { children: ReactElement }) => <Reachable>{children}</Reachable>,
};
