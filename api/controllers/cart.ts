import { ask, contextOf } from '../ask';
import { front } from '../guest';
import type { CartCountRequest, CartDeleteRequest, CartRequest } from '../records/cart';
import type { Id } from '../records/common';
import type { RegionRequest } from '../records/customers';
import type { GuestCalcRequest } from '../records/promotions';

export const cart = {
  purchaseBaseController: {
    /** An empty record if the request fails. */
    getCartInfo: async (request?: CartRequest) =>
      (await contextOf(ask(`POST /site${front()}/cartInfo?req`, { body: request }))) ?? {},
    getO2oCartInfo: (request?: CartRequest) => ask(`POST /o2o/site${front()}/cartInfo?req`, { body: request }),
    edit: (request: CartCountRequest) => ask('PUT /site/purchase?req', { body: request }),
    delete_: (request: CartDeleteRequest) => ask('DELETE /site/purchase?req', { body: request }),
    clearLoseGoods_: (request?: RegionRequest) => contextOf(ask('DELETE /site/clearLoseGoods?req', { body: request })),
    getGifts: (marketingId: Id) => contextOf(ask('GET /gift/:marketingId', { marketingId })),
    modifyGoodsMarketing: (goodsInfoId: Id, marketingId: Id) =>
      ask('PUT /site/goodsMarketing/:goodsInfoId/:marketingId?req', { goodsInfoId, marketingId }),
    modifyO2oGoodsMarketing: (goodsInfoId: Id, marketingId: Id, storeId: Id) =>
      ask('PUT /o2o/site/goodsMarketing/:goodsInfoId/:marketingId/:storeId', { goodsInfoId, marketingId, storeId }),
    calcMarketingByMarketingId: (marketingId: Id) =>
      contextOf(ask('GET /site/:marketingId/calcMarketingByMarketingId?req', { marketingId })),
    calcMarketingByMarketingIdFront: (marketingId: Id, request: GuestCalcRequest) =>
      contextOf(ask('POST /site/:marketingId/calcMarketingByMarketingIdFront', { marketingId, body: request })),
  },
  platformAddressController: {
    getProvince: () => contextOf(ask('GET /platformaddress/province')),
    getCity: (addrId: Id) => contextOf(ask('GET /platformaddress/city/:addrId', { addrId })),
    getDistrict: (addrId: Id) => contextOf(ask('GET /platformaddress/district/:addrId', { addrId })),
    getStreet: (addrId: Id) => contextOf(ask('GET /platformaddress/street/:addrId', { addrId })),
    listByIds: (request?: object) => contextOf(ask('POST /platformaddress/listByIds', { body: request })),
    listByArea: () => contextOf(ask('GET /platformaddress/listLimitCity')),
    verifyAddress: (request?: object) => contextOf(ask('POST /platformaddress/verifyAddress', { body: request })),
    initAddressJson: () => contextOf(ask('GET /platformaddress/initAddressJson')),
  },
};
