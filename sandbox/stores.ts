import type { OfStore } from '../api/records/stores';
import { type Category, catalogue, shops, skuOf } from './goods/catalogue';
import { lineage } from './goods/find';
import { isSelling, own, pauseShop, type Shop, shopRecord } from './goods/shops';
import { levelOf, levels } from './levels';
import { type Area, type Asked, held, pageOf, picture, refuse, type Visit } from './mall';
import type { Customer } from './people';

const follows = held(() => new Map<string, number[]>());
const followed = ({ mall, me }: { mall: Visit['mall']; me?: Customer }): number[] =>
  (me && follows(mall).get(me.customerId)) ?? [];

/** The store with this id. Refuses stores whose contract has ended. */
function open(storeId: unknown): Shop {
  const shop = shops.find((one) => one.storeId === Number(storeId)) ?? refuse('K000004', '店铺不存在');
  return shop.closed ? refuse('K010110', '店铺已过期') : shop;
}

function record(visit: { mall: Visit['mall']; me?: Customer }, shop: Shop) {
  const sold = catalogue.goods.filter((goods) => goods.shop === shop);
  const sum = (figure: 'liked' | 'evaluations' | 'followers') =>
    sold.reduce((total, goods) => total + goods[figure], 0);
  const score = Math.round((sum('liked') / sum('evaluations')) * 500) / 100;
  return {
    ...shopRecord(shop),
    storeResponseState: isSelling(visit.mall, shop) ? 0 : 1,
    isFollowed: followed(visit).includes(shop.storeId),
    followSum: sum('followers'),
    goodsSum: sold.length,
    skuIds: sold.slice(0, 3).flatMap(({ skus }) => skus[0]?.goodsInfoId ?? []),
    storeEvaluateSumVO: {
      sumCompositeScore: score,
      sumGoodsScore: score,
      sumServerScore: score,
      sumLogisticsScoreScore: score,
    },
  };
}

const info = (visit: Visit<OfStore>) => record(visit, open(visit.body.storeId));
const infoBySku = (visit: Visit<{ skuId?: string | number }>) =>
  record(visit, open(skuOf(visit.body.skuId).goods.shop.storeId));
const home = (visit: Visit) => record(visit, open(visit.params.storeId));

/** The store's own categories, on two levels: those of the mall's second and third level in which it sells goods. */
function categories({ body }: Visit<OfStore>) {
  const shop = open(body.storeId);
  const sold = new Set(
    catalogue.goods.filter((goods) => goods.shop === shop).flatMap(({ category }) => lineage(category).slice(1)),
  );
  return [...sold].map((category: Category) => ({
    storeCateId: category.cateId,
    cateName: category.cateName,
    cateParentId: category.children.length ? 0 : category.parent?.cateId,
  }));
}

/** Customers who follow a store are its members. */
const memberLevel = (visit: { mall: Visit['mall']; me?: Customer }, { storeId }: Shop) =>
  visit.me && followed(visit).includes(storeId) ? levelOf(visit.mall, visit.me) : undefined;

function membership(visit: Visit<OfStore>) {
  const shop = open(visit.body.storeId);
  return { level: memberLevel(visit, shop) ?? null, levelList: levels, store: record(visit, shop) };
}

/** Pictures in this bucket can only be read through a link that the server signs. */
const PRIVATE = 'runo-prod-pic-private';

function papers(visit: Visit<OfStore>) {
  const shop = open(visit.body.storeId);
  return {
    ...record(visit, shop),
    companyName: `${shop.storeName.replace('旗舰店', '')}商贸有限公司`,
    businessLicence: `/${PRIVATE}/licence-${shop.storeId}.webp`,
    catePicList: [picture('📜'), picture('📋')],
    brandPicList: [picture('🏅')],
  };
}

function follow({ mall, me, body }: Asked<OfStore>): void {
  const { storeId } = open(body.storeId);
  follows(mall).set(me.customerId, [storeId, ...followed({ mall, me }).filter((one) => one !== storeId)]);
}
function unfollow({ mall, me, body }: Asked<{ storeIds: (number | string)[] }>): void {
  const gone = body.storeIds.map(Number);
  follows(mall).set(
    me.customerId,
    followed({ mall, me }).filter((storeId) => !gone.includes(storeId)),
  );
}

type Search = {
  keywords?: string;
  companyType?: number | null;
  allAreaIds?: (number | string)[];
  pageNum?: number;
  pageSize?: number;
};
function search(visit: Visit<Search>) {
  const { keywords, companyType, allAreaIds = [] } = visit.body;
  const areas = allAreaIds.map(Number);
  const found = shops.filter(
    (shop) =>
      !shop.closed &&
      shop.storeName.includes((keywords ?? '').trim()) &&
      (typeof companyType !== 'number' || shop.companyType === companyType) &&
      (!areas.length || areas.includes(shop.address.provinceId) || areas.includes(shop.address.cityId)),
  );
  const page = pageOf(found, visit.body);
  return { ...page, content: page.content.map((shop) => record(visit, shop)) };
}

/** Only the mall's own store has a home page of its own. The other stores show their goods. */
const builtHome = ({ query }: Visit) => ({
  data: { configOrder: Number(query.get('storeId')) === own.storeId ? [{ type: 'banner' }] : [] },
});

export const stores: Area = {
  elsewhere: { 'GET /vexo/d2cStore/000000/weixin/index': builtHome },
  controls: {
    'close a store': {
      title: '店铺暂停营业',
      needs: ['storeId'],
      run: (mall, { storeId }) => pauseShop(mall, Number(storeId)),
    },
  },
  everybody: {
    'POST /store/unLogin/storeInfoBySkuId': infoBySku,
    'POST /store/unLogin/storeInfo': info,
    'GET /store/homeInfoFront/:storeId': home,
    'POST /stores': search,
    'POST /storeCate': categories,
    'POST /store/storeDocument': papers,
    'POST /store/storeVipFront': membership,
    'GET /store/level/list/:storeId': ({ params }) => open(params.storeId) && levels,
    'POST /fileAuthorPath': ({ body }: Visit<{ path: string }>) =>
      body.path.startsWith(`/${PRIVATE}/`) ? picture('📄') : refuse('K000001', '文件不存在'),

    // This mall has no deliveries from nearby stores.
    'POST /o2o/site/purchaseInfo/store': () => null,
  },
  customers: {
    'POST /store/storeInfoBySkuId': infoBySku,
    'POST /store/storeInfo': info,
    'POST /store/storeVip': membership,
    'GET /store/homeInfo/:storeId': home,
    'GET /store/customer/level/:storeId': (question) => memberLevel(question, open(question.params.storeId)) ?? null,
    'POST /store/isStoreFollow': (question: Asked<OfStore>) =>
      followed(question).includes(Number(question.body.storeId)),
    'POST /store/storeFollow': follow,
    'DELETE /store/storeFollow': unfollow,
    'GET /store/storeFollowNum': (question) => followed(question).length,
    'POST /store/storeFollows': (question: Asked<{ pageNum?: number; pageSize?: number }>) => {
      const page = pageOf(followed(question), question.body);
      return {
        ...page,
        content: page.content
          .flatMap((storeId) => shops.filter((shop) => shop.storeId === storeId))
          .map((shop) => record(question, shop)),
      };
    },
  },
};
