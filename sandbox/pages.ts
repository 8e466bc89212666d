import { skuOf } from './goods/catalogue';
import { book, movements } from './ledgers';
import { type Area, type Asked, refuse } from './mall';
import { programCode } from './web/programCode';

/** Points for sharing, at most so often a day. */
const SHARED = { amount: 5, serviceType: 2 };
const REWARDS_A_DAY = 3;
const DAY = 86_400_000;

/** How customers reach the mall's service: by WeChat, in one conversation. */
const customerService = {
  weChatOnlineServerRop: {
    status: 1,
    groupStatus: 0,
    serviceUrl: 'https://work.weixin.example/kfid/mall',
    enterpriseId: 'ww-mall',
  },
};

/** What is shared out of the app, and what its web pages ask for. */
export const pages: Area = {
  customers: {
    'POST /distribution/miniProgram-code/distributionMiniProgramQrCode': ({ me, body }: Asked) =>
      programCode(`${skuOf(body.skuId).goodsInfoId} ${body.channel ?? ''} ${me.customerId}`),
    'GET /config/getSkuQrCode/:skuId': ({ params }) => programCode(skuOf(params.skuId).goodsInfoId),
    'POST /distributor-goods/add': ({ body }: Asked) => {
      if (!skuOf(body.goodsInfoId).goods.traits.commission) refuse('K030002', '该商品不参与分销');
    },
    'GET /groupon/invite/add/group/:grouponNo': ({ params }) => programCode(`group ${params.grouponNo}`),
    'POST /customer/points/share': ({ mall, me }) => {
      const rewards = movements(mall, 'points', me.customerId).filter(
        ({ serviceType, time }) => serviceType === SHARED.serviceType && mall.now() - time < DAY,
      );
      if (rewards.length < REWARDS_A_DAY) book(mall, 'points', me.customerId, SHARED);
      return null;
    },
    // What was shared and visited is counted elsewhere.
    'POST /goods/share/record/add': () => null,
    'POST /store/share/record/add': () => null,
    'POST /groupon/share/record/add/share': () => null,
    'POST /groupon/share/record/add/visit': () => null,
  },
  everybody: {
    'GET /customerService/weChat/detail/:storeId': () => customerService,
    // No chat page has been set up.
    'POST /system/aliyun/detail': () => '',
  },
};
