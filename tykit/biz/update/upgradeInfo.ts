import { ask } from '~/api/ask';
import { config } from '~/core/config';
import { succeeded } from '~/core/request/answer';
import type { AppUpgrade } from '~/core/types';
import { isOlderVersion } from '~/core/util/text';
import { isAlwaysNewest } from '~/platform/updates';

export interface UpgradeInfo extends AppUpgrade {
  /** What is shown as the version in use. */
  oldVersion?: string;
  /** There is a newer one. */
  dotShow?: boolean;
}

/** Compares this app with the newest one. Absent when the server did not say. */
export async function readUpgradeInfo(): Promise<UpgradeInfo | undefined> {
  if (isAlwaysNewest) return { dotShow: false, oldVersion: config.CURRENT_VERSION };
  const answer = await ask('GET /mobile-setting/get-app-upgrade-setting');
  const { latestVersion } = answer.context ?? {};
  if (!succeeded(answer) || !latestVersion) return undefined;
  const dotShow = isOlderVersion(config.CURRENT_VERSION, latestVersion);
  return { ...answer.context, dotShow, oldVersion: dotShow ? config.CURRENT_VERSION : latestVersion };
}
