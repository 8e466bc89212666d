import { buyCounts } from './goods/carts';
import {
  type Brand,
  type Category,
  catalogue,
  type Goods,
  goodsOf,
  type Property,
  type Sku,
  skuOf,
} from './goods/catalogue';
import { descriptionOf, detailOf, intervalPrices, propertyValues, specInfo } from './goods/detail';
import { brandRecord, categoryPicture, faceOf, findGoods, lineage, type Query } from './goods/find';
import { goodsLabels, goodsRecord, skuRecord, type Viewer } from './goods/record';
import { type Place, setStock } from './goods/stock';
import { type Area, pageOf, picture, refuse, type Visit } from './mall';

export type PageQuery = Query & {
  pageNum?: number;
  pageSize?: number;
  esGoodsInfoDTOList?: { goodsInfoId: string; goodsNum: number }[];
};

const labelRecords = goodsLabels.map(({ fits, ...label }) => label);

/** A page of a goods list. `row` makes the record of goods and the SKU that represents them. */
export function listOf<Row extends object>(
  visit: Visit<PageQuery>,
  row: (viewer: Viewer, goods: Goods, sku: Sku) => Row,
  found = findGoods(visit, visit.body),
) {
  const { mall, me, body } = visit;
  const page = pageOf(found, body);
  const counts = buyCounts(mall, me, body.esGoodsInfoDTOList);
  const content = page.content.map((goods) => {
    const face = faceOf(mall, goods);
    return { ...row(visit, goods, face), goodsInfoId: face.goodsInfoId, buyCount: counts.get(face.goodsInfoId) ?? 0 };
  });
  return {
    goodsInfoPage: { ...page, content },
    goodsLabelVOList: labelRecords,
    goodses: page.content.map(goodsRecord),
    goodsIntervalPrices: page.content.flatMap(intervalPrices),
  };
}
const skuList = (visit: Visit<PageQuery>) => listOf(visit, (viewer, _, sku) => skuRecord(viewer, sku));
const spuList = (visit: Visit<PageQuery>) =>
  listOf(visit, (viewer, goods, sku) => {
    const goodsInfo = skuRecord(viewer, sku);
    // Lists for a welfare-point card hold SKUs, whose spec has another field name.
    if (visit.body.activityCustomerId) {
      return { ...goodsInfo, goodsId: goods.goodsId, specText: undefined, goodsInfoGg: goodsInfo.specText };
    }
    return { ...goodsRecord(goods), goodsInfo, goodsInfoList: [goodsInfo] };
  });

const propertyRecord = ({ propId, propName, details }: Property, sort: number) => ({
  propId,
  propName,
  sort,
  indexFlag: 1,
  detailMap: Object.fromEntries(details.map(({ detailId, detailName }) => [detailId, detailName])),
  goodsPropDetails: details.map((detail) => ({ ...detail, propId })),
});
const propertyRecords = (categories: Category[]) =>
  [
    ...new Map(
      categories.flatMap(({ properties }) => properties).map((property) => [property.propId, property]),
    ).values(),
  ].map(propertyRecord);

/** Brands by initial letter: recommended ones first, those without a letter last. */
function byLetter(brands: Brand[], keys: { recommended: string; other: string }) {
  const letters = [...new Set(brands.map(({ letter }) => letter))].filter((letter) => letter !== '#').sort();
  const groups = [
    [keys.recommended, brands.filter(({ brandId }) => brandId % 10 === 0)],
    ...letters.map((letter) => [letter, brands.filter((brand) => brand.letter === letter)]),
    [keys.other, brands.filter(({ letter }) => letter === '#')],
  ] as [string, Brand[]][];
  return Object.fromEntries(
    groups.filter(([, list]) => list.length).map(([key, list]) => [key, list.map(brandRecord)]),
  );
}

/** The filters that fit the found goods. */
function selectOptions(visit: Visit<Query>) {
  const found = findGoods(visit, visit.body);
  const brands = catalogue.brands.filter((brand) => found.some((goods) => goods.brand === brand));
  const categories = [...new Set(found.map(({ category }) => category))];
  return {
    brands: brands.map(brandRecord),
    brandMap: byLetter(brands, { recommended: '推荐', other: '其他' }),
    cateList: categories.map(({ cateId, cateName }) => ({ cateId, cateName })),
    goodsPropertyVOS: categories.length > 20 ? [] : propertyRecords(categories),
  };
}

const detail = (visit: Visit<Place, 'skuId'>) => detailOf({ ...visit, place: visit.body }, skuOf(visit.params.skuId));
const specs = ({ params }: Visit<object, 'goodsId'>) => specInfo(goodsOf(params.goodsId));

interface CategoryRecord {
  cateId: number;
  cateName: string;
  cateParentId: number;
  cateGrade: number;
  cateImg: string;
  isDefault: number;
  goodsCateList: CategoryRecord[];
}
const categoryRecord = (category: Category): CategoryRecord => ({
  cateId: category.cateId,
  cateName: category.cateName,
  cateParentId: category.parent?.cateId ?? 0,
  cateGrade: lineage(category).length,
  cateImg: categoryPicture(category),
  isDefault: 0,
  goodsCateList: category.children.map(categoryRecord),
});
/** The server's category for goods without one. Apps never show it. */
const unsorted: CategoryRecord = {
  cateId: 999,
  cateName: '默认分类',
  cateParentId: 0,
  cateGrade: 1,
  cateImg: '',
  isDefault: 1,
  goodsCateList: [],
};
const categoryTree = JSON.stringify([...catalogue.categories.map(categoryRecord), unsorted]);

