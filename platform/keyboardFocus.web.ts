/** Whether a button got the focus by keyboard. A browser also focuses it on a click, and again when a dialog closes. */
export const isKeyboardFocus = ({ target }: { target: unknown }): boolean =>
  target instanceof Element && target.matches(':focus-visible');
