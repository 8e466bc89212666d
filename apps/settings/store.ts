import { ask } from '~/api/ask';
import type { CustomerCenterInfo } from '~/api/records/customers';
import type { AppShareSettingGetResponse } from '~/api/records/system';
import { msg } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { Actor, Store } from '~/core/state/store';
import { inTime } from '~/core/util/inTime';
import { device } from '~/platform/device';
import { closeMiniPrograms } from '~/platform/finclip';
import { logout } from '~/tykit/biz/account/loggedIn';
import { userAgreement } from '~/tykit/biz/account/userAgreement';
import { openUserCentre } from '~/tykit/biz/account/userCentre';
import { readUpgradeInfo, type UpgradeInfo } from '~/tykit/biz/update/upgradeInfo';
import { Confirm } from '~/tykit/modal/alerts';

type State = {
  customer: CustomerCenterInfo;
  shareInfo: AppShareSettingGetResponse;
  upgradeInfo?: UpgradeInfo;
  isLoading: boolean;
  /** The open layer: ways to share the app, its poster, or an agreement. */
  layer?: 'share' | 'poster' | 'agreement' | 'privacy';
  registerContent: string;
  privacyPolicyContent: string;
};

class SettingsActor extends Actor<State> {
  defaultState() {
    return {
      customer: {},
      shareInfo: {},
      upgradeInfo: undefined,
      isLoading: false,
      layer: undefined,
      registerContent: userAgreement,
      privacyPolicyContent: '',
    };
  }
}

export class SettingsStore extends Store<State> {
  override bindActor() {
    return [new SettingsActor()];
  }

  init = async (): Promise<void> => {
    this.set({ isLoading: true });
    void this.#compareVersions();
    await inTime(Promise.all([session.token && this.#loadCustomer(), this.#loadShare(), this.#loadTexts()]));
    this.set({ isLoading: false });
  };
  async #loadCustomer(): Promise<void> {
    const answer = await ask('GET /customer/customerCenter');
    if (succeeded(answer)) this.set({ customer: answer.context });
  }
  async #loadShare(): Promise<void> {
    const answer = await ask('GET /mobile-setting/get-app-share-setting');
    if (succeeded(answer)) this.set({ shareInfo: answer.context });
  }
  async #loadTexts(): Promise<void> {
    const [base, privacy] = await Promise.all([
      ask('GET /system/baseConfig'),
      ask('GET /privacypolicy/queryPrivacyPolicy/0'),
    ]);
    if (succeeded(base)) this.set({ registerContent: base.context.registerContent ?? '' });
    if (succeeded(privacy)) this.set({ privacyPolicyContent: privacy.context.privacyPolicy ?? '' });
  }
  async #compareVersions(): Promise<void> {
    const upgradeInfo = await readUpgradeInfo();
    if (upgradeInfo) this.set({ upgradeInfo });
  }

  show = (layer?: State['layer']): void => this.set({ layer });

  logout = (): void =>
    Confirm({ title: '退出账号', text: '您确定要退出账号?', cancelText: '取消', okText: '确定', okFn: this.#logOut });
  #logOut = (): void => {
    logout();
    if (session.needLogin) msg.emit('loginModal:toggleVisible', { needLogin: true, callBack: openUserCentre });
    else openUserCentre();
    if (device.isAndroid) closeMiniPrograms();
  };
}
