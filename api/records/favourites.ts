import type { PageRequest, PageResult } from './common';
import type { GoodsFound, ListedSku } from './discovery';
import type { GoodsInfoVO } from './goods';
import { extra, record, value } from './request';

/** Goods that the customer has marked. */
export interface Favourite extends ListedSku {
  /** Whether they can be bought: 0 yes, 1 sold out, anything else: no longer. */
  goodsStatus?: number;
}

/** Goods that the customer looked at. */
export interface Footprint extends Partial<GoodsInfoVO> {
  footmarkIdStr: string;
  viewTime?: string;
  /** As of a favourite. */
  goodsStatus?: number;
}

/** What customers keep of the goods they saw. */
export const favouritesRequests = {
  'POST /goods/goodsFollows/new': record<GoodsFound<Favourite>, PageRequest>('reads'),
  'POST /goods/goodsFollow': value<unknown, { goodsInfoId: string }>(),
  'DELETE /goods/goodsFollow': value<unknown, { goodsInfoIds: readonly string[] }>(),
  /** Takes out all that can't be bought any more. */
  'DELETE /goods/goodsFollows': value(),
  'GET /goods/hasInvalidGoods': value<boolean>(),
  /** The newest first. */
  'POST /customer/goodsfootmark/page': record<PageResult<Footprint>, PageRequest>('reads'),
  'GET /customer/goodsfootmark/record/:skuId': extra(value('changes')),
  'DELETE /customer/goodsfootmark/delete-by-id-list': value<unknown, { footmarkIdList: readonly string[] }>(),
};
