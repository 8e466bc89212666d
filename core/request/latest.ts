interface Newest<Answer> {
  /** How many of these questions are under way. */
  open: number;
  /** The number of the question that was answered last, and what came. */
  asked: number;
  answer?: Answer;
}

/**
 * Equal questions may be answered in another order than they were asked in. Who asked first and hears last gets the newer
 * answer: no screen falls back to what was.
 */
export class LatestAnswers<Answer> {
  readonly #newest = new Map<string, Newest<Answer>>();
  #asked = 0;

  constructor(readonly counts: (answer: Answer) => boolean) {}

  /** Notes a question. What comes goes through the function that this gives. */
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
