import type { View } from 'react-native';
import { config } from '~/core/config';
import * as date from '~/core/util/date';
import * as decimal from '~/core/util/decimal';
import * as format from '~/core/util/format';
import * as text from '~/core/util/text';
import { device } from '~/platform/device';
import { showRegisterModel } from './account/showRegisterModel';
import { navigateToQiYuKeFuFn } from './pages/onlineService';
import { pageReplace } from './pages/pageReplace';
import * as city from './region/city';

/** The position of a mounted view in its parent; undefined if it can't be measured. */
function getLayoutInfo(
  view: View | null,
): Promise<{ x: number; y: number; width: number; height: number } | undefined> {
  return new Promise((resolve) => {
    if (!view?.measure) return resolve(undefined);
    view.measure((x, y, width, height) => resolve(y === undefined ? undefined : { x, y, width, height }));
  });
}

const onNotch = <T>(yes: T, no?: T): T | undefined => (device.hasNotch ? yes : no);

/** The app's utility functions in one object. */
export const _ = {
  ...decimal,
  ...format,
  ...date,
  ...text,
  ...city,
  isIphoneX: () => device.hasNotch,
  isIphoneXR: () => device.hasNotch,
  ifIphoneX: onNotch,
  ifIphoneXR: onNotch,
  /** The value of an outcome of `Promise.allSettled`; undefined if it was rejected. */
  fnGetPromiseValue: <T>(outcome?: PromiseSettledResult<T>) =>
    outcome?.status === 'fulfilled' ? outcome.value : undefined,
  getLayoutInfo,
  /** The base address of the mall's mobile web pages. */
  getHostFn: () => config.UNIVERSAL_LINK,
  showRegisterModel,
  navigateToQiYuKeFuFn,
  pageReplace,
};
