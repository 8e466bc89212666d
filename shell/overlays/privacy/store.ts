import { ask } from '~/api/ask';
import { msg, tip } from '~/core/msg';
import { noop } from '~/core/noop';
import { isDecided, succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { Actor, Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { inTime } from '~/core/util/inTime';
import { leaveApp } from '~/platform/leave';
import { splash } from '~/platform/splash';
import { AliOnePassService } from '~/tykit/biz/account/AliOnePassService';
import { startConsentedServices } from '~/tykit/biz/account/consent';
import { privacyPolicyContent, privacyPolicyPop } from './privacyPolicy';
import { registerContent } from './registerContent';

/** Which of the two long texts is open. */
export const REGISTER_AGREEMENT = 1;
export const PRIVACY_POLICY = 2;

type State = {
  showPrivacyModal: boolean;
  /** The server's texts have arrived, or the wait for them is over and the app's own are shown. */
  isReadable: boolean;
  showAgreement: boolean;
  showFlag: number;
  /** The policy in short, shown in the pop-up. */
  privacyPolicyPop: string;
  privacyPolicyContent: string;
  /** Empty while `privacyPolicyContent` is the app's own text. */
  privacyPolicyId: string | number;
  registerContent: string;
};

class PrivacyPolicyActor extends Actor<State> {
  defaultState() {
    return {
      showPrivacyModal: false,
      isReadable: false,
      showAgreement: false,
      showFlag: 0,
      privacyPolicyPop,
      privacyPolicyContent,
      privacyPolicyId: '',
      registerContent,
    };
  }
}

export class PrivacyPolicyStore extends Store<State> {
  override bindActor() {
    return [new PrivacyPolicyActor()];
  }

  init = async (showPrivacyModal: boolean): Promise<void> => {
    this.set({ showAgreement: false, showPrivacyModal });
    if (!showPrivacyModal) return;
    const texts = this.#loadTexts();
    await inTime(texts);
    this.set({ isReadable: true });
    const policy = await texts;
    // The user may have agreed to the app's own texts by now. Without a connection they stay.
    const isOpen = this.state().get('showPrivacyModal');
    if (isOpen && !succeeded(policy) && isDecided(policy)) tipFailure(policy);
  };

  /** Some texts have not arrived from the server. They are requested again when the user opens one. */
  #isIncomplete = true;
  async #loadTexts() {
    const [policy, base] = await Promise.all([
      ask('GET /privacypolicy/queryPrivacyPolicy/0'),
      ask('GET /system/baseConfig'),
    ]);
    this.#isIncomplete = !succeeded(policy) || !succeeded(base);
    if (succeeded(base)) this.set({ registerContent: base.context.registerContent ?? '' });
    if (succeeded(policy)) {
      this.set({
        privacyPolicyPop: policy.context.privacyPolicyPop ?? '',
        privacyPolicyContent: policy.context.privacyPolicy ?? '',
        privacyPolicyId: policy.context.privacyPolicyId ?? '0',
      });
    }
    return policy;
  }
  async #askAgain(): Promise<void> {
    const policy = await this.#loadTexts();
    if (!succeeded(policy)) tipFailure(policy);
  }

  showPrivacyPolicy = (flag: number): void => {
    this.set({ showFlag: flag, showAgreement: true });
    if (this.#isIncomplete) void this.#askAgain();
  };

  closeAgreement = (): void => this.set({ showAgreement: false });

  /** Without consent the app closes. iPhone apps can't close themselves, so a message says that consent is needed. */
  refuse = (): void => {
    tip('同意后才能使用商城');
    leaveApp();
  };

  readAndAgree = async (privacyPolicyId: string | number): Promise<void> => {
    // The user can't agree before the texts are on show.
    if (!this.state().get('isReadable')) return;
    try {
      await AliOnePassService.init();
    } catch {
      return; // Nothing is agreed yet: a further tap tries again.
    }
    // A second tap, made while the first one was waiting, must not agree again.
    if (!this.state().get('showPrivacyModal')) return;
    if (session.needLogin && !session.token) {
      msg.emit('loginModal:toggleVisible', { callBack: noop, needLogin: session.needLogin });
    }
    this.set({ showPrivacyModal: false });
    msg.emit('upgradeSetting:show');
    msg.emit('agreement:agreed');
    void storage.setJson(cache.AGREE_PRIVATECY_POLICY, privacyPolicyId);
    splash.setPolicyTag(true);
    startConsentedServices();
  };
}
