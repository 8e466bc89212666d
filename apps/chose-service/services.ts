import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { PHONE_APP } from '~/api/records/messages';
import { config } from '~/core/config';
import { tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { device } from '~/platform/device';
import { openOutside } from '~/platform/openOutside';
import { chatOnQQ } from '~/platform/qq';
import { openWeChatService } from '~/tykit/biz/share/weChatService';
import { Confirm } from '~/tykit/modal/alerts';

/** A contact of the customer service. */
export interface Service {
  key: string;
  name: string;
  by: 'QQ' | 'WeChat';
  icon?: string;
  open: () => unknown;
}

/** The contacts of a store (0: of the mall), QQ before WeChat. */
export async function findServices(storeId: Id): Promise<ApiResponse<Service[]>> {
  const [qq, weChat] = await Promise.all([
    ask('GET /customerService/qq/detail/:storeId/:type', { storeId, type: PHONE_APP }),
    ask('GET /customerService/weChat/detail/:storeId', { storeId }),
  ]);
  const services: Service[] = [];
  if (succeeded(qq) && qq.context.qqOnlineServerRop?.status === 1) {
    for (const row of qq.context.qqOnlineServerItemRopList ?? []) {
      const { serviceItemId, customerServiceName: name = 'QQ客服', customerServiceAccount: account = '' } = row;
      services.push({ key: `qq${serviceItemId}`, name, by: 'QQ', open: () => openQQ(account) });
    }
  }
  const { status, enterpriseId = '' } = weChat.context?.weChatOnlineServerRop ?? {};
  if (succeeded(weChat) && status === 1) {
    for (const row of weChat.context.weChatOnlineServerItemRopList ?? []) {
      const { serviceItemId, customerServiceName: name = '微信客服', serviceUrl = '', serviceIcon: icon } = row;
      const open = () => openWeChatService(enterpriseId, serviceUrl);
      services.push({ key: `wx${serviceItemId}`, name, by: 'WeChat', icon, open });
    }
  }
  const failed = [qq, weChat].find((answer) => !succeeded(answer));
  // Without any contact, a failed request is reported as a failure: there may be contacts all the same.
  if (failed && !services.length) return { ...failed, context: undefined };
  if (failed) tipFailure(failed);
  return { code: config.SUCCESS_CODE, context: services };
}

const MISSING = '暂未安装手机QQ，无法打开，请先安装';

async function openQQ(account: string): Promise<void> {
  if (await chatOnQQ(account)) return;
  if (device.isAndroid) return tip(MISSING);
  Confirm({
    title: '在线客服',
    text: `${MISSING}?`,
    cancelText: '取消',
    okText: '确定',
    okFn: () => void openOutside(config.QQ_APP_STORE),
  });
}
