import { skuOf } from './goods/catalogue';
import { type Area, type Asked, refuse } from './mall';
import { programCode } from './web/programCode';

/** Customers who resell goods for a commission: their shop, their earnings and whom they invite. */
export const distribution: Area = {
  customers: {
    'GET /distribute/distributor-info': ({ me }) => ({
      distributionCustomerVO: { distributorFlag: me.distributorFlag ?? 0, forbiddenFlag: 0 },
    }),
    'POST /distribution/miniProgram-code/distributionMiniProgramQrCode': ({ me, body }: Asked) =>
      programCode(`${skuOf(body.skuId).goodsInfoId} ${body.channel ?? ''} ${me.customerId}`),
    'POST /distributor-goods/add': ({ body }: Asked) => {
      if (!skuOf(body.goodsInfoId).goods.traits.commission) refuse('K030002', '该商品不参与分销');
    },
    'POST /trade/getCommission': () => ({ commission: 0 }),
  },
  everybody: {
    'GET /distribute/setting-invitor': () => ({ distributionSettingSimVO: { openFlag: 1, shopOpenFlag: 1 } }),
  },
};
