import { path } from '../../core/request/path';
import { context, copy, deleteF, get, post, put } from '../operation';
import type { Id } from '../records/common';
import type {
  AppMessagePageRequest,
  AppMessagePageResponse,
  PushCustomerEnableByIdResponse,
  PushCustomerEnableVO,
  QiyuDetail,
  QqDetail,
  UmengTokenAddRequest,
  WeChatDetail,
} from '../records/messages';

// Store 0 is the platform itself.
export const qqDetail = get(
  (storeId: Id, type: Id) => path`/customerService/qq/detail/${storeId}/${type}`,
  context<QqDetail>,
);
export const weChatDetail = get(
  (storeId: Id) => path`/customerService/weChat/detail/${storeId}`,
  context<WeChatDetail>,
);
export const qiyuChatDetail = get((storeId: Id) => path`/customerService/qiYu/detail/${storeId}`, context<QiyuDetail>);

/** Messages to the buyer, and ways to talk to the mall. */
export const messages = {
  messageController: {
    deleteById_: deleteF((id: Id) => path`/appMessage/delete/${id}`, {}, context<unknown>),
    page: post('/appMessage/page', copy<AppMessagePageRequest>, context<AppMessagePageResponse>),
    setMessageAllRead: put('/appMessage/setMessageAllRead', {}, context<unknown>),
    setMessageRead: put((id: Id) => path`/appMessage/setMessageRead/${id}`, {}, context<unknown>),
  },
  umengConfigController: {
    add: post('/umengConfig/addToken', copy<UmengTokenAddRequest>, context<unknown>),
    getConfigDetail: get('/umengConfig/getConfigDetail', context<PushCustomerEnableByIdResponse>),
    getUmengConfig: get('/umengConfig/getKey', context<unknown>),
    modifyConfig: post('/umengConfig/modifyConfig', copy<PushCustomerEnableVO>, context<unknown>),
  },
  qQServiceController: { qqDetail, weChatDetail },
};
