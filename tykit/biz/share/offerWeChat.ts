import { config } from '~/core/config';
import { tip } from '~/core/msg';
import { device } from '~/platform/device';
import { openOutside } from '~/platform/openOutside';
import { NOT_INSTALLED } from '~/platform/wechatTypes';
import { Confirm } from '~/tykit/modal/alerts';

const APP_STORE_PAGE = config.WX_APP_STORE;

/** Tells the user that WeChat is missing, and on an iPhone offers to install it. WeChat shows other errors itself. */
export function offerWeChat(error: string, texts: { title: string; onIPhone: string; onAndroid: string }): void {
  if (error !== NOT_INSTALLED) return;
  if (device.isAndroid) return tip(texts.onAndroid);
  Confirm({
    title: texts.title,
    text: texts.onIPhone,
    cancelText: '取消',
    okText: '现在安装',
    okFn: () => void openOutside(APP_STORE_PAGE),
  });
}
