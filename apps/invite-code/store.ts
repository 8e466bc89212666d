import { ask } from '~/api/ask';
import type { LoginRecord } from '~/api/records/account';
import { msg, tip } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { goOn } from '~/tykit/biz/account/goOn';
import { askDetails } from '~/tykit/biz/account/incomplete';
import { type RegisterInfo, registerInfo } from '~/tykit/biz/account/registerInfo';
import { testPersonInvite } from '~/tykit/biz/account/rules';
import { keepLogin } from '~/tykit/biz/account/steps';
import { TYkit } from '~/tykit/biz/TYkit';

type State = {
  inviteCode: string;
  /** 1: the mall requires a code. */
  reisterLimitType: number;
  /** 1: the mall takes codes. */
  openFlag: number;
};

class InviteCodeActor extends Actor<State> {
  defaultState() {
    return { inviteCode: '', reisterLimitType: 0, openFlag: 0 };
  }
}

/** Sends a registration that was filled in on another screen. */
export class InviteCodeStore extends Store<State> {
  override bindActor() {
    return [new InviteCodeActor()];
  }

  #isOpen = true;
  #backToForm(): void {
    if (this.#isOpen) msg.emit('router: back');
  }
  /** Drops the registration when the screen closes. The form below still holds the entries, and can send them again. */
  leave = (): void => {
    this.#isOpen = false;
    registerInfo.drop();
  };

  getRegisterLimitType = async () => {
    const answer = await ask('POST /getRegisterLimitType');
    if (succeeded(answer)) {
      const { registerLimitType = 0, openFlag = 0 } = answer.context;
      this.set({ reisterLimitType: Number(registerLimitType), openFlag: Number(openFlag) });
    }
    return answer;
  };

  setInviteCode = (inviteCode: string): void => this.set({ inviteCode });

  submit = async (): Promise<void> => {
    const { inviteCode, reisterLimitType, openFlag } = this.state().toObject();
    if (openFlag && !testPersonInvite(inviteCode, { registerLimitType: reisterLimitType, openFlag })) return;
    const registration = registerInfo.get();
    if (!registration) {
      tip('请先填写注册信息');
      return msg.emit('router: replace', { routeName: 'Register' });
    }
    const form = { ...registration, inviteCode };
    registerInfo.keep(form);
    await (form.fromPage ? this.registerModal(form) : this.register(form));
  };

  register = async (form: RegisterInfo): Promise<void> => {
    const record = await this.#send('POST /register', form);
    if (!record) return;
    TYkit.logout();
    await this.#forget();
    if (!record.isLoginFlag) {
      // Close this step first, so that the screen for the details replaces the form below it.
      this.#backToForm();
      return askDetails(record);
    }
    this.#enter(record);
  };

  /** Sends a registration that was started in the login modal. */
  registerModal = async (form: RegisterInfo): Promise<void> => {
    const record = await this.#send('POST /register/modal', form);
    if (!record) return;
    TYkit.logout();
    await this.#forget();
    if (!record.isLoginFlag) return askDetails(record);
    this.#enter(record);
  };

  #enter(record: LoginRecord): void {
    keepLogin(record);
    tip('登录成功');
    goOn(record);
  }

  async #send(request: 'POST /register' | 'POST /register/modal', form: RegisterInfo) {
    const body = { ...registerInfo.registrant(form), inviteCode: form.inviteCode ?? '' };
    const answer = await ask(request, { body });
    if (succeeded(answer)) return answer.context;
    tipFailure(answer);
    // Without a field for the code there is nothing to correct on this screen, so the form opens again.
    if (!this.state().get('openFlag')) this.#backToForm();
    return undefined;
  }

  async #forget(): Promise<void> {
    registerInfo.drop();
    await storage.remove(cache.PENDING_AND_REFUSED);
  }
}
