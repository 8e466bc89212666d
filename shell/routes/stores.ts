import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';
import type { UserCentre } from './user';

declare module '~/core/routes' {
  interface RouteParams {
    StoreMain: { storeId: Id };
    StoreGoodsList: {
      storeId: Id;
      storeCateId?: Id | null;
      cateName?: string | null;
      queryString?: string;
      showGoBack?: boolean;
    };
    StoreCateList: { storeId: Id };
    StoreSearch: { storeId: Id; queryString?: string };
    StoreList: { queryString?: string; showGoBack?: boolean };
    StoreAttention: { whereFrom?: UserCentre };
    StoreMember: { storeId: Id };
    StoreFile: { storeId: Id };
  }
}

export const storesRoutes = {
  StoreMain: () => import('~/apps/store-main'),
  StoreGoodsList: () => import('~/apps/store-goods-list'),
  StoreCateList: () => import('~/apps/store-cate-list'),
  StoreSearch: () => import('~/apps/store-search'),
  StoreList: () => import('~/apps/store-list'),
  StoreAttention: () => import('~/apps/store-attention'),
  StoreMember: () => import('~/apps/store-member'),
  StoreFile: () => import('~/apps/store-file'),
} satisfies RouteTable;
