import { ask } from '~/api/ask';
import type { Time } from '~/api/records/promotions';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { pageSlice } from '~/core/state/slice';
import { withExtras } from '~/core/util/inTime';
import { parseJson } from '~/core/util/text';
import type { LinkRecord } from '~/tykit/biz/adverts/link';

interface State {
  /** Goods are on sale now; absent until that is known. */
  isOpen?: boolean;
  /** When the next sale begins. Only set while no sale is running. */
  nextStart?: Time;
  /** 0: running sale, 1: next sale. */
  activeKey: 0 | 1;
  flashBanner: readonly { artworkUrl?: string; link?: LinkRecord }[];
}

/** A new visit starts with the data of the last one. */
export const rushToBuyMain = pageSlice<State>('srcRushToBuyMain', 'SrcRushToBuy_', {
  isOpen: undefined,
  nextStart: undefined,
  activeKey: 0,
  flashBanner: [],
});

const askGoods = (promotionStatus: 0 | 1) => ask('POST /flashsale/promotion/goodsList', { body: { promotionStatus } });

/** Loads or updates the channel. Parts that fail to load keep their old content. */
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
