interface Kept<T> {
  timespan: number;
  data: T;
}

/**
 * Questions in flight and answers just received, by key. Both are shared only while a window is open: a screen that starts
 * up and asks several times for the same data sends one request. Only reading is shared, and only until something changes.
 */
export class RequestPool<Answer> {
  readonly cacheValidTime = 5_000;
  readonly #flying = new Map<string, Promise<Answer>>();
  readonly #kept = new Map<string, Kept<Answer>>();
  /** Until when each window is open. */
  readonly #windows = new Map<string, number>();
  /** How often what was known has become worthless. */
  #turn = 0;

  /** The same only for questions that may share an answer. When they are asked ("?req=") makes no difference. */
  keyOf({ url, method, body, token }: { url: string; method?: string; body?: unknown; token: string }): string {
    return `${this.#turn} ${method} ${url.replace(/([?&]req=)\d+/, '$1')} ${token} ${body ?? ''}`;
  }

  /** The identical question under way, when it may be shared. */
  inFlight(key: string): Promise<Answer> | undefined {
    return this.#isOpen() ? this.#flying.get(key) : undefined;
  }

  append(key: string, request: Promise<Answer>): void {
    this.#flying.set(key, request);
    void request.then(() => this.#flying.get(key) === request && this.#flying.delete(key));
  }

  dataFromCache(key: string): Answer | undefined {
    const kept = this.#isOpen() ? this.#kept.get(key) : undefined;
    return kept && Date.now() - kept.timespan < this.cacheValidTime ? kept.data : undefined;
  }

  setDataCache(key: string, data: Answer): void {
    if (this.#isOpen()) this.#kept.set(key, { timespan: Date.now(), data });
  }

  /** Something has changed, or the user wants to see how things stand now. */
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
    this.#windows.set(name, Date.now() + later);
    if (!this.#isOpen()) this.#kept.clear();
  }
  #isOpen(): boolean {
    const now = Date.now();
    return [...this.#windows.values()].some((end) => end > now);
  }
}
