import { ask, contextOf } from '../ask';
import type { Id } from '../records/common';
import type { AppMessagePageRequest, PushCustomerEnableVO, UmengTokenAddRequest } from '../records/messages';

// Store 0 is the platform itself.
export const qqDetail = (storeId: Id, type: Id) =>
  contextOf(ask('GET /customerService/qq/detail/:storeId/:type', { storeId, type }));
export const weChatDetail = (storeId: Id) => contextOf(ask('GET /customerService/weChat/detail/:storeId', { storeId }));
export const qiyuChatDetail = (storeId: Id) => contextOf(ask('GET /customerService/qiYu/detail/:storeId', { storeId }));

/** Messages to the buyer, and ways to talk to the mall. */
export const messages = {
  messageController: {
    deleteById_: (id: Id) => contextOf(ask('DELETE /appMessage/delete/:id', { id })),
    page: (request?: AppMessagePageRequest) => contextOf(ask('POST /appMessage/page', { body: request })),
    setMessageAllRead: () => contextOf(ask('PUT /appMessage/setMessageAllRead')),
    setMessageRead: (id: Id) => contextOf(ask('PUT /appMessage/setMessageRead/:id', { id })),
  },
  umengConfigController: {
    add: (request?: UmengTokenAddRequest) => contextOf(ask('POST /umengConfig/addToken', { body: request })),
    getConfigDetail: () => contextOf(ask('GET /umengConfig/getConfigDetail')),
    getUmengConfig: () => contextOf(ask('GET /umengConfig/getKey')),
    modifyConfig: (request?: PushCustomerEnableVO) =>
      contextOf(ask('POST /umengConfig/modifyConfig', { body: request })),
  },
  qQServiceController: { qqDetail, weChatDetail },
};
