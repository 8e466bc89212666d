/** Waits so many milliseconds, for instance to let the user read a message before the next step. */
export const pause = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => setTimeout(resolve, milliseconds));
