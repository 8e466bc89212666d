import { apiControllers } from '../../../api';
import { sentinelMain } from './constant';

/** Loads the picture that the mall shows while it is busy. Without one the screen is as good. */
export async function init(): Promise<void> {
  const imageSrc = await apiControllers.mobileConfigController.querySentinelSettingConfig().catch(() => undefined);
  sentinelMain.init({ isReady: true, imageSrc: imageSrc ?? '' });
}

export const { clean } = sentinelMain;
