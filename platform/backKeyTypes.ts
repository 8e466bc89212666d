/** Returns the action for the back key, or nothing to pass the key on to the next listener. */
export type TakesBack = () => (() => void) | undefined;
