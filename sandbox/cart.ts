import type { GuestCalcRequest } from '../api/records/promotions';
import { cents } from './amounts';
import { couponLabels } from './couponOffers';
import { checkBuyable } from './goods/buyable';
import { carts, countOf, type GuestLine, type Line } from './goods/carts';
import { findSku, type Sku, skuOf } from './goods/catalogue';
import { freightRules } from './goods/freight';
import { levelRecords, missing, offered, reached } from './goods/offers';
import { isBundle, isExtra, type Promotion, promotionById, promotionsOf } from './goods/promotions';
import { labelsOf, priceOf, skuRecord, statusOf, stepsOf, type Viewer } from './goods/record';
import { shopRecord } from './goods/shops';
import type { Place } from './goods/stock';
import { type Area, type Asked, held, refuse, type Visit } from './mall';
import { firstCustomer } from './people';
import { reduction } from './trade/purchase';

const MOST_KINDS = 50;
const FIXED_PRICE = 3;
const EXCHANGE = 8;

type Buyer = Pick<Asked, 'mall' | 'me'>;
interface Wanted {
  goodsInfoId: string;
  count: number;
}

/** Adds pieces to those that are in the cart already. When one SKU is refused, none is added. */
function addToCart({ mall, me }: Buyer, wanted: Wanted[]): void {
  let lines = carts(mall).of(me);
  for (const { goodsInfoId, count } of wanted) {
    const sku = skuOf(goodsInfoId);
    const earlier = lines.find((line) => line.goodsInfoId === sku.goodsInfoId);
    const total = count + (earlier?.count ?? 0);
    checkBuyable({ mall, me }, sku, total);
    lines = earlier
      ? lines.map((line) => (line === earlier ? { ...line, count: total } : line))
      : [{ goodsInfoId: sku.goodsInfoId, count, firstPurchasePrice: priceOf({ mall, me }, sku, count) }, ...lines];
  }
  if (lines.length > MOST_KINDS) refuse('K050031', '购物车容量达到50种上限！');
  carts(mall).set(me, lines);
}

const keep = ({ mall, me }: Buyer, isKept: (line: Line) => boolean) =>
  carts(mall).set(me, carts(mall).of(me).filter(isKept));

type Batch = { goodsInfos?: readonly { goodsInfoId: string; buyCount: number }[] };
const addBatch = (question: Asked<Batch>) =>
  addToCart(
    question,
    (question.body.goodsInfos ?? []).map(({ goodsInfoId, buyCount }) => ({ goodsInfoId, count: countOf(buyCount) })),
  );

type Choice = Pick<Line, 'goodsInfoId' | 'marketingId'>;

/** The chosen promotion of a line, or the first one that can be chosen. */
export function promotionOf({ goodsInfoId, marketingId }: Choice): Promotion | undefined {
  const open = promotionsOf(skuOf(goodsInfoId).goods).filter((promotion) => !isExtra(promotion));
  return open.find((promotion) => promotion.marketingId === marketingId) ?? open[0];
}

/** A guest's cart lines in the form of a customer's. SKUs that don't exist are left out. */
function guestLines(sent: unknown, choices: readonly Choice[] = []): Line[] {
  return (Array.isArray(sent) ? (sent as GuestLine[]) : []).flatMap(({ goodsInfoId, buyCount, goodsNum }) => {
    const sku = findSku(goodsInfoId);
    return sku
      ? [
          {
            goodsInfoId: sku.goodsInfoId,
            count: Number(buyCount || goodsNum) || 1,
            marketingId: choices.find((choice) => choice.goodsInfoId === sku.goodsInfoId)?.marketingId,
            firstPurchasePrice: sku.price,
          },
        ]
      : [];
  });
}

/** All coupons of a SKU share one label among its promotions. */
function couponLabel({ goods }: Sku) {
  const coupons = couponLabels(goods);
  if (!coupons.length) return [];
  const marketingId = coupons.map(({ couponInfoId }) => couponInfoId).join(',');
  return [{ marketingType: 106, marketingId, marketingDesc: coupons[0]?.couponDesc ?? '' }];
}

/** Guests send their cart along as `goodsInfoList`. */
type CartQuestion = { address?: Place; goodsInfoList?: unknown };

