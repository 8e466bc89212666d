import { wechat } from '~/platform/wechat';
import { offerWeChat } from './offerWeChat';

const MISSING = '抱歉，您未安装微信客户端无法打开微信客服';

/** Opens a company's customer service in WeChat. */
export function openWeChatService(corpId: string, url: string): void {
  wechat.customerService({ corpId, url }, (error) =>
    offerWeChat(error, { title: '分享', onIPhone: MISSING, onAndroid: MISSING }),
  );
}
