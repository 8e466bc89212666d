/** Whether a newer run has begun, or the latest one has been ended. */
export type IsLate = () => boolean;

/** Detects late answers: `const isLate = runs.begin()` before a question, `if (isLate()) return` after each `await`. */
export class Runs {
  #latest = {};

  /** Begins a run. Every earlier one is late from now on. */
  begin(): IsLate {
    this.#latest = {};
    return this.join();
  }
  /** For work that belongs to the latest run: both become late together. */
  join(): IsLate {
    const run = this.#latest;
    return () => run !== this.#latest;
  }
  /** Ends the latest run without a new one. */
  end(): void {
    this.#latest = {};
  }
}
