import type { BodyOf } from '~/api/records';
import type { TradePageRequest } from '~/api/records/trade';
import { addresses, ownAddress } from '../addresses';
import { presaleOf } from '../goods/activities';
import { catalogue, skuOf } from '../goods/catalogue';
import { known } from '../goods/known';
import { delivers } from '../goods/stock';
import { type Area, type Asked, type Mall, pageOf, refuse } from '../mall';
import { type Customer, people } from '../people';
import { consigneeOf, order } from './commit';
import { cyclePurchase } from './cycles';
import { BY_DEPOSIT } from './deposit';
import { pointsTradeRecord } from './pointsOrders';
import { paidFor, payBack } from './receipts';
import {
  awaitsPayment,
  byPoints,
  orders,
  ownTrade,
  receive,
  redeem,
  settle,
  ship,
  type Trade,
  tradeRecord,
  tradesOf,
  voidTrade,
  waitsFor,
} from './trades';

const anyTrade = (mall: Mall, tid?: string): Trade =>
  tradesOf(mall).find(({ id }) => !tid || id === tid) ?? refuse('K050010', '订单不存在');

/** Filters by what an order waits for. All other values are compared with its state. */
const filters: Record<string, (trade: Trade) => boolean> = {
  NOT_PAID: waitsFor.payment,
  AUDIT: waitsFor.delivery,
  DELIVERED: waitsFor.receipt,
};
/** Whether an order matches the filters of a list. */
export const isAskedFor = (
  trade: Trade,
  { flowState, payState }: Pick<TradePageRequest, 'flowState' | 'payState'>,
): boolean =>
  (!payState || (filters[payState]?.(trade) ?? trade.tradeState.payState === payState)) &&
  (!flowState || (filters[flowState]?.(trade) ?? trade.tradeState.flowState === flowState));
const goodsTypeOf = ({ orderTag }: Trade) => (orderTag?.virtualFlag ? 1 : orderTag?.electronicCouponFlag ? 2 : 0);

function page({ mall, me, body }: Asked<BodyOf<'POST /trade/pageOptimize'>>) {
  const { keywords = '', goodsType, grouponFlag, ...paging } = body;
  const fits = (trade: Trade) =>
    !byPoints(trade) &&
    isAskedFor(trade, body) &&
    (!goodsType || goodsTypeOf(trade) === Number(goodsType)) &&
    (!grouponFlag || trade.tradeGroupon) &&
    (trade.id === keywords || trade.tradeItems.some(({ skuName }) => skuName.includes(keywords.trim())));
  return pageOf(tradesOf(mall, me).filter(fits).map(tradeRecord), paging);
}

function cancel({ mall, me, params }: Asked<unknown, 'tid'>): void {
  const trade = ownTrade(mall, me, params.tid);
  if (trade.tradeState.payState !== 'NOT_PAID') refuse('K050013', '订单已付款，不能取消');
  voidTrade(mall, trade, '买家取消订单');
}

/** Changes the address of delivery: once per order, and only before the goods are shipped. */
function redirect({ mall, me, body }: Asked<BodyOf<'PUT /trade/modifyConsigneeByBuyer'>>): void {
  const trade = ownTrade(mall, me, body.tid);
  const address = ownAddress({ mall, me }, body.deliveryAddressId);
  const { flowState, deliverStatus } = trade.tradeState;
  if (flowState === 'VOID') refuse('K050140', '订单已作废，不能修改地址');
  if (deliverStatus !== 'NOT_YET_SHIPPED') refuse('K050139', '商品已经发货，不能修改地址');
  if (trade.buyerHasModifiedConsignee) refuse('K050141', '收货地址只能修改一次');
  if (!trade.tradeItems.every(({ skuId }) => delivers(skuOf(skuId), address)))
    refuse('K050142', '部分商品在该地区不支持配送');
  trade.consignee = consigneeOf(address);
  trade.buyerHasModifiedConsignee = true;
}

