import type { Speech } from './speechTypes';

/** The browser's own recogniser, in the browsers that have one. */
interface Recogniser {
  lang: string;
  interimResults: boolean;
  onresult: (event: { results: ArrayLike<ArrayLike<{ transcript: string }>> }) => void;
  onerror: (event: { error: string }) => void;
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
    let isRefused = false;
    running.onerror = ({ error }) => {
      isRefused = error === 'not-allowed';
    };
    running.onend = () => onEnd(isRefused);
    running.start();
    return stop;
  },
  cleanupNui: stop,
};
