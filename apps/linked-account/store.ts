import type { MapOf } from 'immutable';
import { tip } from '../../core/msg';
import { succeeded } from '../../core/request/answer';
import { Action, Actor, Store } from '../../core/state/store';
import { answerOf } from '../../tykit/biz/account/answerOf';
import { wxLogin } from '../../tykit/biz/share/wxAuth';
import { Confirm } from '../../tykit/modal/alerts';
import { linkedAccountWebapi } from './webapi';

/** Whether the account is linked to a WeChat user; absent until the server has said so. */
type State = { wxFlag: boolean | undefined };

class LinkedAccountActor extends Actor<State> {
  defaultState() {
    return { wxFlag: undefined };
  }
  @Action('SET_WX_FLAG')
  setWxFlag(state: MapOf<State>, wxFlag: boolean) {
    return state.set('wxFlag', wxFlag);
  }
}

/** The WeChat user is linked to somebody else's account: the server's text says it best. */
const TAKEN = 'K010049';

export class LinkedAccountStore extends Store<State> {
  override bindActor() {
    return [new LinkedAccountActor()];
  }

  init = async (): Promise<void> => {
    const answer = await answerOf(linkedAccountWebapi.queryLinkedAccountFlags());
    if (succeeded(answer)) this.dispatch('SET_WX_FLAG', Boolean(answer.context.wxFlag));
    else tip(answer.message);
  };

  wxBind = async (): Promise<void> => {
    const { code, appId } = await wxLogin();
    const answer = await answerOf(linkedAccountWebapi.wxBind({ code, appId, type: 'app' }));
    if (!succeeded(answer)) return tip(answer.code === TAKEN ? answer.message : '功能不可用');
    tip('您已绑定成功');
    this.dispatch('SET_WX_FLAG', true);
  };

  wxUnBind = (): void =>
    Confirm({
      title: '您是否要解除绑定？',
      text: '解除后将无法使用快捷登录',
      cancelText: '取消',
      okText: '解除',
      okFn: () => void this.#unbind(),
    });

  async #unbind(): Promise<void> {
    const answer = await answerOf(linkedAccountWebapi.thirdUnbind('WECHAT'));
    if (!succeeded(answer)) return tip(answer.message);
    this.dispatch('SET_WX_FLAG', false);
    tip('解除绑定成功');
  }
}
