import { config } from '~/core/config';
import { ask, contextOf } from '../ask';
import type { Id } from '../records/common';
import type {
  BargainGoodsVO,
  BargainJoinRequest,
  BargainPageRequest,
  DrawRequest,
  RedeemPrizeRequest,
} from '../records/games';

/** Lucky draws, and bargains that friends help with. */
export const games = {
  drawActivityController: {
    detailForWeb: (request: DrawRequest) => ask('POST /drawactivity/detailForWeb', { body: request }),
    getList: (request?: object) => contextOf(ask('POST /drawactivity/list', { body: request })),
    lotteryDraw: (request: DrawRequest) => ask('POST /drawactivity/lotteryDraw', { body: request }),
    unLoginDetail: (request: DrawRequest) => ask('POST /drawactivity/unLogin/detailForWeb', { body: request }),
    findCustomerInfo: () => ask('GET /pointsMall/customerInfo'),
  },
  drawRecordController: {
    getPrizeList: (request?: object) => contextOf(ask('POST /drawrecord/getRedeemPrizeList', { body: request })),
    redeemPrize: (request: RedeemPrizeRequest) => ask('POST /drawrecord/redeemPrize', { body: request }),
    getDrawrecordById: (id: Id) => contextOf(ask('GET /drawrecord/:id', { id })),
  },
  BargainActivityController: {
    getConfig: (configType: string) =>
      contextOf(ask('POST /config/unlogin/findByConfigType', { body: { configType } })),
    getById: (id: Id) => contextOf(ask('GET /bargaingoods/:id', { id })),
    getUnloginById: (id: Id) => contextOf(ask('GET /bargaingoods/unlogin/:id', { id })),
    my: (request?: object) => contextOf(ask('POST /bargainactivity/my', { body: request })),
    getPage: (request?: BargainPageRequest) => contextOf(ask('POST /bargaingoods/page', { body: request })),
    getUnloginPage: (request?: BargainPageRequest) =>
      contextOf(ask('POST /bargaingoods/unlogin/page', { body: request })),
  },
  BargainJoinRecordController: {
    join: (request: BargainJoinRequest) => contextOf(ask('POST /bargain/join', { body: request })),
    getList: (request?: object) => contextOf(ask('POST /bargainjoinrecord/list', { body: request })),
    getPage: (request?: object) => contextOf(ask('POST /bargainjoinrecord/page', { body: request })),
  },
  BargainRecordController: {
    originate: (request: Pick<BargainGoodsVO, 'bargainGoodsId'>) => ask('POST /bargain/originate', { body: request }),
    getQrCode: (bargainId: Id) =>
      contextOf(
        ask('GET /config/getBargainQrCode/:bargainId/:plugin', {
          bargainId,
          plugin: config.blended ? 'dadu-plugin-orbel-d' : 'null',
        }),
      ),
    getById: (bargainId: Id) => contextOf(ask('GET /bargain/:bargainId', { bargainId })),
    getPage: (request?: object) => contextOf(ask('POST /bargain/page', { body: request })),
  },
};
