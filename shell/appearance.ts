import { ask } from '../api/ask';
import { succeeded } from '../core/request/answer';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import { theme } from '../core/theme';
import { inTime } from '../core/util/inTime';
import { parseJson } from '../core/util/text';

/** The longest time (ms) that the start waits for the server's colours. */
const PATIENCE = 1_500;

interface Colors {
  themeColor?: string | null;
  assistColor?: string | null;
}

const isColor = (text?: string | null): text is string => /^#[\da-f]{6}$/i.test(text ?? '');

/** Puts the mall's colours into the theme: the server's, or those of the last start. True when the service is stopped. */
export async function chooseColors(): Promise<boolean> {
  const answer = await inTime(ask('GET /theme-color/get'), PATIENCE);
  if (answer?.status === 'STOP_1') return true;
  const colors = parseJson<Colors>(answer?.context?.config?.context);
  if (isColor(colors?.themeColor)) {
    void storage.set('kLastThemeColor', colors.themeColor);
    void storage.set('kLastAssistColor', String(colors.assistColor));
  }
  const { themeColor, assistColor } = isColor(colors?.themeColor)
    ? colors
    : await lastColors().catch((): Colors => ({}));
  if (isColor(themeColor)) theme.setThemeColor(themeColor, isColor(assistColor) ? assistColor : undefined);
  return false;
}

async function lastColors(): Promise<Colors> {
  const [themeColor, assistColor] = await Promise.all([
    storage.get('kLastThemeColor'),
    storage.get('kLastAssistColor'),
  ]);
  return { themeColor, assistColor };
}

/** Stores the address of the picture that the loading indicator shows. */
export async function keepLoadingPicture(): Promise<void> {
  const answer = await inTime(ask('GET /system/loadingUrl'), PATIENCE);
  if (!answer || !succeeded(answer)) return;
  const pictures = answer.context.loadingUrl;
  if (!pictures) return storage.remove(cache.LOADING_URL);
  const url = parseJson<{ url?: string }[]>(pictures)?.[0]?.url;
  if (url) await storage.set(cache.LOADING_URL, url);
}
