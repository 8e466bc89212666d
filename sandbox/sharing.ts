import { skuOf } from './goods/catalogue';
import { book, movements } from './ledgers';
import type { Area } from './mall';
import { programCode } from './web/programCode';

/** Points for sharing, at most so often a day. */
const SHARED = { amount: 5, serviceType: 2 };
const REWARDS_A_DAY = 3;
const DAY = 86_400_000;

/** What is shared out of the app. */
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
    // What was shared and visited is counted elsewhere.
    'POST /goods/share/record/add': () => null,
    'POST /store/share/record/add': () => null,
  },
};
