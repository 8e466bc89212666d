import { tip } from '~/core/msg';
import { wechat } from '~/platform/wechat';
import type { WeChatAuth } from '~/platform/wechatTypes';
import { offerWeChat } from './offerWeChat';

/**
 * Gets a code from WeChat that identifies the user to the server. The promise never settles if the user or WeChat
 * refuses, so don't block anything while waiting for it.
 */
export function getCode(scope: 'snsapi_userinfo' | 'snsapi_base'): Promise<WeChatAuth & { code: string }> {
  const state = `${Date.now()}${Math.random()}`;
  return new Promise((resolve) => {
    const stop = wechat.onAuth((answer) => {
      const { code } = answer;
      if (code && answer.state !== state) return;
      stop();
      if (code) resolve({ ...answer, code });
      else tip('功能不可用');
    });
    wechat.quickLogin({ state, scope }, (error) => {
      stop();
      offerWeChat(error, {
        title: '微信登录',
        onIPhone: '抱歉，您的设备暂未安装手机微信，请安装后再使用微信登录',
        onAndroid: '抱歉，您未安装微信客户端无法微信登录',
      });
    });
  });
}

/** For login, and for linking a WeChat account. */
export const wxLogin = () => getCode('snsapi_userinfo');
/** For withdrawing money to WeChat. */
export const wxBeforeDrawCash = () => getCode('snsapi_base');
