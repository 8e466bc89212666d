import { config } from '../../core/config';
import { path } from '../../core/request/path';
import { context, copy, get, post, whole } from '../operation';
import type { Id } from '../records/common';
import type {
  BargainGoodsPage,
  BargainGoodsVO,
  BargainJoinRequest,
  BargainJoinResponse,
  BargainPage,
  BargainPageRequest,
  BargainVO,
  ConfigByTypeResponse,
  DrawDetailResponse,
  DrawRecordResponse,
  DrawRequest,
  DrawResultResponse,
  RedeemPrizeRequest,
} from '../records/games';

/** Lucky draws, and bargains that friends help with. */
export const games = {
  drawActivityController: {
    detailForWeb: post('/drawactivity/detailForWeb', copy<DrawRequest>, whole<DrawDetailResponse>),
    getList: post('/drawactivity/list', copy<object>, context<unknown>),
    lotteryDraw: post('/drawactivity/lotteryDraw', copy<DrawRequest>, whole<DrawResultResponse>),
    unLoginDetail: post('/drawactivity/unLogin/detailForWeb', copy<DrawRequest>, whole<DrawDetailResponse>),
    findCustomerInfo: get('/pointsMall/customerInfo', whole<{ pointsAvailable?: number }>),
  },
  drawRecordController: {
    getPrizeList: post('/drawrecord/getRedeemPrizeList', copy<object>, context<unknown>),
    redeemPrize: post('/drawrecord/redeemPrize', copy<RedeemPrizeRequest>, whole<DrawRecordResponse>),
    getDrawrecordById: get((id: Id) => path`/drawrecord/${id}`, context<DrawRecordResponse>),
  },
  BargainActivityController: {
    getConfig: post(
      '/config/unlogin/findByConfigType',
      (configType: string) => ({ configType }),
      context<ConfigByTypeResponse>,
    ),
    getById: get((id: Id) => path`/bargaingoods/${id}`, context<BargainGoodsVO>),
    getUnloginById: get((id: Id) => path`/bargaingoods/unlogin/${id}`, context<BargainGoodsVO>),
    my: post('/bargainactivity/my', copy<object>, context<unknown>),
    getPage: post('/bargaingoods/page', copy<BargainPageRequest>, context<BargainGoodsPage>),
    getUnloginPage: post('/bargaingoods/unlogin/page', copy<BargainPageRequest>, context<BargainGoodsPage>),
  },
  BargainJoinRecordController: {
    join: post('/bargain/join', copy<BargainJoinRequest>, context<BargainJoinResponse>),
    getList: post('/bargainjoinrecord/list', copy<object>, context<unknown>),
    getPage: post('/bargainjoinrecord/page', copy<object>, context<unknown>),
  },
  BargainRecordController: {
    originate: post('/bargain/originate', copy<Pick<BargainGoodsVO, 'bargainGoodsId'>>, whole<BargainVO>),
    getQrCode: get(
      (bargainId: Id) => path`/config/getBargainQrCode/${bargainId}/${config.blended ? 'dadu-plugin-orbel-d' : 'null'}`,
      context<string>,
    ),
    getById: get((bargainId: Id) => path`/bargain/${bargainId}`, context<BargainVO>),
    getPage: post('/bargain/page', copy<object>, context<BargainPage>),
  },
};
