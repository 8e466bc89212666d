interface Kept<T> {
  timespan: number;
  data: T;
}

interface Asked {
  method: string;
  address: string;
  body?: unknown;
  customer: string;
}

/** A request as a text, without the timestamp that some addresses carry ("?req="). */
export const questionOf = ({ method, address, body = '', customer }: Asked): string =>
  `${method} ${address.replace(/([?&]req=)\d+/, '$1')} ${customer} ${body}`;

/** A clock that doesn't jump when the phone's time is set. */
const now = () => performance.now();

/**
 * Requests under way and recent answers, by key. Both are shared only while a window is open: a starting screen that
 * asks several times for the same data sends one request. Only reads are shared, and only until something changes.
 */
export class RequestPool<Answer> {
  readonly cacheValidTime = 5_000;
  readonly #flying = new Map<string, Promise<Answer>>();
  readonly #kept = new Map<string, Kept<Answer>>();
  /** Until when each window is open. */
  readonly #windows = new Map<string, number>();
  /** Raised by every change. It is part of the key, so older answers are no longer found. */
  #turn = 0;

  /** Equal for requests that may share an answer. */
  keyOf(question: string, token: string): string {
    return `${this.#turn} ${token} ${question}`;
  }

  /** The equal request that is under way, if it may be shared. */
  inFlight(key: string): Promise<Answer> | undefined {
    return this.#isOpen() ? this.#flying.get(key) : undefined;
  }

  append(key: string, request: Promise<Answer>): void {
    this.#flying.set(key, request);
    void request.then(() => this.#flying.get(key) === request && this.#flying.delete(key));
  }

  dataFromCache(key: string): Answer | undefined {
    const kept = this.#isOpen() ? this.#kept.get(key) : undefined;
    return kept && now() - kept.timespan < this.cacheValidTime ? kept.data : undefined;
  }

  setDataCache(key: string, data: Answer): void {
    if (this.#isOpen()) this.#kept.set(key, { timespan: now(), data });
  }

  /** Drops all answers: something has changed, or the user wants the present state. */
  forget = (): void => {
    this.#turn += 1;
    this.#kept.clear();
  };

  beginCache(name: string): void {
    if (!this.#isOpen()) this.#kept.clear();
    this.#windows.set(name, Number.POSITIVE_INFINITY);
  }

  /** Closes a window, at once or so many milliseconds later. */
  stopCache(name: string, later = 0): void {
    if (later) this.#windows.set(name, now() + later);
    else this.#windows.delete(name);
    if (!this.#isOpen()) this.#kept.clear();
  }
  #isOpen(): boolean {
    const moment = now();
    return [...this.#windows.values()].some((end) => end > moment);
  }
}
