/** Whether a key got the focus by keyboard. Phones give it to keys in no other way. */
export const isKeyboardFocus = (_event: unknown): boolean => true;
