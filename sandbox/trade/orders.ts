import { known } from '../goods/known';
import { type Area, type Asked, type Mall, refuse } from '../mall';
import { people } from '../people';
import { order } from './commit';
import { awaitsPayment, orders, ownTrade, settle, ship, type Trade, tradeRecord, tradesOf, voidTrade } from './trades';

const anyTrade = (mall: Mall, tid?: string): Trade =>
  tradesOf(mall).find(({ id }) => !tid || id === tid) ?? refuse('K050010', '订单不存在');

/** Orders after they were made: looked at, sent, received. */
export const orderArea: Area = {
  customers: {
    'GET /trade/:tid': ({ mall, me, params }) => tradeRecord(ownTrade(mall, me, params.tid)),
    'POST /trade/countdown/close': ({ mall, me }: Asked) => void orders(mall).unreminded.add(me.customerId),
  },
  everybody: {
    'GET /trade/countdown/0': ({ mall, me }) => ({
      tradeVOList:
        me && !orders(mall).unreminded.has(me.customerId)
          ? tradesOf(mall, me).filter(awaitsPayment).map(tradeRecord)
          : [],
    }),
  },
  controls: {
    'place an order': {
      title: '替客户下一笔待付款订单',
      needs: ['account'],
      run: (mall, { account = '13812345678', skuId = known.promotions, num = '2' }) => {
        const customer = people(mall).byAccount(account);
        return customer ? order(mall, customer, { wishes: [{ skuId, num: Number(num) }] })[0]?.id : false;
      },
    },
    'pay an order': {
      title: '外部支付成功（不填为最新订单）',
      needs: ['tid'],
      run: (mall, { tid }) => settle(anyTrade(mall, tid)),
    },
    'ship an order': {
      title: '商家发货（skuId 不填为全部）',
      needs: ['tid', 'skuId'],
      run: (mall, { tid, skuId }) => ship(mall, anyTrade(mall, tid), skuId ? [skuId] : undefined),
    },
    'call an order off': {
      title: '商家作废订单',
      needs: ['tid'],
      run: (mall, { tid }) => voidTrade(mall, anyTrade(mall, tid)),
    },
  },
};
