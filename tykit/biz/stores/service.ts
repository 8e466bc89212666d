import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { msg } from '~/core/msg';
import { succeeded, tipFailure } from '~/core/request/answer';
import { checkNavigate } from '../account/loggedIn';
import { navigateToQiYuKeFuFn } from '../pages/onlineService';
import { openWeChatService } from '../share/weChatService';

export interface StoreService {
  /** The store has online customer service in the app. */
  serviceFlag: boolean;
  /** With a `serviceUrl` there is one chat for all customers; otherwise the customer chooses a contact. */
  wechatInfo: { weChat?: boolean; enterpriseId?: string; serviceUrl?: string };
}

/** Loads a store's customer services. WeChat is preferred. `qqType` is the mall's number for the kind of QQ service. */
export async function loadService(storeId: Id, qqType: 1 | 2 = 2): Promise<StoreService> {
  const [qq, weChat, qiYu] = await Promise.all([
    ask('GET /customerService/qq/detail/:storeId/:type', { storeId, type: qqType }),
    ask('GET /customerService/weChat/detail/:storeId', { storeId }),
    ask('GET /customerService/qiYu/detail/:storeId', { storeId }),
  ]);
  const failed = [qq, weChat, qiYu].find((answer) => !succeeded(answer));
  if (failed) tipFailure(failed);
  const { status, groupStatus, enterpriseId, serviceUrl } = weChat.context?.weChatOnlineServerRop ?? {};
  const isWeChat = status === 1;
  return {
    serviceFlag:
      isWeChat || qq.context?.qqOnlineServerRop?.status === 1 || qiYu.context?.qiYuOnlineServerRop?.status === 1,
    wechatInfo: { weChat: isWeChat, ...(isWeChat && groupStatus === 0 && { enterpriseId, serviceUrl }) },
  };
}

/** Opens a chat with a store that has a service. `skuId` names the goods that it is about. */
export async function openService(about: { storeId?: Id; skuId?: string }, service: StoreService): Promise<void> {
  if (await navigateToQiYuKeFuFn(about)) return;
  const { weChat, enterpriseId, serviceUrl } = service.wechatInfo;
  const open = () => {
    if (enterpriseId && serviceUrl) openWeChatService(enterpriseId, serviceUrl);
    else msg.emit('router: goToNext', { routeName: 'ChoseService', storeId: about.storeId });
  };
  if (weChat) open();
  else checkNavigate(open);
}
