import type { PermissionType } from '~/platform/permissionTypes';
import type { AppUpgrade } from '../types';

/** Requests to the app's root, which shows or does these things for all screens. */
export interface ShellEvents {
  /** Work is under way that the screen doesn't show: the root shows it until the promise settles. */
  'app:atWork': PromiseLike<unknown>;
  /** A short message over the screen, with "success", "warning" or a picture's address before it. */
  'app:tip': { text: string; icon?: string };
  /** The screen now shows the same message as these tips, which close. */
  'app:tipOver': { texts: readonly string[] };
  /** The user has pressed "刷新重试": other parts of his screen that failed to load are requested again, too. */
  'app:retry': undefined;
  /** The picture of goods that have just been put into the cart. */
  'app:showaddsuccess': string | undefined;
  /** Hides the tab bar under a tab screen while `visible` is true, for instance under an open chooser. */
  'app:bottomVisible': { key?: string; visible: boolean };
  /** Count the cart again. */
  'purchaseNum:refresh': undefined;
  /** The cart has been counted. */
  'purchaseNum:num': number;
  /** Open order details load again. */
  'order:refresh': undefined;
  'permission-modal:visible': { type: PermissionType; hasAuth: boolean; callback?: () => void };
  'permissions:notice': { visible: boolean; type: PermissionType | '' };
  'privacy-policy-modal:visible': { showPrivacyModal: boolean };
  /** The user has just agreed to the privacy policy. */
  'agreement:agreed': undefined;
  'upgrade-modal:visible': { upgradeInfo: AppUpgrade; modalVisible: boolean; upgradeDesc: string };
  'upgradeSetting:show': undefined;
  /** The home tab has been pressed twice, or a login has just succeeded. */
  tabClick: undefined;
  /** The category tab has been pressed. */
  'allList:refresh': undefined;
}
