/** Whether a key got the focus by keyboard. A browser gives it on a click too, and again when a dialog closes. */
export const isKeyboardFocus = ({ target }: { target: unknown }): boolean =>
  target instanceof Element && target.matches(':focus-visible');
