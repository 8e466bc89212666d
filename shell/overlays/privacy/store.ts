import { msg, tip } from '../../../core/msg';
import { type ApiResponse, succeeded } from '../../../core/request/answer';
import { Fetch } from '../../../core/request/fetch';
import { session } from '../../../core/session';
import { Actor, noop, Store } from '../../../core/state/store';
import { cache } from '../../../core/storage/keys';
import { storage } from '../../../core/storage/storage';
import { leaveApp } from '../../../platform/leave';
import { splash } from '../../../platform/splash';
import { AliOnePassService } from '../../../tykit/biz/account/AliOnePassService';
import { startConsentedServices } from '../../../tykit/biz/account/consent';
import { registerContent } from './registerContent';

interface PrivacyPolicy {
  privacyPolicyPop?: string;
  privacyPolicy?: string;
  privacyPolicyId?: string | number;
}

const privacyPolicyWebapi = {
  fetchPrivacyPolicyConfig: () => Fetch<PrivacyPolicy>('/privacypolicy/queryPrivacyPolicy/0'),
  fetchBaseConfig: () => Fetch<{ registerContent?: string }>('/system/baseConfig'),
};

/** Which of the two long texts is open. */
export const REGISTER_AGREEMENT = 1;
export const PRIVACY_POLICY = 2;

type State = {
  showPrivacyModal: boolean;
  showAgreement: boolean;
  showFlag: number | '';
  /** The policy in short, shown in the pop-up. */
  privacyPolicyPop: string;
  privacyPolicyContent: string;
  privacyPolicyId: string | number;
  registerContent: string;
};

class PrivacyPolicyActor extends Actor<State> {
  defaultState() {
    return {
      showPrivacyModal: false,
      showAgreement: false,
      showFlag: '',
      privacyPolicyPop: '',
      privacyPolicyContent: '',
      privacyPolicyId: '',
      registerContent,
    };
  }
  override sets = {
    'agree:showPrivacyModal': 'showPrivacyModal',
    'agree:showAgreement': 'showAgreement',
    'agree:showFlag': 'showFlag',
    'agree:privacyPolicyPop': 'privacyPolicyPop',
    'agree:privacyPolicyContent': 'privacyPolicyContent',
    'agree:privacyPolicyId': 'privacyPolicyId',
    'agree:registerContent': 'registerContent',
  } as const;
}

export class PrivacyPolicyStore extends Store<State> {
  override bindActor() {
    return [new PrivacyPolicyActor()];
  }

  init = async (showPrivacyModal: boolean): Promise<void> => {
    this.dispatch('agree:showAgreement', false);
    this.dispatch('agree:showPrivacyModal', showPrivacyModal);
    if (showPrivacyModal) await this.#loadTexts();
  };

  /** They could not be loaded. Whoever opens one has them asked for again: nobody agrees to what he can't read. */
  #hasNoTexts = false;
  async #loadTexts(): Promise<void> {
    this.#hasNoTexts = false;
    let answers: [ApiResponse<PrivacyPolicy>, ApiResponse<{ registerContent?: string }>];
    try {
      answers = await Promise.all([
        privacyPolicyWebapi.fetchPrivacyPolicyConfig(),
        privacyPolicyWebapi.fetchBaseConfig(),
      ]);
    } catch {
      this.#hasNoTexts = true;
      return; // The pop-up stays open with the texts that it has.
    }
    const [policy, base] = answers;
    if (!succeeded(policy) || !succeeded(base)) return tip(policy.message || base.message);
    this.transaction(() => {
      this.dispatch('agree:privacyPolicyPop', policy.context.privacyPolicyPop ?? '');
      this.dispatch('agree:privacyPolicyContent', policy.context.privacyPolicy ?? '');
      this.dispatch('agree:privacyPolicyId', policy.context.privacyPolicyId ?? '0');
      this.dispatch('agree:registerContent', base.context.registerContent ?? '');
    });
  }

  showPrivacyPolicy = (flag: number): void => {
    this.transaction(() => {
      this.dispatch('agree:showFlag', flag);
      this.dispatch('agree:showAgreement', true);
    });
    if (this.#hasNoTexts) void this.#loadTexts();
  };

  closeAgreement = (): void => this.dispatch('agree:showAgreement', false);

  /** Without consent there is no app. */
  refuse = (): void => leaveApp();

  readAndAgree = async (privacyPolicyId: string | number): Promise<void> => {
    try {
      await AliOnePassService.init();
    } catch {
      return; // Nothing is agreed yet: a further tap tries again.
    }
    // A second tap, made while the first one was waiting, agrees to nothing more.
    if (!this.state().get('showPrivacyModal')) return;
    if (session.needLogin && !session.token) {
      msg.emit('loginModal:toggleVisible', { callBack: noop, needLogin: session.needLogin });
    }
    this.dispatch('agree:showPrivacyModal', false);
    msg.emit('upgradeSetting:show');
    msg.emit('agreement:agreed');
    void storage.setJson(cache.AGREE_PRIVATECY_POLICY, privacyPolicyId);
    splash.setPolicyTag(true);
    startConsentedServices();
  };
}
