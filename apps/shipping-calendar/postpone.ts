import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { PHONE_APP } from '~/api/records/messages';
import { msg, tip } from '~/core/msg';
import { isDecided, succeeded, tipFailure } from '~/core/request/answer';
import { checkNavigate } from '~/tykit/biz/account/loggedIn';
import { openWeChatService } from '~/tykit/biz/share/weChatService';

/** Opens the store's customer service, which postpones deliveries: in WeChat or, without a contact there, in QQ. */
export async function _customerService(storeId: Id = 0): Promise<void> {
  const [qq, weChat] = await Promise.all([
    ask('GET /customerService/qq/detail/:storeId/:type', { storeId, type: PHONE_APP }),
    ask('GET /customerService/weChat/detail/:storeId', { storeId }),
  ]);
  if (!isDecided(qq) && !isDecided(weChat)) return tipFailure(weChat);
  const { qqOnlineServerRop, qqOnlineServerItemRopList } = succeeded(qq) ? qq.context : {};
  const { weChatOnlineServerRop = {}, weChatOnlineServerItemRopList } = succeeded(weChat) ? weChat.context : {};
  const hasWeChat = weChatOnlineServerRop.status === 1;
  const isOn = hasWeChat || qqOnlineServerRop?.status === 1;
  const people = hasWeChat ? weChatOnlineServerItemRopList : qqOnlineServerItemRopList;
  if (!isOn || people?.length === 0) return tip('商家未配置客服');

  const { groupStatus, enterpriseId, serviceUrl } = weChatOnlineServerRop;
  const isGroup = hasWeChat && groupStatus === 0;
  const open = () =>
    isGroup && enterpriseId && serviceUrl
      ? openWeChatService(enterpriseId, serviceUrl)
      : msg.emit('router: goToNext', { routeName: 'ChoseService', storeId });
  if (hasWeChat) open();
  else checkNavigate(open);
}
