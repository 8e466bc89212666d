import type { Area } from './mall';

/** How customers reach the mall's service: by WeChat, in one conversation. */
const customerService = {
  weChatOnlineServerRop: {
    status: 1,
    groupStatus: 0,
    serviceUrl: 'https://work.weixin.example/kfid/mall',
    enterpriseId: 'ww-mall',
  },
};

/** Customer service, help articles and wishes. */
export const help: Area = {
  everybody: {
    'GET /customerService/weChat/detail/:storeId': () => customerService,
    'GET /customerService/qq/detail/:storeId/:type': () => ({ qqOnlineServerRop: { status: 0 } }),
    'GET /customerService/qiYu/detail/:storeId': () => ({ qiYuOnlineServerRop: { status: 0 } }),
    // No chat page has been set up.
    'POST /system/aliyun/detail': () => '',
  },
};
