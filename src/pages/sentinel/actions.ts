import { ask } from '~/api/ask';
import { sentinelMain } from './constant';

/** The picture that the mall shows while it is busy. Without one the screen is as good. */
async function load() {
  const { context: imageSrc } = await ask('GET /mobile/config/busyImage');
  return { isReady: true, imageSrc: imageSrc ?? '' };
}

export const init = (): Promise<void> => sentinelMain.init(load());
export const { clean } = sentinelMain;
