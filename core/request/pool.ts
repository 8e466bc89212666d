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
  readonly #windows = new Set<string>();
  /** How often what was known has become worthless. */
  #turn = 0;

  /** The same only for questions that may share an answer. */
  keyOf(request: { url: string; method?: string; body?: unknown; token: string }): string {
    return `${this.#turn} ${request.method} ${request.url} ${request.token} ${request.body ?? ''}`;
  }

  /** The identical question under way, when it may be shared. */
  inFlight(key: string): Promise<Answer> | undefined {
    return this.#windows.size ? this.#flying.get(key) : undefined;
  }

  append(key: string, request: Promise<Answer>): void {
    this.#flying.set(key, request);
    void request.then(() => this.#flying.get(key) === request && this.#flying.delete(key));
  }

  dataFromCache(key: string): Answer | undefined {
    const kept = this.#kept.get(key);
    return kept && Date.now() - kept.timespan < this.cacheValidTime ? kept.data : undefined;
  }

  setDataCache(key: string, data: Answer): void {
    if (this.#windows.size) this.#kept.set(key, { timespan: Date.now(), data });
  }

  /** Something has changed, or the user wants to see how things stand now. */
  forget = (): void => {
    this.#turn += 1;
    this.#kept.clear();
  };

  beginCache(name: string): void {
    this.#windows.add(name);
  }

  stopCache(name: string): void {
    this.#windows.delete(name);
    if (!this.#windows.size) this.#kept.clear();
  }
}
