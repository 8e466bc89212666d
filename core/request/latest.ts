interface Newest<Answer> {
  /** How many of these equal requests are under way. */
  open: number;
  /** The number of the newest request that has been answered, and its answer. */
  asked: number;
  answer?: Answer;
}

/**
 * Equal requests may be answered in another order than they were sent in. A caller whose older request is answered late
 * gets the newer answer, so that no screen falls back to older data.
 */
export class LatestAnswers<Answer> {
  readonly #newest = new Map<string, Newest<Answer>>();
  #asked = 0;

  constructor(readonly counts: (answer: Answer) => boolean) {}

  /** Registers a request. Its answer must go through the function that this returns. */
  ask(question: string): (answer: Answer) => Answer {
    const mine = ++this.#asked;
    const newest = this.#newest.get(question) ?? { open: 0, asked: 0 };
    this.#newest.set(question, newest);
    newest.open += 1;
    return (answer) => {
      newest.open -= 1;
      if (!newest.open) this.#newest.delete(question);
      if (newest.answer && newest.asked > mine) return newest.answer;
      if (this.counts(answer)) Object.assign(newest, { asked: mine, answer });
      return answer;
    };
  }
}
