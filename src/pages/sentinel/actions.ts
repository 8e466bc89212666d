import { ask } from '~/api/ask';
import { sentinelMain } from './constant';

/** Loads the mall's picture for busy times. The screen also works without it. */
async function load() {
  const { context: imageSrc } = await ask('GET /mobile/config/busyImage');
  return { isReady: true, imageSrc: imageSrc ?? '' };
}

export const init = (): Promise<void> => sentinelMain.init(load());
export const { clean } = sentinelMain;
