import type { PermissionType } from '~/platform/permissionTypes';
import type { AppUpgrade } from '../types';

/** Asks for something that the app's root shows or does for everybody. */
export interface ShellEvents {
  /** Something is being done, and nothing on the screen shows it. */
  'app:atWork': PromiseLike<unknown>;
  /** A short message over the screen, with "success", "warning" or a picture's address before it. */
  'app:tip': { text: string; icon?: string };
  /** The screen itself says by now what these tips do. */
  'app:tipOver': { texts: readonly string[] };
  /** The user has pressed "刷新重试": whatever else has not come to his screen is asked for again, too. */
  'app:retry': undefined;
  /** The picture of goods that have just been put into the cart. */
  'app:showaddsuccess': string | undefined;
  /** Hides the tab bar under a tab screen while `visible` is true, for instance under an open chooser. */
  'app:bottomVisible': { key?: string; visible: boolean };
  /** Count the cart again. */
  'purchaseNum:refresh': undefined;
  /** The cart has been counted. */
  'purchaseNum:num': number;
  /** Open order details start again. */
  'order:refresh': undefined;
  'permission-modal:visible': { type: PermissionType; hasAuth: boolean; callback?: () => void };
  'permissions:notice': { visible: boolean; type: PermissionType | '' };
  'privacy-policy-modal:visible': { showPrivacyModal: boolean };
  /** The user has just agreed to the privacy policy. */
  'agreement:agreed': undefined;
  'upgrade-modal:visible': { upgradeInfo: AppUpgrade; modalVisible: boolean; upgradeDesc: string };
  'upgradeSetting:show': undefined;
  /** The home tab pressed twice, or a login that has just succeeded. */
  tabClick: undefined;
  /** The category tab pressed. */
  'allList:refresh': undefined;
}
