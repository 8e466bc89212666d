import type { BargainGoodsVO, BargainVO } from '../api/records/games';
import { addresses } from './addresses';
import { cents, split, sum } from './amounts';
import { couponLabels } from './couponOffers';
import { catalogue, skuOf } from './goods/catalogue';
import { skuRecord } from './goods/record';
import { type Area, type Asked, held, type Mall, pageOf, picture, refuse, type Visit } from './mall';
import { type Customer, people } from './people';
import { wholeSecond, writeTime } from './time';
import { preparePurchase } from './trade/purchase';
import { wayOfBuying } from './trade/trades';
import { addressCode } from './web/addressCode';

const DAY = 86_400_000;
const STOCK = 20;
const FRIENDS = 4;
/** How long friends can help after a bargain has begun. */
const OPEN = DAY;
const WORDS = ['砍得漂亮！', '友谊的小刀来了', '帮你一把', '这刀够意思吧'];

/** Ordinary goods of several kinds. `share` is the percentage of the price that can be bargained off. */
export const offers = catalogue.goods
  .filter(({ skus, traits: { goodsType, startSaleNum, activity } }) =>
    Boolean(skus[0]?.stock && !goodsType && !startSaleNum && !activity),
  )
  .filter((_, at) => at % 170 === 20)
  .slice(0, 8)
  .map(({ skus }, at) => ({ id: `b${at + 1}`, skuId: skus[0]?.goodsInfoId ?? '', share: 40 + 5 * (at % 4) }));
type Offer = (typeof offers)[number];

interface Bargain {
  id: string;
  offerId: string;
  customerId: string;
  begun: number;
  /** Yuan that each friend's help takes off. Together they are the largest possible reduction. */
  cuts: number[];
  friends: string[];
  orderId?: string;
}
const state = held((mall) => ({ start: mall.now() - DAY, bargains: [] as Bargain[] }));

const offerOf = (id: unknown): Offer =>
  offers.find((one) => one.id === String(id)) ?? refuse('K080050', '砍价商品不存在');
const priceOf = ({ skuId }: Offer): number => skuOf(skuId).price;
const mostOff = (offer: Offer): number => cents((priceOf(offer) * offer.share) / 100);
const leftOf = (mall: Mall, { id }: Offer): number =>
  STOCK - state(mall).bargains.filter((one) => one.offerId === id && one.orderId).length;

function goodsRecord(viewer: Pick<Visit, 'mall' | 'me'>, offer: Offer): BargainGoodsVO {
  const { mall } = viewer;
  const { start } = state(mall);
  const sku = skuOf(offer.skuId);
  return {
    bargainGoodsId: offer.id,
    bargainPrice: mostOff(offer),
    marketPrice: priceOf(offer),
    leaveStock: leftOf(mall, offer),
    goodsStatus: 1,
    beginTime: writeTime(start),
    endTime: writeTime(start + 30 * DAY),
    stoped: false,
    goodsInfoId: offer.skuId,
    goodsInfoVO: skuRecord(viewer, sku),
    goods: { goodsSubtitle: sku.goods.subtitle },
    images: sku.goods.pictures.slice(1).map((artworkUrl) => ({ artworkUrl })),
    marketingLabels: couponLabels(sku.goods).map(({ couponActivityId, couponInfoId, couponDesc }) => ({
      marketingType: 106,
      marketingId: couponActivityId,
      marketingDesc: couponDesc,
      linkId: couponInfoId,
    })),
    specText: sku.specText,
    freightFreeFlag: true,
  };
}

const isReached = ({ cuts, friends }: Bargain) => friends.length === cuts.length;
const isOver = (mall: Mall, bargain: Bargain) => mall.now() >= bargain.begun + OPEN;

