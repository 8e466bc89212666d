import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import type { ApiResponse } from '~/core/request/answer';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { onDevice, putSkuMarketingCache } from './guestCart';

/** Chooses the one promotion that a line of the cart takes part in. */
export const choosePromotion = (goodsInfoId: string, marketingId: Id): Promise<ApiResponse> =>
  isLoginOrNotOpen()
    ? ask('PUT /site/goodsMarketing/:goodsInfoId/:marketingId?req', { goodsInfoId, marketingId })
    : onDevice(putSkuMarketingCache(goodsInfoId, Number(marketingId)));
