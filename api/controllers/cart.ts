import type { ApiResponse } from '../../core/request/answer';
import { path } from '../../core/request/path';
import { front } from '../guest';
import { apiHttp } from '../http';
import { context, copy, deleteF, fresh, get, post, put, whole } from '../operation';
import type { CartCountRequest, CartDeleteRequest, CartInfo, CartRequest } from '../records/cart';
import type { Id } from '../records/common';
import type { RegionRequest } from '../records/customers';
import type { GiftsResponse } from '../records/promotions';
import { unconfirmed } from '../unconfirmed';

const contextOrEmpty = (answer: ApiResponse<CartInfo>): CartInfo => answer.context ?? {};

export const cart = {
  purchaseBaseController: {
    getCartInfo: post(() => fresh(`/site${front()}/cartInfo`), copy<CartRequest>, contextOrEmpty),
    getO2oCartInfo: post(() => fresh(`/o2o/site${front()}/cartInfo`), copy<CartRequest>, whole<CartInfo>),
    edit: put(() => fresh('/site/purchase'), copy<CartCountRequest>, whole<unknown>),
    delete_: deleteF(() => fresh('/site/purchase'), copy<CartDeleteRequest>, whole<unknown>),
    clearLoseGoods_: deleteF(() => fresh(unconfirmed.clearLoseGoods), copy<RegionRequest>, context<unknown>),
    getGifts: get((marketingId: Id) => path`/gift/${marketingId}`, context<GiftsResponse>),
    modifyGoodsMarketing: put(
      (goodsInfoId: Id, marketingId: Id) => fresh(path`/site/goodsMarketing/${goodsInfoId}/${marketingId}`),
      {},
      whole<unknown>,
    ),
    modifyO2oGoodsMarketing: put(
      (goodsInfoId: Id, marketingId: Id, storeId: Id) =>
        path`/o2o/site/goodsMarketing/${goodsInfoId}/${marketingId}/${storeId}`,
      {},
      whole<unknown>,
    ),
    calcMarketingByMarketingId: get(
      (marketingId: Id) => fresh(path`/site/${marketingId}/calcMarketingByMarketingId`),
      context<unknown>,
    ),
    calcMarketingByMarketingIdFront: async (marketingId: Id, request?: object) =>
      context(await apiHttp.post(path`/site/${marketingId}/calcMarketingByMarketingIdFront`, { ...request })),
  },
  platformAddressController: {
    getProvince: get('/platformaddress/province', context<unknown>),
    getCity: get((addrId: Id) => path`/platformaddress/city/${addrId}`, context<unknown>),
    getDistrict: get((addrId: Id) => path`/platformaddress/district/${addrId}`, context<unknown>),
    getStreet: get((addrId: Id) => path`/platformaddress/street/${addrId}`, context<unknown>),
    listByIds: post('/platformaddress/listByIds', copy<object>, context<unknown>),
    listByArea: get('/platformaddress/listLimitCity', context<unknown>),
    verifyAddress: post('/platformaddress/verifyAddress', copy<object>, context<unknown>),
    initAddressJson: get('/platformaddress/initAddressJson', context<unknown>),
  },
};