const everyCategory = catalogue.categories.flatMap((first) => [
  first,
  ...first.children.flatMap((second) => [second, ...second.children]),
]);
const thirdLevelOf = (category: Category): Category[] =>
  category.children.length ? category.children.flatMap(thirdLevelOf) : [category];

function propertiesIn(id: string) {
  const category = everyCategory.find(({ cateId }) => cateId === Number(id));
  return category ? propertyRecords(thirdLevelOf(category)) : [];
}

const navItem = (title: string, emoji: string, routeName: string) => ({
  title,
  imgSrc: picture(emoji),
  linkInfoPage: JSON.stringify({ linkKey: 'appLink', info: { routeName } }),
});
/** The floating navigation of lists. */
const navItems = [
  navItem('首页', '🏠', 'Main'),
  navItem('品牌中心', '🏢', 'BrandCenter'),
  navItem('我的收藏', '🎁', 'UserStore'),
  navItem('我的足迹', '👟', 'Footprint'),
];

/** Which facts goods lists show. */
const columns = {
  price: 1,
  spec: 1,
  subtitle: 0,
  self_label: 1,
  marketing_label: 1,
  goods_label: 1,
  sales_volume: 1,
  comments_num: 1,
  praise_probability: 1,
  belonging_store: 0,
  shopping_cart: 1,
};

/** The category tree, limited to categories of the found goods. */
const treeOf = (found: readonly Goods[], categories: readonly Category[]): CategoryRecord[] =>
  categories
    .filter((category) => found.some((goods) => lineage(goods.category).includes(category)))
    .map((category) => ({ ...categoryRecord(category), goodsCateList: treeOf(found, category.children) }));

export const goods: Area = {
  customers: {
    'POST /goods/selectOptionsByFudianScope': ({ mall, me, body: { activityCustomerId } }) =>
      JSON.stringify(treeOf(findGoods({ mall, me }, { activityCustomerId }), catalogue.categories)),
    'POST /goods/skuList': skuList,
    'POST /goods/spuList': spuList,
    'POST /goods/selectOptions': selectOptions,
    'GET /goods/new/sku/:skuId': detail,
    'POST /goods/new/sku/byAddress/:skuId': detail,
    'POST /goods/spuSpecInfo/:goodsId': specs,
  },
  everybody: {
    'POST /goods/unLogin/skuList': skuList,
    'POST /goods/unLogin/spuList': spuList,
    'POST /goods/unLogin/selectOptions': selectOptions,
    'POST /tovel/skusForTovel': skuList,

    'GET /goods/unLogin/new/sku/:skuId': detail,
    'GET /goods/unLogin/spuSpecInfo/:goodsId': specs,
    'GET /o2o/goods/unLogin/spuSpecInfo/:goodsId/:storeId': specs,
    'GET /goods/goodsDetailProper/:skuId/MOBILE': ({ params }) => {
      const { goods } = skuOf(params.skuId);
      return [{ goodsDetail: descriptionOf(goods), goodsPropDetailRels: propertyValues(goods) }];
    },

    'GET /goods/allGoodsCates': () => categoryTree,
    'GET /goods/parentGoodsCates/:id': ({ params }) => {
      const category = everyCategory.find(({ cateId }) => cateId === Number(params.id));
      return category ? lineage(category).map(({ cateId, cateName }) => ({ cateId, cateName })) : [];
    },
    'GET /goods/props/all/:cateId': ({ params }) => propertiesIn(params.cateId),

    'GET /goods/brandCenter': ({ query }) => {
      const wanted = (query.get('likeBrandName') ?? '').trim().toLowerCase();
      const brands = catalogue.brands.filter(({ name, nickName = '' }) =>
        `${name} ${nickName}`.toLowerCase().includes(wanted),
      );
      if (!brands.length) return {};
      return {
        ...byLetter(brands, { recommended: 'recommend_brand', other: 'other_brand' }),
        all_brand: brands.map(brandRecord),
      };
    },
    'GET /goods/goodsBrand/:brandId': ({ params }) => {
      const brand = catalogue.brands.find(({ brandId }) => brandId === Number(params.brandId));
      return brand ? brandRecord(brand) : refuse('K030001', '品牌不存在');
    },

    'GET /config/goodsDisplayDefault': () => ({ goodsShowType: 0, imageShowType: 0, goodsPropertyVOS: [] }),
    'GET /mobile/config/audit/goods-column-show': () => ({
      goodsColumnShowVOList: Object.entries(columns).map(([configType, status]) => ({ configType, status })),
    }),
    'GET /goods/out-of-stock/flag': () => ({ outOfStockShow: true }),
    'GET /systemGoodsEvaluateConfig/isGoodsEvaluate': () => ({ evaluate: true }),
    'GET /goodstemplate/goods/:goodsId': () => ({ goodsTemplateVO: null }),
    'GET /hoverNavMobile/:usePageType': () => ({ hoverNavMobileVO: { navItems } }),
  },
  controls: {
    'set stock': {
      title: '修改库存',
      needs: ['skuId', 'count'],
      run: (mall, { skuId, count = '0' }) => setStock(mall, skuOf(skuId), Number(count)),
    },
  },
};
