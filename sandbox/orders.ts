import { known } from './goods/known';
import { type Area, type Asked, held, type Mall } from './mall';
import { people } from './people';
import { writeTime } from './time';

interface TradeItem {
  skuId: string;
  skuName: string;
  pic: string;
  price: number;
  num: number;
}

/** An order of one store. Its states are those of the order screens. */
export interface Trade {
  id: string;
  customerId: string;
  tradeItems: TradeItem[];
  tradeState: { flowState: string; payState: 'NOT_PAID' | 'PAID'; deliverStatus: string };
  tradePrice: { totalPrice: number; discountsPrice: number; pointsPrice: number };
  createTime: number;
  orderTimeOut: number;
}

const HALF_AN_HOUR = 30 * 60_000;

/** All orders of the mall, and who does not want to be reminded of his. */
export const orders = held(() => ({ trades: [] as Trade[], unreminded: new Set<string>() }));

const awaitsPayment = (mall: Mall) => (trade: Trade) =>
  trade.tradeState.payState === 'NOT_PAID' && trade.tradeState.flowState !== 'VOID' && trade.orderTimeOut > mall.now();

/** Takes an order on: awaiting payment for half an hour. */
export function placeOrder(mall: Mall, customerId: string, tradeItems: TradeItem[], discountsPrice = 0): Trade {
  const { trades, unreminded } = orders(mall);
  const sum = tradeItems.reduce((all, { price, num }) => all + price * num, 0);
  const trade: Trade = {
    id: `O${writeTime(mall.now()).replace(/\D/g, '')}${String(trades.length + 1).padStart(3, '0')}`,
    customerId,
    tradeItems,
    tradeState: { flowState: 'AUDIT', payState: 'NOT_PAID', deliverStatus: 'NOT_YET_SHIPPED' },
    tradePrice: { totalPrice: sum - discountsPrice, discountsPrice, pointsPrice: 0 },
    createTime: mall.now(),
    orderTimeOut: mall.now() + HALF_AN_HOUR,
  };
  trades.unshift(trade);
  unreminded.delete(customerId);
  return trade;
}

export const orderArea: Area = {
  customers: {
    'POST /trade/countdown/close': ({ mall, me }: Asked) => void orders(mall).unreminded.add(me.customerId),
  },
  everybody: {
    'GET /trade/countdown/0': ({ mall, me }) => {
      const { trades, unreminded } = orders(mall);
      if (!me || unreminded.has(me.customerId)) return { tradeVOList: [] };
      const mine = trades.filter(({ customerId }) => customerId === me.customerId).filter(awaitsPayment(mall));
      return { tradeVOList: mine.map((trade) => ({ ...trade, orderTimeOut: writeTime(trade.orderTimeOut) })) };
    },
  },
  controls: {
    'place an order': {
      title: '替客户下一笔待付款订单',
      needs: ['account'],
      run: (mall, { account = '13812345678' }) => {
        const customer = people(mall).byAccount(account);
        if (!customer) return false;
        const goods = {
          skuId: known.plain,
          skuName: '高山云雾绿茶 250g 礼盒装',
          pic: '/pictures/1f375.webp',
          price: 128,
          num: 1,
        };
        return placeOrder(mall, customer.customerId, [goods], 5).id;
      },
    },
  },
};
