export interface Listener {
  /** All that has been understood so far. */
  onText(text: string): void;
  /** The speaker has fallen silent, or the recogniser has failed. `isRefused`: the user doesn't let it listen. */
  onEnd(isRefused?: boolean): void;
}

/** Turns what the user says into text. */
export interface Speech {
  isAvailable: boolean;
  /** Listens until the speaker falls silent, or until the returned function is called. */
  listen(token: string, listener: Listener): () => void;
  /** Releases the microphone at any time. */
  cleanupNui(): void;
}
