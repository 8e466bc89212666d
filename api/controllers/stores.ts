import { path } from '../../core/request/path';
import { context, copy, deleteF, get, post } from '../operation';
import type { Id, MicroServicePage } from '../records/common';
import type { PageStoreVO, StoreCustomerFollowVO } from '../records/stores';

export const stores = {
  storeInfoController: {
    queryStore: post('/store/storeInfo', copy<object>, context<unknown>),
    queryStoreUnlogin: post('/store/unLogin/storeInfo', copy<object>, context<unknown>),
    queryStoreHome: get((storeId: Id) => path`/store/homeInfo/${storeId}`, context<unknown>),
    queryStoreFront: get((storeId: Id) => path`/store/homeInfoFront/${storeId}`, context<unknown>),
    entryCoupons: get(
      (customerId: Id, storeId: Id) => path`/store/storeCoupons/${storeId}/${customerId}`,
      context<unknown>,
    ),
    queryStoreDocument: post('/store/storeDocument', copy<object>, context<unknown>),
    queryStoreVip: post('/store/storeVip', copy<object>, context<unknown>),
    queryStoreVipFront: post('/store/storeVipFront', copy<object>, context<unknown>),
  },
  storeListController: {
    list: post('/stores', copy<object>, context<PageStoreVO>),
  },
  storeCateController: {
    list: post('/storeCate', copy<object>, context<unknown>),
  },
  storeFollowListController: {
    info: post('/store/storeFollows', copy<object>, context<MicroServicePage<StoreCustomerFollowVO>>),
  },
  storeFollowController: {
    isGoodsFollow: post('/store/isStoreFollow', copy<object>, context<unknown>),
    add: post('/store/storeFollow', copy<object>, context<unknown>),
    delete_: deleteF('/store/storeFollow', copy<object>, context<unknown>),
    storeFollowNum: get('/store/storeFollowNum', context<unknown>),
  },
  storeHistoryController: {
    query: get('/store/history', context<string[]>),
    add: post('/store/history', copy<object>, context<unknown>),
    delete_: deleteF('/store/history', {}, context<unknown>),
  },
  storeLevelController: {
    queryStoreCustomerLevel: get((storeId: Id) => path`/store/customer/level/${storeId}`, context<unknown>),
    queryStoreLevelList: get((storeId: Id) => path`/store/level/list/${storeId}`, context<unknown>),
  },
};
