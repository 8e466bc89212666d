import type { Speech } from './speechTypes';

/** The browser's own recogniser, in the browsers that have one. */
interface Recogniser {
  lang: string;
  interimResults: boolean;
  onresult: (event: { results: ArrayLike<ArrayLike<{ transcript: string }>> }) => void;
  onend: () => void;
  start(): void;
  abort(): void;
}
type Maker = new () => Recogniser;
const { SpeechRecognition, webkitSpeechRecognition } = window as {
  SpeechRecognition?: Maker;
  webkitSpeechRecognition?: Maker;
};
const Recognition = SpeechRecognition ?? webkitSpeechRecognition;
let running: Recogniser | undefined;

function stop(): void {
  if (running) running.onend = () => undefined;
  running?.abort();
  running = undefined;
}

export const speech: Speech = {
  isAvailable: Boolean(Recognition),
  listen(_token, { onText, onEnd }) {
    stop();
    if (!Recognition) return stop;
    running = new Recognition();
    running.lang = 'zh-CN';
    running.interimResults = true;
    running.onresult = ({ results }) => onText(Array.from(results, (result) => result[0]?.transcript ?? '').join(''));
    running.onend = onEnd;
    running.start();
    return stop;
  },
  cleanupNui: stop,
};
