import type { Id, PageRequest, PageResult } from './common';
import type { GoodsInfoVO } from './goods';
import { record, value } from './request';

/** A buyer's wish for goods that the mall doesn't have. */
export interface WishListVO {
  id: Id;
  /** Shown to the buyer. */
  wishIdNo?: string;
  /** 0 submitted, 1 being worked on, 2 achieved, 3 voided, 4 rejected. */
  status?: number;
  wishGoodsName?: string;
  /** Yuan. */
  expectPrice?: number;
  wishGoodsBrand?: string;
  /** Where they are sold: 0 JD, 1 Huawei. */
  platformType?: number;
  wishGoodsUrl?: string;
  imageList?: string[];
  wishGoodsDetail?: string;
  createTime?: string;
  cancelReason?: string;
  rejectReason?: string;
  /** The mall's goods that fulfil it. */
  goodsInfoId?: string;
}
/** The buyer's input for a wish. With an `id` it replaces an earlier one. */
export interface WishRequest {
  id?: Id;
  wishGoodsName: string;
  expectPrice: number | null;
  wishGoodsBrand: string;
  platformType: number;
  imageList: readonly string[];
  wishGoodsDetail: string;
  wishGoodsUrl: string;
}
export interface WishDetailResponse {
  wishListVO?: WishListVO;
  /** The goods that fulfil it. */
  goodsInfoVO?: GoodsInfoVO;
}
interface WishPageRequest extends PageRequest {
  /** A state; 5: not achieved. */
  status?: number;
  wishGoodsName?: string;
}

export interface HelpCenterArticleVO {
  id: Id;
  articleTitle?: string;
  /** HTML. */
  articleContent?: string;
  annexList?: { annex?: string; annexFileName?: string }[];
}
export interface HelpCenterArticleCateVO {
  id: Id;
  cateName?: string;
}
interface ArticlePageRequest extends PageRequest {
  articleCateId?: Id;
  articleTitle?: string;
  /** 1: for buyers. */
  putPerson?: number;
}

export const helpRequests = {
  'POST /wishlist/page': record<{ wishListVOPage?: PageResult<WishListVO> }, WishPageRequest>('reads'),
  'GET /wishlist/:id': record<WishDetailResponse>(),
  'DELETE /wishlist/:id': value(),
  'POST /wishlist/add': value<unknown, WishRequest>(),
  'PUT /wishlist/modify': value<unknown, WishRequest>(),
  'POST /helpCenterArticleCate/getCateList': record<
    { helpCenterArticleCateVOList?: HelpCenterArticleCateVO[] },
    { platformType: 1 }
  >('reads'),
  'POST /helpCenterArticle/page': record<
    { helpCenterArticleVOPage?: PageResult<HelpCenterArticleVO> },
    ArticlePageRequest
  >('reads'),
  'GET /helpCenterArticle/:id': record<{ helpCenterArticleVO?: HelpCenterArticleVO }>(),
  /** Votes on whether an article has solved the buyer's problem. */
  'GET /helpCenterArticle/clickSolve/:id': value('changes'),
  'GET /helpCenterArticle/clickUnresolved/:id': value('changes'),
};
