import type { HoverNavItem } from '../../tykit/biz/goods/HoverNavMenu';
import type { Brand, Category, GoodsLabel, GoodsProperty } from '../../tykit/biz/goods/records';
import { settingOf } from '../../tykit/biz/goods/settings';
import { isFlashSale, querySpu } from '../../tykit/biz/recommend/webapi';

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
  queryGoodsShowType: () => settingOf<GoodsDisplay>('/config/goodsDisplayDefault'),
  querySpu,
  isFlashSale,
  getByMain: () => settingOf<{ hoverNavMobileVO?: { navItems?: HoverNavItem[] } }>('/hoverNavMobile/1'),
  findGoodsOutOfStockFlag: () => settingOf<{ outOfStockShow?: boolean }>('/goods/out-of-stock/flag'),
};