/** Places an order as the checkout would, with the first address and the first of every choice. */
export function place(
  mall: Mall,
  customer: Customer,
  skuIds: string,
  num: number,
  { pickup, periods, invoice }: { pickup?: string; periods?: string; invoice?: string } = {},
): string | undefined {
  const items = skuIds.split(',').map((id) => {
    const isBookingSaleGoods = presaleOf(mall, skuOf(id))?.bookingType === 1;
    return { skuId: id, num, marks: isBookingSaleGoods ? { isBookingSaleGoods } : {} };
  });
  const [{ skuId } = { skuId: '' }] = items;
  const { goods } = skuOf(skuId);
  const [address] = goods.traits.goodsType ? [] : addresses(mall).of(customer.customerId);
  const [trade] = order(
    mall,
    customer,
    periods
      ? cyclePurchase(mall, { skuId, num, deliveryCycleNum: Number(periods) })
      : { items, ...(items.some(({ marks }) => marks.isBookingSaleGoods) && { way: BY_DEPOSIT }) },
    {
      consigneeId: address?.deliveryAddressId,
      storeCommitInfoList: [
        {
          storeId: goods.shop.storeId,
          ...(pickup && { pickupSettingId: Number(pickup) }),
          ...(invoice && {
            invoiceType: 0,
            generalInvoice: { title: invoice, flag: 0 },
            invoiceProjectName: '明细',
            invoiceAddressDetail: address?.deliveryAddress,
          }),
        },
      ],
    },
  );
  return trade?.id;
}

/** Orders after they were placed. */
export const orderArea: Area = {
  // Cancels overdue orders before each request, because that also returns points, coupons and cards.
  passTime: (mall) => void tradesOf(mall),
  customers: {
    'POST /trade/pageOptimize': page,
    'GET /trade/:tid': ({ mall, me, params }) => {
      const isHandedOutByMe = ({ id, community }: Trade) => id === params.tid && community?.leaderId === me.customerId;
      const trade = tradesOf(mall).find(isHandedOutByMe) ?? ownTrade(mall, me, params.tid);
      return byPoints(trade) ? pointsTradeRecord(trade) : tradeRecord(trade);
    },
    'GET /trade/cancel/:tid': cancel,
    'PUT /trade/modifyConsigneeByBuyer': redirect,
    'POST /trade/countdown/close': ({ mall, me }: Asked) => void orders(mall).unreminded.add(me.customerId),
  },
  everybody: {
    'GET /config/orderListShowType': () => ({ status: 1 }),
    'GET /orderConfig/simplify': () => ({ buyerModifyConsigneeFlag: true }),
    'GET /goods/isBuyCycle/:skuId': ({ params }) => Boolean(skuOf(params.skuId).goods.traits.buyCycle),
    'GET /trade/countdown/0': ({ mall, me }) => ({
      tradeVOList:
        me && !orders(mall).unreminded.has(me.customerId)
          ? tradesOf(mall, me).filter(awaitsPayment).map(tradeRecord)
          : [],
    }),
  },
  controls: {
    'place an order': {
      title:
        '替客户下一笔待付款订单（skuId 可填多个，以逗号分隔；pickup 为自提点编号，periods 为周期购期数，invoice 为发票抬头）',
      needs: ['account', 'skuId', 'num', 'pickup', 'periods', 'invoice'],
      run: (mall, { account = '13812345678', skuId = known.promotions, num = '2', ...ways }) => {
        const customer = people(mall).byAccount(account);
        return customer ? (place(mall, customer, skuId, Number(num), ways) ?? false) : false;
      },
    },
    'place many orders': {
      title: '替客户下很多笔订单，每笔一种商品',
      needs: ['times'],
      run: (mall, { account = '13812345678', times = '500' }) => {
        const customer = people(mall).byAccount(account) ?? refuse('K000004', '账号不存在');
        const common = catalogue.goods.filter(({ skus, traits: { goodsType, startSaleNum, activity } }) =>
          Boolean(skus[0]?.stock && !goodsType && !startSaleNum && !activity),
        );
        for (const { skus } of common.slice(100, 100 + Number(times)))
          place(mall, customer, skus[0]?.goodsInfoId ?? '', 1);
      },
    },
    'pay an order': {
      title: '外部支付成功（不填为最新订单）',
      needs: ['tid'],
      run: (mall, { tid }) => settle(mall, anyTrade(mall, tid), '第三方支付'),
    },
    'ship an order': {
      title: '商家发货（skuId 不填为全部）',
      needs: ['tid', 'skuId'],
      run: (mall, { tid, skuId }) => ship(mall, anyTrade(mall, tid), skuId ? [skuId] : undefined),
    },
    'receive an order': {
      title: '超过收货期限，订单自动完成',
      needs: ['tid'],
      run: (mall, { tid }) => receive(mall, anyTrade(mall, tid)),
    },
    'redeem a code': {
      title: '商家核销订单的提货码或核销码',
      needs: ['tid'],
      run: (mall, { tid }) => redeem(mall, anyTrade(mall, tid)),
    },
    'call an order off': {
      title: '商家作废订单',
      needs: ['tid'],
      run: (mall, { tid }) => {
        const trade = anyTrade(mall, tid);
        const paid = paidFor(trade);
        voidTrade(mall, trade, paid ? '商家作废订单，款项已原路退回' : '商家作废订单');
        payBack(mall, trade, paid, {});
      },
    },
  },
};
