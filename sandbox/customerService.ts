import { type Area, type Control, held } from './mall';
import { pagesOf } from './web/host';

/** The channels of the mall's customer service, and whether each is open. */
const channels = held(() => ({ weChat: true, qq: false, qiYu: false, chatPage: false }));
type Channel = keyof ReturnType<typeof channels>;

const titles: Record<Channel, string> = {
  weChat: '微信客服（1 开，0 关；groupStatus 1 为多个客服）',
  qq: 'QQ客服（1 开，0 关）',
  qiYu: '在线客服（1 开，0 关）',
  chatPage: '在线聊天页（1 开，0 关）',
};
/** Offers several WeChat services to choose from instead of one conversation. */
const weChatGroup = held(() => ({ isOn: false }));

const switches = Object.fromEntries(
  Object.entries(titles).map(([name, title]): [string, Control] => [
    `customer service: ${name}`,
    {
      title,
      needs: name === 'weChat' ? ['on', 'groupStatus'] : ['on'],
      run: (mall, { on = '1', groupStatus = '0' }) => {
        channels(mall)[name as Channel] = on === '1';
        if (name === 'weChat') weChatGroup(mall).isOn = groupStatus === '1';
      },
    },
  ]),
);

const weChatServices = [
  { serviceItemId: 1, customerServiceName: '售前咨询', serviceUrl: 'https://work.weixin.example/kfid/before' },
  {
    serviceItemId: 2,
    customerServiceName: '售后服务',
    serviceUrl: 'https://work.weixin.example/kfid/after',
    serviceIcon: '/pictures/1f6e0-fe0f.webp',
  },
];
const qqServices = [
  { serviceItemId: 11, customerServiceName: '客服小云', customerServiceAccount: '800012345' },
  { serviceItemId: 12, customerServiceName: '客服小福', customerServiceAccount: '800012346' },
];

/** Customer service. Stores have none of their own. */
export const customerService: Area = {
  customers: {
    'POST /system/aliyun/detail': ({ mall, headers }) =>
      channels(mall).chatPage ? `${pagesOf({ headers })}/mobile/pages/package-E/qiyu-kefu/index` : '',
  },
  everybody: {
    'GET /customerService/weChat/detail/:storeId': ({ mall }) => ({
      weChatOnlineServerRop: {
        status: Number(channels(mall).weChat),
        groupStatus: Number(weChatGroup(mall).isOn),
        serviceUrl: 'https://work.weixin.example/kfid/mall',
        enterpriseId: 'ww-mall',
      },
      weChatOnlineServerItemRopList: weChatServices,
    }),
    'GET /customerService/qq/detail/:storeId/:type': ({ mall }) => ({
      qqOnlineServerRop: { status: Number(channels(mall).qq) },
      qqOnlineServerItemRopList: qqServices,
    }),
    'GET /customerService/qiYu/detail/:storeId': ({ mall }) => ({
      qiYuOnlineServerRop: { status: Number(channels(mall).qiYu) },
    }),
  },
  controls: switches,
};
