import type { NpOrderVO } from '~/api/records/history';
import { cents, sum } from '../amounts';
import { catalogue, skuOf } from '../goods/catalogue';
import { known } from '../goods/known';
import { type Area, held, pageOf, refuse } from '../mall';
import { people } from '../people';
import { writeTime } from '../time';

/** Customers' orders from the mall's former system, the newest first. */
const oldOrders = held(() => new Map<string, NpOrderVO[]>());

const DAY = 24 * 3_600_000;
/** Final states that the old orders take in turn: received, void, refunded, complete. */
const ENDS = [24, 3, 4, 17, 11];

/** Today's filters for orders, with the state codes of the former system. */
const statesOf: Record<string, readonly number[]> = {
  NOT_PAID: [0],
  AUDIT: [1],
  DELIVERED: [2],
  COMPLETED: [3, 10, 11, 24],
  VOID: [4],
};

/** Invents an old order of one to six kinds of goods. Every fifth has a gift, every seventh is a download. */
function oldOrder(at: number, newest: number): NpOrderVO {
  const skus = [known.plain, known.severalSpecs, known.pointsPrice].map(skuOf);
  const shelf = [...skus, ...catalogue.goods.slice(40 + at, 43 + at).flatMap((goods) => goods.skus.slice(0, 1))];
  const lines = shelf.slice(0, (at % 6) + 1).map(({ goodsInfoId, goods, specText, price }, line) => {
    const isGift = line === 1 && at % 5 === 1;
    return {
      skuId: goodsInfoId,
      pic: goods.pictures[0],
      orderGoodsInfoName: goods.name,
      specDetails: specText,
      goodsInfoPrice: isGift ? 0 : price,
      buyPoint: goods.traits.buyPoint ?? 0,
      goodsInfoNum: (line % 2) + 1,
      isGift,
    };
  });
  const time = newest - at * 9 * DAY;
  const orderId = `${writeTime(time).replace(/\D/g, '').slice(0, 8)}${String(at + 1).padStart(4, '0')}`;
  return {
    orderId,
    orderCode: `NP${orderId}`,
    orderStatus: ENDS[at % ENDS.length],
    orderPrice: sum(lines.map(({ goodsInfoPrice, goodsInfoNum }) => cents(goodsInfoPrice * goodsInfoNum))),
    payTime: writeTime(time),
    npOrderGoodsVOList: lines,
    ...(at % 7 !== 6 && {
      shoppingAddrId: 'np1',
      shippingPerson: '林小满',
      shippingPhone: '13812345678',
      shippingProvince: '浙江省',
      shippingCity: '杭州市',
      shippingCounty: '西湖区',
      shippingAddress: '文三路90号3幢1201室',
    }),
  };
}

/** Orders from the mall's former system. They can only be read. */
export const history: Area = {
  customers: {
    'POST /nporder/page': ({ mall, me, body: { flowState, payState, ...paging } }) => {
      const states = [flowState, payState].flatMap((state) => (state ? [statesOf[state] ?? []] : []));
      const orders = oldOrders(mall).get(me.customerId) ?? [];
      const fits = ({ orderStatus = -1 }: NpOrderVO) => states.every((codes) => codes.includes(orderStatus));
      return { npOrderVOPage: pageOf(orders.filter(fits), paging) };
    },
    'GET /nporder/:oId': ({ mall, me, params }) => ({
      npOrderVO:
        oldOrders(mall)
          .get(me.customerId)
          ?.find(({ orderId }) => orderId === params.oId) ?? refuse('K050010', '订单不存在'),
    }),
  },
  controls: {
    'take over old orders': {
      title: '从旧商城迁入客户的历史订单（times 为笔数）',
      needs: ['times'],
      run: (mall, { account = '13812345678', times = '6' }) => {
        const customer = people(mall).byAccount(account) ?? refuse('K000004', '账号不存在');
        const newest = mall.now() - 400 * DAY;
        const orders = Array.from({ length: Number(times) }, (_, at) => oldOrder(at, newest));
        oldOrders(mall).set(customer.customerId, orders);
        return orders[0]?.orderId;
      },
    },
  },
};
