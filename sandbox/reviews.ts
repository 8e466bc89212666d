import type { BodyOf } from '../api/records';
import type { GoodsEvaluateVO, OrderLineRequest } from '../api/records/evaluations';
import type { TradeItemVO } from '../api/records/trade';
import { type Goods, shops, skuOf } from './goods/catalogue';
import { type Area, type Asked, held, type Mall, pageOf, refuse } from './mall';
import { writeTime } from './time';
import { kept } from './trade/returned';
import { ownTrade, type Trade, tradesOf } from './trade/trades';

/** A review that a customer of this mall has written about goods he bought. */
export interface Review extends GoodsEvaluateVO {
  evaluateId: string;
  orderNo: string;
  customerId: string;
}

/** All reviews, the newest first, and ids of the orders whose store has been rated. */
const book = held(() => ({ reviews: [] as Review[], marked: new Set<string>() }));

export const reviewById = (mall: Mall, id: string): Review | undefined =>
  book(mall).reviews.find(({ evaluateId }) => evaluateId === id);
export const reviewOn = (mall: Mall, tid: string, skuId?: string): Review | undefined =>
  book(mall).reviews.find((review) => review.orderNo === tid && review.goodsInfoId === skuId);
export const reviewsOn = (mall: Mall, goods: Goods): Review[] =>
  book(mall).reviews.filter(({ goodsInfoId }) => goods.skus.some((sku) => sku.goodsInfoId === goodsInfoId));

type Question = Pick<Asked, 'mall' | 'me'>;

/** Only received orders can be reviewed. */
const received = ({ mall, me }: Question) =>
  tradesOf(mall, me).filter(({ tradeState }) => tradeState.flowState === 'COMPLETED');

export const linesToReview = (question: Question): { trade: Trade; line: TradeItemVO }[] =>
  received(question).flatMap((trade) =>
    kept(trade).flatMap((line) =>
      line.part !== 'tradeItems' || reviewOn(question.mall, trade.id, line.skuId) ? [] : { trade, line },
    ),
  );
/** Orders without a store have none to rate. */
const ordersToMark = (question: Question) =>
  received(question).filter(({ id, supplier }) => supplier && !book(question.mall).marked.has(id));
const written = ({ mall, me }: Question) => book(mall).reviews.filter(({ customerId }) => customerId === me.customerId);

const storeOf = (storeId: unknown) => {
  const shop = shops.find((one) => String(one.storeId) === String(storeId));
  return shop && { storeId: shop.storeId, storeName: shop.storeName, storeLogo: shop.storeLogo };
};

/** The goods that a review is about: a line of the buyer's own order, or a SKU that another customer has bought. */
function subject({ mall, me, body }: Asked<OrderLineRequest>) {
  const { skuId, tid = '' } = body;
  const trade = tradesOf(mall, me).find(({ id }) => id === tid);
  const line = trade?.tradeItems.find((item) => !skuId || item.skuId === skuId);
  const sku = skuOf(line?.skuId ?? skuId);
  return {
    storeTobe: !trade || book(mall).marked.has(tid),
    storeVO: storeOf(sku.goods.shop.storeId),
    tid,
    tradeVO: {
      skuId: sku.goodsInfoId,
      skuName: sku.goods.name,
      pic: sku.goods.pictures[0],
      specDetails: sku.specText,
    },
  };
}

function add({ mall, me, body }: Asked<BodyOf<'POST /goodsEvaluate/add'>>): void {
  const { goodsEvaluateAddRequest: goods, storeEvaluateAddRequestList: store, goodsEvaluateImageAddRequest } = body;
  const trade = ownTrade(mall, me, goods?.orderNo ?? store?.orderNo ?? '');
  if (trade.tradeState.flowState !== 'COMPLETED') refuse('K030001', '确认收货后才能评价');
  const { reviews, marked } = book(mall);
  const marks = [store?.goodsScore, store?.serverScore, store?.logisticsScore];
  const isMarked = marks.every(Boolean);
  if (!goods?.evaluateScore) {
    if (!isMarked) refuse('K000009', '请先评分');
    if (marked.has(trade.id)) refuse('K030001', '该店铺已评价');
  } else {
    const line = trade.tradeItems.find(({ skuId }) => skuId === goods.goodsInfoId) ?? refuse('K030001', '商品不存在');
    if (reviewOn(mall, trade.id, line.skuId)) refuse('K030001', '该商品已评价');
    const evaluateId = `own${reviews.length + 1}`;
    reviews.unshift({
      evaluateId,
      customerId: me.customerId,
      orderNo: trade.id,
      goodsInfoId: line.skuId,
      goodsInfoName: line.skuName,
      goodsImg: line.pic,
      specDetails: line.specDetails,
      storeId: trade.supplier?.storeId,
      buyTime: writeTime(trade.createTime),
      isAnonymous: goods.isAnonymous ?? 0,
      customerName: me.name,
      headimgurl: me.avatar,
      evaluateScore: goods.evaluateScore,
      evaluateContent: goods.evaluateContent,
      evaluateTime: writeTime(mall.now()),
      evaluateImageList: (goodsEvaluateImageAddRequest ?? []).map((image, place) => ({
        ...image,
        imageId: `${evaluateId}-${place}`,
      })),
    });
  }
  if (isMarked) marked.add(trade.id);
}

/** Customers' reviews, and the orders that still wait for one. */
export const reviews: Area = {
  customers: {
    'GET /goodsTobeEvaluate/getGoodsTobeEvaluateNum': (question) => linesToReview(question).length,
    'GET /storeTobeEvaluate/getStoreTobeEvaluateNum': (question) => ordersToMark(question).length,
    'GET /goodsEvaluate/getGoodsEvaluateNum': (question) => written(question).length,
    'POST /goodsTobeEvaluate/pageGoodsTobeEvaluate': (question) => ({
      goodsTobeEvaluateVOPage: pageOf(
        linesToReview(question).map(({ trade, line }) => ({
          goodsInfoId: line.skuId,
          goodsInfoName: line.skuName,
          goodsImg: line.pic,
          goodsSpecDetail: line.specDetails,
          storeId: trade.supplier?.storeId,
          storeName: trade.supplier?.storeName,
          orderNo: trade.id,
          buyTime: writeTime(trade.createTime),
        })),
        question.body,
      ),
    }),
    'POST /storeTobeEvaluate/pageStoreTobeEvaluate': (question) => ({
      storeTobeEvaluateVOPage: pageOf(
        ordersToMark(question).map(({ id, supplier, tradeItems, createTime }) => ({
          storeId: supplier?.storeId ?? 0,
          storeName: supplier?.storeName,
          storeLogo: storeOf(supplier?.storeId)?.storeLogo,
          orderNo: id,
          goodsNum: tradeItems.reduce((all, { num }) => all + num, 0),
          buyTime: writeTime(createTime),
        })),
        question.body,
      ),
    }),
    'POST /goodsEvaluate/page': (question) => ({ goodsEvaluateVOPage: pageOf(written(question), question.body) }),
    'POST /goodsEvaluate/getGoodsAndStore': subject,
    'POST /goodsEvaluate/add': add,
  },
};