function bargainRecord(viewer: Pick<Visit, 'mall' | 'me'>, bargain: Bargain): BargainVO {
  const { mall } = viewer;
  const offer = offerOf(bargain.offerId);
  const owner = people(mall).customers.get(bargain.customerId);
  return {
    bargainId: bargain.id,
    bargainGoodsId: offer.id,
    customerId: bargain.customerId,
    customerAccount: owner?.name ?? '',
    goodsInfoVO: skuRecord(viewer, skuOf(offer.skuId)),
    bargainGoodsVO: goodsRecord(viewer, offer),
    marketPrice: priceOf(offer),
    bargainedAmount: sum(bargain.cuts.slice(0, bargain.friends.length)),
    joinNum: bargain.friends.length,
    targetJoinNum: bargain.cuts.length,
    beginTime: writeTime(bargain.begun),
    endTime: writeTime(bargain.begun + OPEN),
    orderId: bargain.orderId,
    bargainStatus: bargain.orderId ? 3 : isReached(bargain) ? 1 : isOver(mall, bargain) ? 2 : 0,
    bargainJoinVOs: bargain.friends.map((joinCustomerId, at) => ({
      joinCustomerId,
      headImg: picture('🙂'),
      customerName: people(mall).customers.get(joinCustomerId)?.name ?? `好友${at + 1}`,
      barginGoodsRandomWords: WORDS[at % WORDS.length],
      bargainAmount: bargain.cuts[at],
    })),
  };
}

const bargainOf = (mall: Mall, id: unknown): Bargain =>
  state(mall).bargains.find((one) => one.id === String(id)) ?? refuse('K080051', '砍价不存在');

/** Each friend helps once. Buyers can't help themselves. */
function help(mall: Mall, friendId: string, id: unknown): number {
  const bargain = bargainOf(mall, id);
  if (bargain.customerId === friendId) refuse('K080052', '不能为自己砍价');
  if (bargain.friends.includes(friendId)) refuse('K080053', '您已帮好友砍过价了');
  if (isReached(bargain) || isOver(mall, bargain)) refuse('K080054', '砍价已结束');
  bargain.friends.push(friendId);
  return bargain.cuts[bargain.friends.length - 1] ?? 0;
}

function begin({ mall, me, body }: Asked<{ bargainGoodsId?: unknown }>): BargainVO {
  const offer = offerOf(body.bargainGoodsId);
  const earlier = state(mall).bargains.find(
    (one) => one.offerId === offer.id && one.customerId === me.customerId && !one.orderId && !isOver(mall, one),
  );
  if (earlier) refuse('K080055', '您已发起过该商品的砍价，请在我的砍价中查看');
  if (leftOf(mall, offer) < 1) refuse('K080056', '库存不足');
  const bargain: Bargain = {
    id: `bg${state(mall).bargains.length + 1}`,
    offerId: offer.id,
    customerId: me.customerId,
    begun: wholeSecond(mall.now()),
    cuts: split(
      mostOff(offer),
      Array.from({ length: FRIENDS }, (_, at) => FRIENDS + 2 - at),
    ),
    friends: [],
  };
  state(mall).bargains.unshift(bargain);
  return bargainRecord({ mall, me }, bargain);
}

const BY_BARGAIN = wayOfBuying('bargain', {
  placed(mall, me, [trade]) {
    const skuId = trade?.tradeItems[0]?.skuId;
    const bargain = state(mall).bargains.find(
      (one) =>
        one.customerId === me.customerId && !one.orderId && isReached(one) && offerOf(one.offerId).skuId === skuId,
    );
    if (!trade || !bargain) return refuse('K080057', '砍价已失效，请重新下单');
    bargain.orderId = trade.id;
  },
  /** After a cancelled order the buyer can order again at the bargained price. */
  calledOff(mall, { id }) {
    const bargain = state(mall).bargains.find(({ orderId }) => orderId === id);
    if (bargain) bargain.orderId = undefined;
  },
});

/** Buys the goods at the bargained price. */
function buy({ mall, me, body }: Asked<{ bargainId?: unknown }>): void {
  const bargain = bargainOf(mall, body.bargainId);
  if (bargain.customerId !== me.customerId) refuse('K050010', '砍价不存在');
  if (bargain.orderId) refuse('K080058', '请勿重复下单！');
  if (!isReached(bargain)) refuse('K080059', '砍价还未成功');
  const [place] = addresses(mall).of(me.customerId);
  if (!place) refuse('K050131', '请先添加收货地址');
  const offer = offerOf(bargain.offerId);
  if (leftOf(mall, offer) < 1) refuse('K080056', '库存不足');
  preparePurchase(mall, me, {
    items: [{ skuId: offer.skuId, num: 1, price: cents(priceOf(offer) - mostOff(offer)) }],
    place,
    way: BY_BARGAIN,
    kind: { isBargain: true, bargainId: bargain.id },
    isSentFree: true,
  });
}

