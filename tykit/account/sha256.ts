/** The standard's constants: the first 32 bits behind the point of the roots of the first primes. */
const primes = Array.from({ length: 310 }, (_, at) => at + 2).filter((number) => {
  for (let factor = 2; factor * factor <= number; factor++) if (number % factor === 0) return false;
  return true;
});
const bitsBehindPoint = (root: number) => ((root % 1) * 2 ** 32) | 0;
const START = primes.slice(0, 8).map((prime) => bitsBehindPoint(Math.sqrt(prime)));
const ROUNDS = primes.map((prime) => bitsBehindPoint(Math.cbrt(prime)));

const turn = (word: number, by: number) => (word >>> by) | (word << (32 - by));

/** The message with its end marked, filled up to whole blocks of 16 words, the last two of which tell its length. */
function wordsOf(bytes: Uint8Array): Int32Array {
  const words = new Int32Array(((bytes.length + 8) >> 6) * 16 + 16);
  [...bytes, 0x80].forEach((byte, at) => {
    words[at >> 2] = (words[at >> 2] ?? 0) | (byte << (24 - (at % 4) * 8));
  });
  words[words.length - 1] = bytes.length * 8;
  return words;
}

/** SHA-256 of a short text, in hexadecimal digits. */
export function sha256(text: string): string {
  const words = wordsOf(new TextEncoder().encode(text));
  let state = START;
  for (let block = 0; block < words.length; block += 16) {
    const schedule = [...words.subarray(block, block + 16)];
    let [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0, g = 0, h = 0] = state;
    ROUNDS.forEach((round, at) => {
      if (at >= 16) {
        const [old = 0, next = 0] = [schedule[at - 15], schedule[at - 2]];
        const early = turn(old, 7) ^ turn(old, 18) ^ (old >>> 3);
        const late = turn(next, 17) ^ turn(next, 19) ^ (next >>> 10);
        schedule.push(((schedule[at - 16] ?? 0) + early + (schedule[at - 7] ?? 0) + late) | 0);
      }
      const choice = (e & f) ^ (~e & g);
      const majority = (a & b) ^ (a & c) ^ (b & c);
      const first = (h + (turn(e, 6) ^ turn(e, 11) ^ turn(e, 25)) + choice + round + (schedule[at] ?? 0)) | 0;
      const second = ((turn(a, 2) ^ turn(a, 13) ^ turn(a, 22)) + majority) | 0;
      [a, b, c, d, e, f, g, h] = [(first + second) | 0, a, b, c, (d + first) | 0, e, f, g];
    });
    state = [a, b, c, d, e, f, g, h].map((word, at) => (word + (state[at] ?? 0)) | 0);
  }
  return state.map((word) => (word >>> 0).toString(16).padStart(8, '0')).join('');
}
