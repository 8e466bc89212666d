import type { PageResult } from '../../api/records/common';
import { Fetch } from '../../core/request/fetch';
import type { ListedSku } from '../../tykit/biz/goods/records';
import type { GoodsStatus } from '../../tykit/biz/goods/StatusCover';

export interface Favourite extends ListedSku {
  goodsStatus?: GoodsStatus;
}

export interface FollowPage {
  goodsInfoPage?: PageResult<Favourite> | null;
}

export const userStoreWebapi = {
  hasInvalidGoods: () => Fetch<boolean>('/goods/hasInvalidGoods'),
  deleteFollows: (goodsInfoIds: readonly string[]) =>
    Fetch('/goods/goodsFollow', { method: 'DELETE', body: JSON.stringify({ goodsInfoIds }) }),
  deleteInvalidGoods: () => Fetch('/goods/goodsFollows', { method: 'DELETE' }),
};
