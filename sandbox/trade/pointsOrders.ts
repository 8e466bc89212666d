import type { BodyOf } from '~/api/records';
import type { PointsTradeVO } from '~/api/records/membership';
import { ownAddress } from '../addresses';
import { checkBuyable } from '../goods/buyable';
import { countOf } from '../goods/carts';
import { known } from '../goods/known';
import { exchangedSku, pointsFor } from '../goods/points';
import { delivers, stockOf } from '../goods/stock';
import { balance, book } from '../ledgers';
import { type Area, type Asked, type Mall, pageOf, refuse } from '../mall';
import type { Customer } from '../people';
import { consigneeOf } from './commit';
import { show } from './purchase';
import { byPoints, ownTrade, placeOrders, settle, ship, type Trade, tradeRecord, tradesOf } from './trades';

const POINTS_EXCHANGE = 14;
const VIRTUAL = 1;
const CARD_COUPON = 2;

/** The goods that a customer wants for points, as the confirmation shows them. */
function itemOf(mall: Mall, { pointsGoodsId, num }: BodyOf<'POST /pointsTrade/exchange'>) {
  const sku = exchangedSku(pointsGoodsId);
  const { goods } = sku;
  const count = countOf(num);
  if (stockOf(mall, sku) < count) refuse('K050026', '积分商品库存不足');
  const orderTagVO = {
    virtualFlag: goods.traits.goodsType === VIRTUAL,
    electronicCouponFlag: goods.traits.goodsType === CARD_COUPON,
  };
  return {
    sku,
    pointsTradeConfirmItem: {
      supplier: {
        storeId: goods.shop.storeId,
        storeName: goods.shop.storeName,
        isSelf: goods.shop.companyType === 0,
      },
      tradeItem: {
        pointsGoodsId,
        skuId: sku.goodsInfoId,
        skuName: goods.name,
        pic: goods.pictures[0],
        specDetails: sku.specText,
        unit: goods.unit,
        num: count,
        points: pointsFor(sku),
        price: 0,
        splitPrice: 0,
      },
    },
    totalPoints: pointsFor(sku) * count,
    orderTagVO,
  };
}

type Commit = Pick<BodyOf<'POST /pointsTrade/commit'>, 'pointsGoodsId' | 'num' | 'consigneeId' | 'buyerRemark'>;

/** Takes the points and places the order. No payment follows. */
export function commit({ mall, me, body }: { mall: Mall; me: Customer; body: Commit }) {
  const { sku, pointsTradeConfirmItem, totalPoints, orderTagVO } = itemOf(mall, body);
  const { supplier, tradeItem } = pointsTradeConfirmItem;
  const isSent = !orderTagVO.virtualFlag && !orderTagVO.electronicCouponFlag;
  const address = isSent ? ownAddress({ mall, me }, body.consigneeId ?? '') : undefined;
  if (address && !delivers(sku, address)) refuse('K050053', '该地区不支持配送，请更改收货地址');
  if (balance(mall, 'points', me.customerId) < totalPoints) refuse('K010145', '当前积分不足');
  const [trade] = placeOrders(mall, me, [
    {
      customerId: me.customerId,
      orderType: 'POINTS_ORDER',
      supplier,
      tradeItems: [{ ...tradeItem, points: totalPoints }],
      tradePrice: { totalPrice: 0, points: totalPoints },
      consignee: address && consigneeOf(address),
      buyerRemark: body.buyerRemark,
      orderTag: orderTagVO,
      thirdPlatformTypes: [],
    },
  ]);
  if (!trade) return refuse('K999999', '下单失败');
  const reference = { orderNo: trade.id };
  book(mall, 'points', me.customerId, { amount: -totalPoints, serviceType: POINTS_EXCHANGE, reference });
  settle(mall, trade, '无需支付');
  return { tid: trade.id, points: totalPoints };
}

/** The app expects the points of one piece; stored orders hold those of the whole line. */
export function pointsTradeRecord(trade: Trade): PointsTradeVO {
  const record = tradeRecord(trade);
  const tradeItems = record.tradeItems.map((line) => ({ ...line, points: (line.points ?? 0) / line.num }));
  return { ...record, tradeItems };
}

const ordersOf = ({ mall, me }: Pick<Asked, 'mall' | 'me'>) => tradesOf(mall, me).filter(byPoints);

/** Orders that are paid with points alone. */
export const pointsOrders: Area = {
  customers: {
    'POST /pointsTrade/exchange': ({ mall, me, body }) => {
      const { sku, pointsTradeConfirmItem } = itemOf(mall, body);
      // Only checks the goods. The confirmation sends them again, so the customer's purchase for money stays unchanged.
      checkBuyable({ mall, me }, sku, pointsTradeConfirmItem.tradeItem.num);
    },
    'POST /pointsTrade/getExchangeItem': ({ mall, me, body }) => {
      const { sku, ...item } = itemOf(mall, body);
      show(mall, me, [{ skuId: sku.goodsInfoId }]);
      return item;
    },
    'POST /pointsTrade/commit': commit,
    'POST /points/trade/page': (question) => {
      const { flowState, payState } = question.body;
      const fits = ({ tradeState }: Trade) =>
        (!flowState || tradeState.flowState === flowState) && (!payState || tradeState.payState === payState);
      return pageOf(ordersOf(question).filter(fits).map(pointsTradeRecord), question.body);
    },
    'GET /points/trade/:tid': ({ mall, me, params }) => {
      const trade = ownTrade(mall, me, params.tid);
      return byPoints(trade) ? pointsTradeRecord(trade) : refuse('K050010', '订单不存在');
    },
  },
  liveIn: (mall, me) => {
    const order = (pointsGoodsId: string, buyerRemark = '') =>
      commit({ mall, me, body: { pointsGoodsId, num: 1, consigneeId: 'a1', buyerRemark } });
    ship(mall, ownTrade(mall, me, order(`p${known.pointsGoods}`, '请放前台').tid));
  },
};
