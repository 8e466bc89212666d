import type { MapOf } from 'immutable';
import { msg, tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { Action, Actor, Store } from '../../core/state/store';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { answerOf } from '../../tykit/account/answerOf';
import { goHome } from '../../tykit/account/goHome';
import { askDetails } from '../../tykit/account/incomplete';
import { loginModalWebapi } from '../../tykit/account/loginModalWebapi';
import { mergePurchase } from '../../tykit/account/mergePurchase';
import type { RegisterLimitSetting } from '../../tykit/account/records';
import { type RegisterInfo, registerInfo } from '../../tykit/account/registerInfo';
import { testPersonInvite } from '../../tykit/account/rules';
import { showRegisterModel } from '../../tykit/account/showRegisterModel';
import { hasCoupons, keepLogin } from '../../tykit/account/steps';
import { TYkit } from '../../tykit/TYkit';

type State = {
  inviteCode: string;
  /** 1: the mall demands a code. */
  reisterLimitType: number;
  /** 1: it takes codes at all. */
  openFlag: number;
};

class InviteCodeActor extends Actor<State> {
  defaultState() {
    return { inviteCode: '', reisterLimitType: 0, openFlag: 0 };
  }
  override sets = { 'set:inviteCode': 'inviteCode' } as const;

  @Action('set:reisterLimitType')
  setLimits(state: MapOf<State>, { registerLimitType = 0, openFlag = 0 }: RegisterLimitSetting) {
    return state.merge({ reisterLimitType: registerLimitType, openFlag });
  }
}

/** Sends off a registration that another screen has begun. */
export class InviteCodeStore extends Store<State> {
  override bindActor() {
    return [new InviteCodeActor()];
  }

  /** Where the mall takes no codes, nobody is asked for one. */
  getRegisterLimitType = async (): Promise<void> => {
    const answer = await answerOf(loginModalWebapi.getRegisterLimitType());
    if (!succeeded(answer)) return;
    this.dispatch('set:reisterLimitType', answer.context);
    if (!answer.context.openFlag) await this.submit();
  };

  setInviteCode = (text: string): void => this.dispatch('set:inviteCode', text);

  submit = async (): Promise<void> => {
    const { inviteCode, reisterLimitType, openFlag } = this.state().toObject() as State;
    if (openFlag && !testPersonInvite(inviteCode, { registerLimitType: reisterLimitType, openFlag })) return;
    const begun = registerInfo.get();
    if (!begun) {
      tip('请先填写注册信息');
      return msg.emit('router: replace', { routeName: 'Register' });
    }
    const form = { ...begun, inviteCode };
    registerInfo.keep(form);
    await (form.fromPage ? this.registerModal(form) : this.register(form));
  };

  register = async (form: RegisterInfo): Promise<void> => {
    const record = await this.#send(loginModalWebapi.register, form);
    if (!record) return;
    TYkit.logout();
    await this.#forget();
    if (!record.isLoginFlag) return askDetails(record);
    keepLogin(record);
    tip('登录成功');
    goHome(record);
  };

  /** Begun in the login modal. */
  registerModal = async (form: RegisterInfo): Promise<void> => {
    const record = await this.#send(loginModalWebapi.registerModal, form);
    if (!record) return;
    await this.#forget();
    if (!record.isLoginFlag) return askDetails(record);
    keepLogin(record);
    void mergePurchase();
    tip('登录成功');
    msg.emit('router: goToNext', { routeName: 'Main' });
    msg.emit('showRegisterModel', hasCoupons(record));
    void showRegisterModel(record.couponResponse, true);
  };

  async #send(request: typeof loginModalWebapi.register, form: RegisterInfo) {
    const { customerAccount, verifyCode, customerPassword, inviteCode = '' } = form;
    const answer = await answerOf(request(customerAccount, verifyCode, customerPassword, inviteCode));
    if (succeeded(answer)) return answer.context;
    tip(answer.message);
    return undefined;
  }

  async #forget(): Promise<void> {
    registerInfo.drop();
    await storage.remove(cache.PENDING_AND_REFUSED);
  }
}
