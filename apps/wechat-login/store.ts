import type { MapOf } from 'immutable';
import { msg, tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { Action, ActionType, Actor, Store } from '../../core/state/store';
import { answerOf } from '../../tykit/biz/account/answerOf';
import { loginCallBack } from '../../tykit/biz/account/loginCallBack';
import { loginModalWebapi } from '../../tykit/biz/account/loginModalWebapi';
import type { RegisterLimitSetting } from '../../tykit/biz/account/records';
import { testPersonInvite } from '../../tykit/biz/account/rules';
import { validator } from '../../tykit/form/validator';
import { wechatLoginWebapi } from './webapi';

const { INIT, CHANGE_PHONE, CHANGE_CODE } = ActionType('INIT', 'CHANGE_PHONE', 'CHANGE_CODE');

type State = {
  /** Names the WeChat user to the server. */
  id: string;
  phone: string;
  code: string;
  /** 1: new customers need an invite code, where `openFlag` 1 says that there are any. */
  registerLimitType: number;
  openFlag: number;
  inviteCode: string;
  /** The number is new to the mall. */
  isRegister: boolean;
};

class WechatLoginActor extends Actor<State> {
  defaultState() {
    return { id: '', phone: '', code: '', registerLimitType: 0, openFlag: 0, inviteCode: '', isRegister: false };
  }
  override sets = {
    [INIT]: 'id',
    [CHANGE_PHONE]: 'phone',
    [CHANGE_CODE]: 'code',
    'set:changeInviteCode': 'inviteCode',
    'set:isRegister': 'isRegister',
  } as const;

  @Action('set:registerLimitType')
  setLimits(state: MapOf<State>, { registerLimitType = 0, openFlag = 0 }: RegisterLimitSetting) {
    return state.merge({ registerLimitType, openFlag });
  }
}

export class WechatLoginStore extends Store<State> {
  override bindActor() {
    return [new WechatLoginActor()];
  }
  get #form(): State {
    return this.state().toObject() as State;
  }

  init = async (id: string): Promise<void> => {
    this.dispatch(INIT, id);
    const answer = await answerOf(loginModalWebapi.getRegisterLimitType());
    if (succeeded(answer)) this.dispatch('set:registerLimitType', answer.context);
  };

  changePhone = (text: string): void => this.dispatch(CHANGE_PHONE, text);
  changeCode = (text: string): void => this.dispatch(CHANGE_CODE, text);
  changeInviteCode = (text: string): void => this.dispatch('set:changeInviteCode', text);

  /** Rejects when no code was sent, so that another one can be asked for at once. */
  sendCode = async (): Promise<void> => {
    const answer = await answerOf(wechatLoginWebapi.sendCode(this.#form));
    if (succeeded(answer)) return this.dispatch('set:isRegister', Boolean(answer.context.isRegister));
    tip(answer.message);
    throw answer;
  };

  bind = async (): Promise<void> => {
    const { id, phone, code, isRegister, openFlag, registerLimitType } = this.#form;
    const isProved =
      validator(phone, '手机号码', { required: true, regexType: 'mobile' }) &&
      validator(code, '验证码', { required: true });
    if (!isProved) return;
    // One typed for another number may be left in a row that is no longer there.
    const takesInvite = isRegister && openFlag === 1;
    const inviteCode = takesInvite ? this.#form.inviteCode : '';
    if (takesInvite && !testPersonInvite(inviteCode, { openFlag, registerLimitType })) return;

    const answer = await answerOf(
      wechatLoginWebapi.weChatBind({ id, phone, verifyCode: code, inviteCode, channel: 'APP' }),
    );
    if (!succeeded(answer)) return tip(answer.message);
    // The WeChat user has an account now: nobody comes back to this form.
    msg.emit('router: back');
    await loginCallBack(answer.context);
  };
}
