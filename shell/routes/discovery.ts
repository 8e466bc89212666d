import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';

/** The filters of the goods list. */
interface GoodsQuery {
  cateId?: Id;
  cateName?: string;
  queryString?: string;
  showGoBack?: boolean;
  /** A list, or its JSON text. */
  brandIds?: Id[] | string;
  labelIds?: Id[] | string;
  /** "level3": opened from a category of the third level. */
  level?: 'level2' | 'level3';
  /** The category of a page link. */
  cateUuid?: string;
  search?: { cateUuid2?: string };
  /** One store, or several joined by ",". */
  storeId?: Id;
  /** The goods that a camera search found. */
  searchIdList?: string[] | null;
  /** Exactly these goods. */
  goodsIds?: string[];
}

declare module '~/core/routes' {
  interface RouteParams {
    AllList: { cateId?: Id };
    AllListWithTarBar: { cateId?: Id };
    GoodsList: GoodsQuery;
    GoodsListWithoutBottom: GoodsQuery;
    GoodsList2: GoodsQuery;
    Search: { key?: 'goods' | 'supplier' | 'distribute' | 'distributeGoods' | 'groupon'; queryString?: string };
    CameraSearch: object;
    /** The favourite goods. */
    UserStore: { isEdit?: boolean };
    BrandCenter: object;
    Footprint: object;
  }
}

export const discoveryRoutes = {
  AllList: () => import('~/apps/all-list'),
  AllListWithTarBar: () => import('~/apps/all-list'),
  GoodsList: () => import('~/apps/goods-list'),
  GoodsListWithoutBottom: () => import('~/apps/goods-list'),
  GoodsList2: () => import('~/apps/goods-list'),
  Search: () => import('~/apps/search'),
  CameraSearch: () => import('~/apps/camera-search'),
  UserStore: () => import('~/apps/user-store'),
  BrandCenter: () => import('~/apps/brand-center'),
  Footprint: () => import('~/src/pages/footprint'),
} satisfies RouteTable;
