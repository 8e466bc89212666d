import { openOutside } from './openOutside';
import { askOutside } from './outside';
import type { WeChat, WeChatAuth, WeChatScene } from './wechatTypes';

const listeners = new Set<(answer: WeChatAuth) => void>();
const target: Record<WeChatScene, string> = { friends: '发送给朋友', moments: '分享到朋友圈' };
const share = (what: string, scene: WeChatScene) =>
  askOutside('微信', `${target[scene]}：${what}`, { 取消: false, 发送: true });

/** A browser can't reach the WeChat app: the user plays its part. */
export const wechat: WeChat = {
  isInstalled: () => true,
  onAuth(take) {
    listeners.add(take);
    return () => void listeners.delete(take);
  },
  quickLogin({ state }) {
    const answers: Record<string, WeChatAuth> = { 拒绝: { state }, 同意: { state, code: 'browser', appId: 'browser' } };
    void askOutside('微信', '商城申请使用你的微信账号', answers).then((answer) => {
      for (const take of [...listeners]) take(answer);
    });
  },
  shareLink: ({ title }, scene) => void share(title, scene),
  shareImage: (_image, scene) => void share('一张图片', scene),
  sendImages: ({ length }) => share(`${length}张图片`, 'friends'),
  customerService({ url }) {
    if (/^https?:/.test(url)) void openOutside(url);
  },
  launchMiniProgram: ({ path }) => void askOutside('微信', `小程序 ${path}`, { 返回商城: true }),
};
