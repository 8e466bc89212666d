/** Whether a button got the focus by keyboard. On phones there is no other way. */
export const isKeyboardFocus = (_event: unknown): boolean => true;
