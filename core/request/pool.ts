import { md5 } from '../util/digest';

interface Kept<T> {
  timespan: number;
  data: T;
}

/**
 * Requests in flight and answers just received, by key. Both are shared only while a window is open: a screen that
 * starts up and asks several times for the same data sends one request.
 */
export class RequestPool<Answer, Outcome> {
  readonly cacheValidTime = 5_000;
  readonly #flying = new Map<string, Promise<Outcome>>();
  readonly #kept = new Map<string, Kept<Answer>>();
  readonly #windows = new Set<string>();
  #sweep: ReturnType<typeof setInterval> | undefined;

  /** The same only for requests that may share an answer. */
  hex(request: { url: string; method?: string; body?: unknown; originalmethod?: string; token: string }): string {
    return md5(JSON.stringify(request));
  }

  /** The identical request under way, when it may be shared. */
  inFlight(key: string): Promise<Outcome> | undefined {
    return this.#windows.size ? this.#flying.get(key) : undefined;
  }

  append(key: string, request: Promise<Outcome>): void {
    this.#flying.set(key, request);
    const end = () => this.#flying.get(key) === request && this.#flying.delete(key);
    request.then(end, end);
  }

  dataFromCache(key: string): Answer | undefined {
    const kept = this.#kept.get(key);
    if (kept && this.#windows.size && Date.now() - kept.timespan < this.cacheValidTime) return kept.data;
    this.#kept.delete(key);
    return undefined;
  }

  setDataCache(key: string, data: Answer): void {
    if (!this.#windows.size) return void this.#kept.delete(key);
    this.#kept.set(key, { timespan: Date.now(), data });
    this.#sweep ??= setInterval(() => this.#dropOld(), this.cacheValidTime + 1);
  }

  beginCache(name: string): void {
    this.#windows.add(name);
  }

  stopCache(name: string): void {
    this.#windows.delete(name);
    if (this.#windows.size) return;
    this.#kept.clear();
    clearInterval(this.#sweep);
    this.#sweep = undefined;
  }

  #dropOld(): void {
    for (const [key, { timespan }] of this.#kept) {
      if (Date.now() - timespan >= this.cacheValidTime) this.#kept.delete(key);
    }
  }
}
