import { isKeyboardFocus } from '~/platform/keyboardFocus';
import type { PageProps } from './pageProps';

/** A hidden page can't be reached by keyboard, unless the keyboard is the only way to turn to it. */
export const Page = ({ width, isShown, apart, loops, frame, onReach, onLeave, children }: PageProps) => (
  <div
    // Pages that loop would trap the keyboard focus.
    inert={(apart || loops) && !isShown}
    style={{ display: 'flex', flexDirection: 'column', width, minWidth: 0 }}
    onFocus={(event) => {
      if (!isKeyboardFocus(event)) return;
      onReach();
      // The browser has scrolled to the focused page. Undo that, because the pager itself turns to it.
      requestAnimationFrame(() => Object.assign(frame.current ?? {}, { scrollLeft: 0 }));
    }}
    onBlur={onLeave}
  >
    {children}
  </div>
);
