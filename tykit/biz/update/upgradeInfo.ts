import { ask } from '~/api/ask';
import { config } from '~/core/config';
import { succeeded } from '~/core/request/answer';
import type { AppUpgrade } from '~/core/types';
import { isOlderVersion } from '~/core/util/text';
import { isAlwaysNewest } from '~/platform/updates';

export interface UpgradeInfo extends AppUpgrade {
  /** The version that is shown as the installed one. */
  oldVersion?: string;
  /** A newer version exists. */
  dotShow?: boolean;
}

/** Compares this app with the latest version. Undefined if the request failed. */
export async function readUpgradeInfo(): Promise<UpgradeInfo | undefined> {
  if (isAlwaysNewest) return { dotShow: false, oldVersion: config.CURRENT_VERSION };
  const answer = await ask('GET /mobile-setting/get-app-upgrade-setting');
  const { latestVersion } = answer.context ?? {};
  if (!succeeded(answer) || !latestVersion) return undefined;
  const dotShow = isOlderVersion(config.CURRENT_VERSION, latestVersion);
  return { ...answer.context, dotShow, oldVersion: dotShow ? config.CURRENT_VERSION : latestVersion };
}
