import { type ApiResponse, isAnswered, succeeded } from './answer';

interface Attempt<Answer> {
  send: () => Promise<Answer>;
  /**
   * Asks what has become of an earlier attempt whose answer never came: a success when it was carried out after all, absent
   * when it was not.
   */
  findOut?: () => Promise<Answer | undefined>;
}

/**
 * Something that must happen once, however often a button is pressed: an order, a payment, an application. One attempt is
 * let through at a time, and none after a success. When no answer came, nobody knows the outcome; the next attempt finds out
 * first.
 */
export class Submission<Answer extends ApiResponse> {
  #state: 'open' | 'sending' | 'unknown' | 'done' = 'open';

  /** Gives the answer; nothing for a press that does not count. */
  async run({ send, findOut }: Attempt<Answer>): Promise<Answer | undefined> {
    if (this.#state === 'sending' || this.#state === 'done') return undefined;
    const earlier = this.#state === 'unknown' ? findOut : undefined;
    this.#state = 'sending';
    const found = await earlier?.();
    // As long as nobody can say, nothing is sent a second time.
    const answer = found && (succeeded(found) || !isAnswered(found)) ? found : await send();
    this.#state = succeeded(answer) ? 'done' : isAnswered(answer) ? 'open' : 'unknown';
    return answer;
  }
}
