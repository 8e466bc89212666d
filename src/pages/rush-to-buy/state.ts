import { ask } from '~/api/ask';
import type { Time } from '~/api/records/promotions';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { pageSlice } from '~/core/state/slice';
import { withExtras } from '~/core/util/inTime';
import { parseJson } from '~/core/util/text';
import type { LinkRecord } from '~/tykit/biz/adverts/link';

interface State {
  /** Something is on sale now; absent until that is known. Otherwise there is no channel to show. */
  isOpen?: boolean;
  /** When the next sale begins, while there is none. */
  nextStart?: Time;
  /** 0 on sale now, 1 still to come. */
  activeKey: 0 | 1;
  flashBanner: readonly { artworkUrl?: string; link?: LinkRecord }[];
}

/** The next visit begins with what the last one knew. */
export const rushToBuyMain = pageSlice<State>('srcRushToBuyMain', 'SrcRushToBuy_', {
  isOpen: undefined,
  nextStart: undefined,
  activeKey: 0,
  flashBanner: [],
});

const askGoods = (promotionStatus: 0 | 1) => ask('POST /flashsale/promotion/goodsList', { body: { promotionStatus } });

/** Loads the channel, or brings it up to date. What does not come stays as it was. */
export async function load(): Promise<ApiResponse> {
  const [goods, setting] = await withExtras(askGoods(0), ask('GET /flashsale/get-promotion-setting'));
  const isOpen = succeeded(goods) && Boolean(goods.context.flashSaleGoodsVOPage?.content?.length);
  const next = succeeded(goods) && !isOpen ? await askGoods(1) : undefined;
  rushToBuyMain.set({
    ...(setting?.context && { flashBanner: parseJson<State['flashBanner']>(setting.context.imgJSON) ?? [] }),
    ...(succeeded(goods) && { isOpen, nextStart: next?.context?.flashSaleGoodsVOPage?.content?.[0]?.startTime }),
  });
  return goods;
}
