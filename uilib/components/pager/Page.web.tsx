import { isKeyboardFocus } from '~/platform/keyboardFocus';
import type { PageProps } from './pageProps';

/** A page that is not shown is out of the keyboard's reach, unless the keyboard is the only way to turn to it. */
export const Page = ({ width, isShown, apart, loops, frame, onReach, onLeave, children }: PageProps) => (
  <div
    // Pages that go round and round would never let the keyboard out.
    inert={(apart || loops) && !isShown}
    style={{ display: 'flex', flexDirection: 'column', width, minWidth: 0 }}
    onFocus={(event) => {
      if (!isKeyboardFocus(event)) return;
      onReach();
      // The browser has scrolled to it by itself; the page is turned to instead.
      requestAnimationFrame(() => Object.assign(frame.current ?? {}, { scrollLeft: 0 }));
    }}
    onBlur={onLeave}
  >
    {children}
  </div>
);
