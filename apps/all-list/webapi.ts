import type { Id } from '../../api/records/common';
import type { ApiResponse } from '../../core/request/answer';
import { Fetch } from '../../core/request/fetch';
import { isLoginOrNotOpen } from '../../tykit/biz/account/loggedIn';
import {
  clickCates,
  getRecommendation,
  getUnLoginRecommendation,
  type Recommendation,
} from '../../tykit/biz/recommend/webapi';

/** A category of the tree, which has three levels; among recommendations also a brand. */
export interface Category {
  cateId?: Id;
  cateName?: string | null;
  cateImg?: string | null;
  /** 0: it is shown. */
  isDefault?: number | string;
  goodsCateList?: Category[] | null;
  /** A brand's; on a group it says that the group holds brands. */
  brandId?: Id;
  brandName?: string | null;
  logo?: string | null;
}

export interface CategoryRecommendation extends Recommendation {
  goodsBrandVOList?: Category[] | null;
}

/** The category screen's place among those that recommend. */
const type = '9';

export const categoryWebapi = {
  /** The whole tree, as JSON text. */
  getAllCates: () => Fetch<string>('/goods/allGoodsCates'),
  queryOpenStatus: () =>
    Fetch<{ isOpen?: boolean; title?: string | null }>('/intelligent-recommendation/queryOpenStatus'),
  getRecommendation: (): Promise<ApiResponse<CategoryRecommendation>> =>
    (isLoginOrNotOpen() ? getRecommendation : getUnLoginRecommendation)({ type, recommendType: 1 }),
  clickCates: (click: { cateId?: Id; recommendType?: number }) => clickCates({ ...click, type }),
};
