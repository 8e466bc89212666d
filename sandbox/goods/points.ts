import type { BodyOf } from '~/api/records';
import type { PointsGoodsVO } from '~/api/records/membership';
import { balance } from '../ledgers';
import { type Area, type Asked, pageOf, refuse, type Visit } from '../mall';
import { type Category, catalogue, type Sku, skuOf } from './catalogue';
import { detailOf } from './detail';
import { skuRecord, type Viewer } from './record';
import { stockOf } from './stock';

/** A SKU's price in the points mall. */
export const pointsFor = ({ price }: Sku): number => Math.ceil(price * 2) * 10;

/** Goods that can be had for points alone. */
const exchangeable = catalogue.goods.filter(({ traits }) => traits.exchange && !traits.soldOut);
const listed = exchangeable.flatMap(({ skus: [first] }) => first ?? []);

function pointsRecord(viewer: Viewer, sku: Sku) {
  return {
    pointsGoodsId: `p${sku.goodsInfoId}`,
    goodsId: sku.goods.goodsId,
    goodsInfoId: sku.goodsInfoId,
    points: pointsFor(sku),
    settlementPrice: sku.price,
    stock: stockOf(viewer.mall, sku),
    sales: Math.floor(sku.goods.sales / 20),
    status: 1,
    goodsInfo: skuRecord(viewer, sku),
  };
}

export const exchangedSku = (pointsGoodsId: unknown): Sku => {
  const sku = skuOf(String(pointsGoodsId).replace(/^p/, ''));
  return exchangeable.includes(sku.goods) ? sku : refuse('K030001', '该积分商品不存在');
};

/** The department of a category. */
const departmentOf = ({ parent, ...category }: Category): Omit<Category, 'parent'> =>
  parent ? departmentOf(parent) : category;
const departments = new Map(
  listed.map(({ goods }) => [departmentOf(goods.category).cateId, departmentOf(goods.category).cateName]),
);

type Question = Pick<BodyOf<'POST /pointsMall/page'>, 'sortFlag' | 'cateId' | 'pageNum' | 'pageSize'>;

/** Sorts what the points mall offers: 0 and 1 by points, 2 and 3 by price; odd flags put the highest first. */
export function inOrder<Given>(
  all: readonly Given[],
  sortFlag: Question['sortFlag'],
  by: { points: (one: Given) => number; price: (one: Given) => number },
): readonly Given[] {
  if (sortFlag === undefined || sortFlag === null) return all;
  const value = sortFlag < 2 ? by.points : by.price;
  const direction = sortFlag % 2 ? -1 : 1;
  return all.toSorted((a, b) => direction * (value(a) - value(b)));
}

function goodsPage(
  viewer: Viewer & { body: Question },
  most = Number.POSITIVE_INFINITY,
): { pointsGoodsVOPage: ReturnType<typeof pageOf<PointsGoodsVO>> } {
  const { sortFlag, cateId, ...paging } = viewer.body;
  const found = listed.filter(
    (sku) =>
      pointsFor(sku) <= most &&
      stockOf(viewer.mall, sku) > 0 &&
      (!cateId || departmentOf(sku.goods.category).cateId === Number(cateId)),
  );
  const skus = inOrder(found, sortFlag, { points: pointsFor, price: ({ price }) => price });
  return {
    pointsGoodsVOPage: pageOf(
      skus.map((sku) => pointsRecord(viewer, sku)),
      paging,
    ),
  };
}

/** Goods that customers get for points. */
export const points: Area = {
  everybody: {
    'GET /goods/points/spu/:pointsGoodsId': (visit) => {
      const sku = exchangedSku(visit.params.pointsGoodsId);
      return { ...detailOf(visit, sku), pointsGoodsList: sku.goods.skus.map((one) => pointsRecord(visit, one)) };
    },
    'GET /pointsMall/cateList': () => ({
      pointsGoodsCateVOList: [...departments].map(([cateId, cateName]) => ({ cateId, cateName })),
    }),
    'POST /pointsMall/page': (visit) => goodsPage(visit),
    'POST /pointsMall/hotExchange': (visit: Visit<Question>) => {
      const hot = listed.toSorted((a, b) => b.goods.sales - a.goods.sales);
      return {
        pointsGoodsVOPage: pageOf(
          hot.map((sku) => pointsRecord(visit, sku)),
          visit.body,
        ),
      };
    },
  },
  customers: {
    'POST /pointsMall/pageCanExchange': (question: Asked<Question>) =>
      goodsPage(question, balance(question.mall, 'points', question.me.customerId)),
  },
};