function cartInfo(visit: Visit<CartQuestion>) {
  const { mall, me, body } = visit;
  const viewer = { mall, me, place: body.address };
  const lines = me ? carts(mall).of(me) : guestLines(body.goodsInfoList);
  const rows = lines.map((line) => ({ line, sku: skuOf(line.goodsInfoId) }));
  const shops = [...new Set(rows.map(({ sku }) => sku.goods.shop))];
  const exchanges = rows.flatMap(({ sku }) =>
    promotionsOf(sku.goods)
      .filter(({ marketingType }) => marketingType === EXCHANGE)
      .map(({ marketingId }) => ({ id: '-1', goodsInfoId: sku.goodsInfoId, marketingId })),
  );
  const chosen = lines.flatMap((line) => {
    const promotion = promotionOf(line);
    return promotion
      ? [
          {
            id: `${line.goodsInfoId}-${promotion.marketingId}`,
            goodsInfoId: line.goodsInfoId,
            marketingId: promotion.marketingId,
          },
        ]
      : [];
  });
  const promotions = new Set(rows.flatMap(({ sku }) => promotionsOf(sku.goods)));
  return {
    stores: shops.map((shop) => ({
      ...shopRecord(shop),
      goodsInfoIds: rows.filter(({ sku }) => sku.goods.shop === shop).map(({ line }) => line.goodsInfoId),
    })),
    goodsInfos: rows.map(({ line, sku }) => ({
      ...skuRecord(viewer, sku),
      marketingPluginLabels: [...labelsOf(viewer, sku), ...couponLabel(sku)],
      storeId: sku.goods.shop.storeId,
      buyCount: line.count,
      firstPurchasePrice: line.firstPurchasePrice,
      intervalPriceList: stepsOf(sku),
      isBuyForOriginalPrice: 1,
    })),
    goodsMarketings: [...chosen, ...exchanges],
    marketingDetail: Object.fromEntries(
      [...promotions].map((promotion) => [promotion.marketingId, levelRecords(viewer, promotion)]),
    ),
    freightCartVOS: shops.map((shop) => ({
      storeId: shop.storeId,
      cateVOList: freightRules(
        shop,
        rows.map(({ sku }) => sku).filter(({ goods }) => goods.shop === shop),
        viewer.place,
      ),
    })),
  };
}

/** How far the cart's lines have come towards a promotion. */
function calculate(viewer: Viewer, marketingId: string | undefined, lines: Line[]) {
  const promotion = promotionById.get(Number(marketingId)) ?? refuse('K080001', '活动不存在');
  const isExchange = promotion.marketingType === EXCHANGE;
  const taking = lines.filter(({ goodsInfoId }) => promotionsOf(skuOf(goodsInfoId).goods).includes(promotion));
  const counted = taking.filter((line) => {
    const own = promotionOf(line);
    return isExtra(promotion) ? !(isExchange && own && isBundle(own)) : own === promotion;
  });
  const totalCount = counted.reduce((sum, { count }) => sum + count, 0);
  const totalAmount = cents(
    counted.reduce((sum, { goodsInfoId, count }) => sum + priceOf(viewer, skuOf(goodsInfoId), count) * count, 0),
  );
  const current = reached(promotion, totalAmount, totalCount);
  const level = current ?? promotion.levels[0];
  const isFixedPrice = promotion.marketingType === FIXED_PRICE;
  const lineItems = () =>
    counted.map(({ goodsInfoId, count: num }) => ({ num, price: priceOf(viewer, skuOf(goodsInfoId), num) }));
  return {
    marketingType: promotion.marketingType,
    lack: level ? cents(missing(level, totalAmount, totalCount)) : 0,
    discount:
      isFixedPrice && current ? reduction(promotion, current, lineItems()) : (level?.reduction ?? level?.discount ?? 0),
    totalCount,
    totalAmount,
    // Also lines that count towards another promotion, with a `buyCount` of 0.
    goodsInfoList: taking.map((line) => ({
      ...skuRecord(viewer, skuOf(line.goodsInfoId)),
      buyCount: counted.includes(line) ? line.count : 0,
    })),
    giftGoodsInfoResponse: { goodsInfos: isExchange ? [] : offered(viewer, promotion) },
    preferentialGoodsInfoResponse: { goodsInfos: isExchange ? offered(viewer, promotion) : [] },
    preferentialLevelList: isExchange ? levelRecords(viewer, promotion) : [],
  };
}

function giftsOf(visit: Visit) {
  const promotion = promotionById.get(Number(visit.params.marketingId)) ?? refuse('K080001', '活动不存在');
  return { levelList: levelRecords(visit, promotion), giftList: offered(visit, promotion) };
}

/** SKUs ticked in the cart, by buyer. Guests are identified by their device. */
const selections = held(() => new Map<string, string[]>());
const buyerKey = ({ me }: Pick<Visit, 'me'>, key: unknown) => (me ? me.customerId : `device ${key}`);

type Selection = { key?: string; values?: readonly string[] };
function select(visit: Visit<Selection>, change: (selected: string[], values: readonly string[]) => string[]): void {
  const key = buyerKey(visit, visit.body.key);
  const all = selections(visit.mall);
  all.set(key, change(all.get(key) ?? [], (visit.body.values ?? []).map(String)));
}

