import type { RecommendationRequest } from '../api/records/recommendations';
import { type Category, catalogue, type Goods, skuOf } from './goods/catalogue';
import { brandRecord, faceOf, findGoods } from './goods/find';
import { footprints } from './goods/footprints';
import { goodsRecord, skuRecord } from './goods/record';
import { type Area, type Asked, held, type Visit } from './mall';

const service = held(() => ({
  open: true,
  /** Ids of categories that a customer has opened from recommendations, by customer id. */
  clicks: new Map<string, number[]>(),
}));

/** Returns a test for categories of which the customer has seen goods or opened the recommendation. */
function taste({ mall, me }: Visit<RecommendationRequest>): (category: Category) => boolean {
  if (!me) return () => false;
  const seen = footprints(mall)
    .of(me)
    .map(({ goodsInfoId }) => skuOf(goodsInfoId).goods.category);
  const clicked = service(mall).clicks.get(me.customerId) ?? [];
  return (category) => seen.includes(category) || clicked.includes(category.cateId);
}

/** A page of the list, after moving those that `goesFirst` accepts to its front. */
function part<T>(
  { pageIndex = 0, pageSize = 10 }: RecommendationRequest,
  all: T[],
  goesFirst: (one: T) => boolean,
): T[] {
  const sorted = [...all.filter(goesFirst), ...all.filter((one) => !goesFirst(one))];
  return sorted.slice(pageIndex, pageIndex + pageSize);
}

function categoriesAndBrands(visit: Visit<RecommendationRequest>) {
  const cateIds = (visit.body.relationCateIdList ?? []).map(Number);
  const near = catalogue.categories.filter(({ cateId }) => !cateIds.length || cateIds.includes(cateId));
  const thirdLevel = near.flatMap(({ children }) => children).flatMap(({ children }) => children);
  return {
    goodsCateVOList: part(visit.body, thirdLevel, taste(visit)).map(({ cateId, cateName }) => ({ cateId, cateName })),
    goodsBrandVOList: part(visit.body, catalogue.brands, ({ brandId }) => brandId % 10 === 0).map(brandRecord),
  };
}

function goods(visit: Visit<RecommendationRequest>) {
  const related = (visit.body.relationGoodsIdList ?? []).map(String);
  const origin = catalogue.goods.filter(({ goodsId }) => related.includes(goodsId));
  const likes = taste(visit);
  const others = findGoods(visit, { stockFlag: 1 }).filter((one) => !origin.includes(one));
  const isNear = ({ category }: Goods) =>
    likes(category) || origin.some((one) => one.category.parent === category.parent);
  return {
    goodsList: part(visit.body, others, isNear).map((one) => {
      const sku = skuRecord(visit, faceOf(visit.mall, one));
      return { ...goodsRecord(one), ...sku, goodsInfoList: [sku] };
    }),
  };
}

const recommend = (visit: Visit<RecommendationRequest>) => ({
  ...(visit.body.recommendType === 1 ? categoriesAndBrands(visit) : goods(visit)),
  recommendPositionConfigurationVO: {
    type: visit.body.type,
    isOpen: service(visit.mall).open ? 1 : 0,
    title: visit.body.type === '7' ? '推荐分类' : '猜你喜欢',
    tacticsType: visit.body.recommendType ?? 0,
  },
});

export const recommendations: Area = {
  everybody: {
    'POST /intelligent-recommendation/goods-list/get/unLogin': recommend,
    'GET /intelligent-recommendation/queryOpenStatus': ({ mall }) => ({
      isOpen: service(mall).open,
      title: '为你推荐',
    }),
    'POST /intelligent-recommendation/goods/click/unLogin': () => null,
    'GET /vas/setting/list': ({ mall }) => ({
      services: [
        { serviceName: 'vas_recommend_setting', serviceStatus: service(mall).open },
        { serviceName: 'vas_iep_setting', serviceStatus: true },
      ],
    }),
  },
  customers: {
    'POST /intelligent-recommendation/goods-list/get': recommend,
    'POST /intelligent-recommendation/goods/click': ({ mall, me, body }: Asked<{ cateId?: number }>) => {
      const { clicks } = service(mall);
      if (body.cateId) clicks.set(me.customerId, [...(clicks.get(me.customerId) ?? []), Number(body.cateId)]);
    },
  },
  controls: {
    'close recommendations': {
      title: '关闭智能推荐',
      run: (mall) => {
        service(mall).open = false;
      },
    },
  },
};