const configs: Record<string, string> = {
  bargain_goods_rule: `<p>1. 发起砍价后24小时内邀请${FRIENDS}位好友助力，即可按砍后价购买。</p><p>2. 每位好友对同一砍价只能助力一次。</p><p>3. 砍价商品包邮，库存有限，先到先得。</p>`,
};

const goodsPage = (question: Visit<{ pageNum?: number; pageSize?: number; storeId?: unknown }>) => {
  const { storeId } = question.body;
  const rows = offers.filter(({ skuId }) => !storeId || String(skuOf(skuId).goods.shop.storeId) === String(storeId));
  return pageOf(
    rows.map((offer) => withOwn(question, offer)),
    question.body,
  );
};
/** The goods on offer, with the viewer's own bargain if there is one. */
function withOwn(viewer: Pick<Visit, 'mall' | 'me'>, offer: Offer): BargainGoodsVO {
  const bargain = state(viewer.mall).bargains.find(
    (one) =>
      one.offerId === offer.id &&
      one.customerId === viewer.me?.customerId &&
      (one.orderId || isReached(one) || !isOver(viewer.mall, one)),
  );
  return { ...goodsRecord(viewer, offer), ...(bargain && { bargainVO: bargainRecord(viewer, bargain) }) };
}

/** Goods that get cheaper with every friend who helps. */
export const bargains: Area = {
  customers: {
    'POST /bargaingoods/page': goodsPage,
    'GET /bargaingoods/:id': ({ params, ...viewer }) => {
      const { bargainVO: bargain, ...goods } = withOwn(viewer, offerOf(params.id));
      // This answer only names the buyer's bargain.
      return { ...goods, ...(bargain && { bargainVO: { bargainId: bargain.bargainId, orderId: bargain.orderId } }) };
    },
    'POST /bargain/originate': begin,
    'POST /bargain/join': ({ mall, me, body }) => ({ bargainAmount: help(mall, me.customerId, body.bargainId) }),
    'GET /bargain/:bargainId': ({ params, ...viewer }) =>
      bargainRecord(viewer, bargainOf(viewer.mall, params.bargainId)),
    'POST /bargain/page': ({ body, ...viewer }) =>
      pageOf(
        state(viewer.mall)
          .bargains.filter(({ customerId }) => customerId === viewer.me.customerId)
          .map((one) => bargainRecord(viewer, one)),
        body as object,
      ),
    'GET /config/getBargainQrCode/:bargainId/:plugin': ({ params, ...visit }) =>
      addressCode(visit, `/BargainShare?id=${params.bargainId}`),
    'POST /optimization/trade/bargain-buy': buy,
  },
  everybody: {
    'POST /bargaingoods/unlogin/page': goodsPage,
    'GET /bargaingoods/unlogin/:id': ({ params, ...viewer }) => goodsRecord(viewer, offerOf(params.id)),
    'POST /config/unlogin/findByConfigType': ({ body }) => ({ config: { context: configs[String(body.configType)] } }),
  },
  controls: {
    'friends help with a bargain': {
      title: '好友帮忙砍价（不填次数则砍到底）',
      needs: ['times'],
      run: (mall, { times = String(FRIENDS) }) => {
        const bargain = state(mall).bargains.find((one) => !isReached(one)) ?? refuse('K080051', '没有进行中的砍价');
        for (let at = 0; at < Number(times) && !isReached(bargain); at++)
          help(mall, `friend${bargain.friends.length + 1}`, bargain.id);
      },
    },
  },
  /** One bargain under way with some help, and one that has succeeded. */
  liveIn(mall, me: Customer) {
    for (const [at, { id }] of offers.slice(0, 2).entries()) {
      const question = { mall, me, params: {}, query: new URLSearchParams(), headers: {} };
      const { bargainId } = begin({ ...question, body: { bargainGoodsId: id } });
      for (let friend = 1; friend <= (at ? FRIENDS : 2); friend++) help(mall, `friend${friend}`, bargainId);
    }
  },
};
