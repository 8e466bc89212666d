import { ask, contextOf } from '../ask';
import type { Id } from '../records/common';
import type { Keyword } from '../records/search';
import type { OfStore } from '../records/stores';

export const stores = {
  storeInfoController: {
    queryStore: (request: OfStore) => contextOf(ask('POST /store/storeInfo', { body: request })),
    queryStoreUnlogin: (request: OfStore) => contextOf(ask('POST /store/unLogin/storeInfo', { body: request })),
    queryStoreHome: (storeId: Id) => contextOf(ask('GET /store/homeInfo/:storeId', { storeId })),
    queryStoreFront: (storeId: Id) => contextOf(ask('GET /store/homeInfoFront/:storeId', { storeId })),
    entryCoupons: (customerId: Id, storeId: Id) =>
      contextOf(ask('GET /store/storeCoupons/:storeId/:customerId', { storeId, customerId })),
    queryStoreDocument: (request: OfStore) => contextOf(ask('POST /store/storeDocument', { body: request })),
    queryStoreVip: (request: OfStore) => contextOf(ask('POST /store/storeVip', { body: request })),
    queryStoreVipFront: (request: OfStore) => contextOf(ask('POST /store/storeVipFront', { body: request })),
  },
  storeListController: {
    list: (request?: object) => contextOf(ask('POST /stores', { body: request })),
  },
  storeCateController: {
    list: (request: OfStore) => contextOf(ask('POST /storeCate', { body: request })),
  },
  storeFollowListController: {
    info: (request?: object) => contextOf(ask('POST /store/storeFollows', { body: request })),
  },
  storeFollowController: {
    isGoodsFollow: (request: OfStore) => contextOf(ask('POST /store/isStoreFollow', { body: request })),
    add: (request: OfStore) => contextOf(ask('POST /store/storeFollow', { body: request })),
    delete_: (request: { storeIds: Id[] }) => contextOf(ask('DELETE /store/storeFollow', { body: request })),
    storeFollowNum: () => contextOf(ask('GET /store/storeFollowNum')),
  },
  storeHistoryController: {
    query: () => contextOf(ask('GET /store/history')),
    add: (request: Keyword) => contextOf(ask('POST /store/history', { body: request })),
    delete_: () => contextOf(ask('DELETE /store/history')),
  },
  storeLevelController: {
    queryStoreCustomerLevel: (storeId: Id) => contextOf(ask('GET /store/customer/level/:storeId', { storeId })),
    queryStoreLevelList: (storeId: Id) => contextOf(ask('GET /store/level/list/:storeId', { storeId })),
  },
};
