import { skuOf } from './goods/catalogue';
import { book, movements } from './ledgers';
import type { Area } from './mall';
import { programCode } from './web/programCode';

/** Points for sharing, rewarded `REWARDS_A_DAY` times a day. */
const SHARED = { amount: 5, serviceType: 2 };
const REWARDS_A_DAY = 3;
const DAY = 86_400_000;

/** Sharing out of the app: codes, and points as a reward. */
export const sharing: Area = {
  customers: {
    'GET /config/getSkuQrCode/:skuId': ({ params }) => programCode(skuOf(params.skuId).goodsInfoId),
    'POST /customer/points/share': ({ mall, me }) => {
      const rewards = movements(mall, 'points', me.customerId).filter(
        ({ serviceType, time }) => serviceType === SHARED.serviceType && mall.now() - time < DAY,
      );
      if (rewards.length < REWARDS_A_DAY) book(mall, 'points', me.customerId, SHARED);
      return null;
    },
    // The sandbox keeps no statistics of sharing.
    'POST /goods/share/record/add': () => null,
    'POST /store/share/record/add': () => null,
  },
};
