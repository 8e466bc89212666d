import type { Area } from './mall';
import { ownTrade } from './trade/trades';
import { programCode } from './web/programCode';

/** Buying in groups. */
export const groups: Area = {
  customers: {
    'POST /groupon/order/check/:orderId': ({ mall, me, params }) => {
      ownTrade(mall, me, params.orderId);
      return { status: 0 };
    },
    'GET /groupon/invite/add/group/:grouponNo': ({ params }) => programCode(`group ${params.grouponNo}`),
    // What was shared and visited is counted elsewhere.
    'POST /groupon/share/record/add/share': () => null,
    'POST /groupon/share/record/add/visit': () => null,
  },
};
