import type { PageRequest, PageResult } from './common';
import type { GoodsFound, ListedSku } from './discovery';
import type { GoodsInfoVO } from './goods';
import { extra, record, value } from './request';

/** Goods that the customer has marked as favourites. */
export interface Favourite extends ListedSku {
  /** 0: can be bought, 1: sold out, other values: no longer sold. */
  goodsStatus?: number;
}

/** Goods that the customer has looked at. */
export interface Footprint extends Partial<GoodsInfoVO> {
  footmarkIdStr: string;
  viewTime?: string;
  /** The same values as for a favourite. */
  goodsStatus?: number;
}

/** The customer's favourites, and the goods that he has looked at. */
export const favouritesRequests = {
  'POST /goods/goodsFollows/new': record<GoodsFound<Favourite>, PageRequest>('reads'),
  'POST /goods/goodsFollow': value<unknown, { goodsInfoId: string }>(),
  'DELETE /goods/goodsFollow': value<unknown, { goodsInfoIds: readonly string[] }>(),
  /** Removes all favourites that can no longer be bought. */
  'DELETE /goods/goodsFollows': value(),
  'GET /goods/hasInvalidGoods': value<boolean>(),
  /** The newest first. */
  'POST /customer/goodsfootmark/page': record<PageResult<Footprint>, PageRequest>('reads'),
  'GET /customer/goodsfootmark/record/:skuId': extra(value('changes')),
  'DELETE /customer/goodsfootmark/delete-by-id-list': value<unknown, { footmarkIdList: readonly string[] }>(),
};
