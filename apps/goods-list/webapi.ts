import type { GoodsColumnShowResponse } from '../../api/records/system';
import { Fetch } from '../../core/request/fetch';
import type { HoverNavItem } from '../../tykit/goods/HoverNavMenu';
import type { Brand, Category, GoodsLabel, GoodsProperty } from '../../tykit/goods/records';
import { isFlashSale, querySpu } from '../../tykit/recommend/webapi';

/** How the mall shows lists of goods. */
export interface GoodsDisplay {
  /** 0: every row is a SKU; otherwise goods. */
  goodsShowType?: number;
  /** 0: small pictures. */
  imageShowType?: number;
  goodsPropertyVOS?: GoodsProperty[] | null;
}

/** What the answer for a page of goods says of all that were found. */
export interface GoodsFound {
  brandMap?: { [initial: string]: Brand[] } | null;
  brands?: Brand[] | null;
  cateList?: Category[] | null;
  goodsLabelVOList?: GoodsLabel[] | null;
  goodsPropertyVOS?: GoodsProperty[] | null;
}

export const goodsListWebapi = {
  queryGoodsShowType: () => Fetch<GoodsDisplay>('/config/goodsDisplayDefault'),
  fetchConfig: () => Fetch<GoodsColumnShowResponse>('/mobile/config/audit/goods-column-show'),
  querySpu,
  isFlashSale,
  getDistributeSetting: () =>
    Fetch<{ distributionSettingSimVO?: { shopOpenFlag?: number } }>('/distribute/setting-invitor'),
  getByMain: () => Fetch<{ hoverNavMobileVO?: { navItems?: HoverNavItem[] } }>('/hoverNavMobile/1'),
  findGoodsOutOfStockFlag: () => Fetch<{ outOfStockShow?: boolean }>('/goods/out-of-stock/flag'),
  commentConfig: () => Fetch<{ evaluate?: boolean }>('/systemGoodsEvaluateConfig/isGoodsEvaluate'),
};
