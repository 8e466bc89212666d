import { ask } from '~/api/ask';
import { tip } from '~/core/msg';
import { isAnswered, succeeded, tipFailure } from '~/core/request/answer';
import { Actor, Store } from '~/core/state/store';
import { wxLogin } from '~/tykit/biz/share/wxAuth';
import { Confirm } from '~/tykit/modal/alerts';

/** Whether the account is linked to a WeChat user; absent until the server has said so. */
type State = { wxFlag?: boolean };

class LinkedAccountActor extends Actor<State> {
  defaultState() {
    return { wxFlag: undefined };
  }
}

/** The WeChat user is linked to somebody else's account: the server's text says it best. */
const TAKEN = 'K010049';

export class LinkedAccountStore extends Store<State> {
  override bindActor() {
    return [new LinkedAccountActor()];
  }

  init = async (): Promise<void> => {
    const answer = await ask('GET /third/login/linked-account-flags');
    if (succeeded(answer)) this.set({ wxFlag: Boolean(answer.context.wxFlag) });
    else tipFailure(answer);
  };

  wxBind = async (): Promise<void> => {
    const { code, appId } = await wxLogin();
    const answer = await ask('POST /third/login/wechat/bind', { body: { code, appId, type: 'app' } });
    if (answer.code === TAKEN || !isAnswered(answer)) return tipFailure(answer);
    if (!succeeded(answer)) return tipFailure({ ...answer, message: '功能不可用' });
    tip('您已绑定成功');
    this.set({ wxFlag: true });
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
    const answer = await ask('DELETE /third/login/remove/bind/:loginType', { loginType: 'WECHAT' });
    if (!succeeded(answer)) return tipFailure(answer);
    this.set({ wxFlag: false });
    tip('解除绑定成功');
  }
}