const amounts = ({ mall, me }: Asked) => ({
  goodsInfos: carts(mall)
    .of(me)
    .map(({ goodsInfoId, count }) => ({ goodsInfoId, buyCount: count })),
});

const addOne = (question: Asked<{ goodsInfoId: string; goodsNum: number }>) =>
  addToCart(question, [{ goodsInfoId: question.body.goodsInfoId, count: countOf(question.body.goodsNum) }]);

export const cart: Area = {
  customers: {
    'POST /site/purchase': addOne,
    'POST /cart/addToCart': addOne,
    'POST /site/batchAdd': addBatch,
    'POST /site/batchAddNew': addBatch,
    'PUT /site/purchase': (question: Asked<{ goodsInfoId: string; goodsNum: number; verifyStock?: boolean }>) => {
      const { mall, me, body } = question;
      const sku = skuOf(body.goodsInfoId);
      const count = countOf(body.goodsNum);
      const lines = carts(mall).of(me);
      if (!lines.some(({ goodsInfoId }) => goodsInfoId === sku.goodsInfoId))
        return addToCart(question, [{ goodsInfoId: sku.goodsInfoId, count }]);
      if (body.verifyStock !== false) checkBuyable(question, sku, count);
      carts(mall).set(
        me,
        lines.map((line) => (line.goodsInfoId === sku.goodsInfoId ? { ...line, count } : line)),
      );
    },
    'DELETE /site/purchase': (question: Asked<{ goodsInfoIds?: readonly string[] }>) => {
      const ids = (question.body.goodsInfoIds ?? []).map(String);
      keep(question, ({ goodsInfoId }) => !ids.includes(goodsInfoId));
    },
    'DELETE /site/clearLoseGoods': (question: Asked<Place>) =>
      keep(question, ({ goodsInfoId }) => statusOf({ ...question, place: question.body }, skuOf(goodsInfoId)) !== 2),
    'GET /site/countGoods': ({ mall, me }) => carts(mall).of(me).length,
    'POST /site/purchases': amounts,
    'POST /site/purchases/goodsInfo': amounts,
    'POST /site/cartInfo': cartInfo,

    'PUT /site/goodsMarketing/:goodsInfoId/:marketingId': ({ mall, me, params }) => {
      const sku = skuOf(params.goodsInfoId);
      const marketingId = Number(params.marketingId);
      const promotion =
        promotionsOf(sku.goods).find((one) => one.marketingId === marketingId) ??
        refuse('K080001', '该商品未参加此活动');
      if (isExtra(promotion)) return;
      carts(mall).set(
        me,
        carts(mall)
          .of(me)
          .map((line) => (line.goodsInfoId === sku.goodsInfoId ? { ...line, marketingId } : line)),
      );
    },
    'GET /site/:marketingId/calcMarketingByMarketingId': (question) =>
      calculate(question, question.params.marketingId, carts(question.mall).of(question.me)),
    'GET /gift/:marketingId': giftsOf,
  },
  everybody: {
    'POST /site/front/cartInfo': (visit: Visit<CartQuestion>) => cartInfo({ ...visit, me: undefined }),
    'POST /site/:marketingId/calcMarketingByMarketingIdFront': ({
      body,
      ...visit
    }: Visit<GuestCalcRequest, 'marketingId'>) =>
      calculate(visit, visit.params.marketingId, guestLines(body.goodsInfoDTOList, body.goodsMarketingDTOList)),
    'GET /gift/unLogin/:marketingId': giftsOf,
    'GET /site/goodsInfo/selection/:key': (visit) =>
      selections(visit.mall).get(buyerKey(visit, visit.params.key)) ?? [],
    'POST /site/goodsInfo/selection': (visit: Visit<Selection>) =>
      select(visit, (selected, values) => [...new Set([...selected, ...values])]),
    'DELETE /site/goodsInfo/selection': (visit: Visit<Selection>) =>
      select(visit, (selected, values) => selected.filter((goodsInfoId) => !values.includes(goodsInfoId))),
  },
  controls: {
    /** "9001001*2,9002001": puts these SKUs into the cart and ticks them, also those that can't be bought. */
    'fill the cart': {
      title: '往购物车放商品',
      needs: ['goods'],
      run(mall, { goods = '' }) {
        const me = firstCustomer(mall);
        const lines = goods.split(',').map((text) => {
          const [id, count] = text.split('*');
          const { goodsInfoId, price } = skuOf(id?.trim());
          return { goodsInfoId, count: Number(count ?? 1), firstPurchasePrice: price };
        });
        carts(mall).set(me, lines);
        selections(mall).set(
          me.customerId,
          lines.map(({ goodsInfoId }) => goodsInfoId),
        );
      },
    },
  },
};
