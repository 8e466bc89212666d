import type { Id } from '~/api/records/common';
import type { FreightInfo } from '~/api/records/unconfirmed';
import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';

type Collected = Pick<RouteParams['GoodsListPromotion'], 'goodsInfoIds' | 'tradeType'> & { storeId?: Id };

/** Opens the list of goods with which the buyer can reach a store's threshold for free delivery. */
export function collectGoods(freight: FreightInfo, { storeId = '', ...params }: Collected): void {
  const { freightTemplateType: type } = freight;
  msg.emit('router: goToNext', {
    routeName: 'GoodsListPromotion',
    mid: freight.freightTemplateId ?? '',
    freightTemplateType: type === 0 || type === 1 ? type : '',
    providerStoreId: freight.providerStoreId ?? '',
    storeId,
    freeId: freight.freeId ?? '',
    freightDescribe: freight.freightDescribe ?? '',
    ...params,
  });
}
