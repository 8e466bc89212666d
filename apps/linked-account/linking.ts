import { ask } from '~/api/ask';
import { tip } from '~/core/msg';
import { isDecided, succeeded, tipFailure } from '~/core/request/answer';
import { wxLogin } from '~/tykit/biz/share/wxAuth';
import { Confirm } from '~/tykit/modal/alerts';

/** The WeChat user is linked with another account. The server's own text explains this. */
const TAKEN = 'K010049';

/** Links the account with the user who is logged in to WeChat. */
export async function link(done: () => void): Promise<void> {
  const { code, appId } = await wxLogin();
  const answer = await ask('POST /third/login/wechat/bind', { body: { code, appId, type: 'app' } });
  if (answer.code === TAKEN || !isDecided(answer)) return tipFailure(answer);
  if (!succeeded(answer)) return tipFailure({ ...answer, message: '功能不可用' });
  tip('您已绑定成功');
  done();
}

async function unlink(done: () => void): Promise<void> {
  const answer = await ask('DELETE /third/login/remove/bind/:loginType', { loginType: 'WECHAT' });
  if (!succeeded(answer)) return tipFailure(answer);
  done();
  tip('解除绑定成功');
}

export const askToUnlink = (done: () => void): void =>
  Confirm({
    title: '您是否要解除绑定？',
    text: '解除后将无法使用快捷登录',
    cancelText: '取消',
    okText: '解除',
    okFn: () => unlink(done),
  });
