import { useMemo } from 'react';

type Listener = (event: object) => void;

/** A player for tests. It plays nothing; tests set its state and send its events. */
export class FakePlayer {
  status = 'readyToPlay';
  playing = false;
  muted = false;
  currentTime = 0;
  duration = 60;
  readonly #listeners = new Map<string, Set<Listener>>();

  constructor(readonly source: unknown) {}

  play(): void {
    this.playing = true;
  }
  pause(): void {
    this.playing = false;
  }
  addListener(name: string, listener: Listener) {
    const listeners = this.#listeners.get(name) ?? new Set();
    this.#listeners.set(name, listeners.add(listener));
    return { remove: () => listeners.delete(listener) };
  }
  emit(name: string, event: object = {}): void {
    for (const listener of this.#listeners.get(name) ?? []) listener(event);
  }
}

/** Replaces the video package in tests. `last` is the most recent player. */
export const fakeVideo = {
  last: undefined as FakePlayer | undefined,
  VideoView: () => null,
  useVideoPlayer: (source: unknown, setUp: (player: FakePlayer) => void) =>
    // biome-ignore lint/correctness/useExhaustiveDependencies: a player is set up only once, as in the real package
    useMemo(() => {
      const player = new FakePlayer(source);
      setUp(player);
      fakeVideo.last = player;
      return player;
    }, [source]),
};
