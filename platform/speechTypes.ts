export interface Listener {
  /** All that has been understood so far. */
  onText(text: string): void;
  /** The speaker has fallen silent, or the recogniser has failed; or the user doesn't let it listen. */
  onEnd(isRefused?: boolean): void;
}

/** Turns what the user says into text. */
export interface Speech {
  isAvailable: boolean;
  /** Listens until the speaker falls silent, or until the function that it gives is called. */
  listen(token: string, listener: Listener): () => void;
  /** Lets go of the microphone, whatever is going on. */
  cleanupNui(): void;
}
