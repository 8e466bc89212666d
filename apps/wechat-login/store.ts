import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { fetchLimits, noLimits, type RegisterLimits } from '~/tykit/biz/account/limits';
import { loginCallBack } from '~/tykit/biz/account/loginCallBack';
import { testPersonInvite } from '~/tykit/biz/account/rules';
import { validator } from '~/tykit/form/validator';

type State = RegisterLimits & {
  /** Names the WeChat user to the server. */
  id: string;
  phone: string;
  code: string;
  inviteCode: string;
  /** The number is new to the mall. */
  isRegister: boolean;
};

class WechatLoginActor extends Actor<State> {
  defaultState() {
    return { id: '', phone: '', code: '', ...noLimits, inviteCode: '', isRegister: false };
  }
}

export class WechatLoginStore extends Store<State> {
  override bindActor() {
    return [new WechatLoginActor()];
  }

  init = async (id: string): Promise<void> => {
    this.set({ id });
    await this.#loadLimits();
  };

  #knowsLimits = false;
  async #loadLimits(): Promise<void> {
    const limits = await fetchLimits();
    if (!limits) return;
    this.#knowsLimits = true;
    this.set(limits);
  }

  changePhone = (phone: string): void => this.set({ phone });
  changeCode = (code: string): void => this.set({ code });
  changeInviteCode = (inviteCode: string): void => this.set({ inviteCode });

  /** Rejects when no code was sent, so that another one can be asked for at once. */
  sendCode = async (): Promise<void> => {
    const { phone, id } = this.state().toObject();
    const answer = await ask('GET /third/login/bind/sendCode/:phone/:id', { phone, id });
    if (!succeeded(answer)) {
      tipFailure(answer);
      throw { ...answer, isTold: true };
    }
    this.set({ isRegister: Boolean(answer.context.isRegister) });
    // A new number may need an invite code, and the form has no place for one yet.
    if (!this.#knowsLimits) await this.#loadLimits();
  };

  bind = async (): Promise<void> => {
    const { id, phone, code, isRegister, ...form } = this.state().toObject();
    const isProved =
      validator(phone, '手机号码', { required: true, regexType: 'mobile' }) &&
      validator(code, '验证码', { required: true });
    if (!isProved) return;
    // One typed for another number may be left in a row that is no longer there.
    const takesInvite = isRegister && form.openFlag === 1;
    const inviteCode = takesInvite ? form.inviteCode : '';
    if (takesInvite && !testPersonInvite(inviteCode, form)) return;

    const body = { id, phone, verifyCode: code, inviteCode, channel: 'APP' } as const;
    const answer = await ask('POST /third/login/wechat/auth/bind', { body });
    if (!succeeded(answer)) return tipFailure(answer);
    // The WeChat user has an account now: nobody comes back to this form.
    msg.emit('router: back');
    await loginCallBack(answer.context);
  };
}
