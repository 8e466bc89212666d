import type { BodyOf } from '../api/records';
import { commissionOf, distributionSetting, distributorOf, makeDistributor, ownDistributor } from './distributors';
import { listOf, type PageQuery } from './goods';
import { catalogue, type Goods, goodsOf, type Sku, skuOf } from './goods/catalogue';
import { descriptionOf, detailOf, intervalPrices } from './goods/detail';
import { faceOf, findGoods } from './goods/find';
import { goodsLabelsOf, skuRecord, type Viewer } from './goods/record';
import { type Area, type Asked, type Mall, pageOf, refuse } from './mall';
import type { Customer } from './people';

const inShop = (mall: Mall, me: Customer | undefined, { goodsInfoId }: Sku): boolean =>
  Boolean(distributorOf(mall, me)?.shop.includes(goodsInfoId));

const resoldRecord = (viewer: Viewer, sku: Sku) => ({
  ...skuRecord(viewer, sku),
  id: sku.goodsInfoId,
  joinDistributior: Number(inShop(viewer.mall, viewer.me, sku)),
});

/** Goods that distributors earn by. `sortFlag` 8 and 9 sort by the commission. */
function promotable(question: Asked<PageQuery & { hideSelectedDistributionGoods?: boolean }>) {
  const { mall, me, body } = question;
  const { sortFlag, hideSelectedDistributionGoods: hides } = body;
  const isByTime = !sortFlag || Number(sortFlag) === 1;
  const found = findGoods(question, { ...body, distributionGoodsAudit: '2', sortFlag: isByTime ? 1 : sortFlag });
  if (Number(sortFlag) === 1 && hides !== undefined) found.reverse();
  const earned = (goods: Goods) => commissionOf(faceOf(mall, goods));
  if (Number(sortFlag) === 8) found.sort((a, b) => earned(b) - earned(a));
  if (Number(sortFlag) === 9) found.sort((a, b) => earned(a) - earned(b));
  const shown = hides ? found.filter((goods) => !inShop(mall, me, faceOf(mall, goods))) : found;
  return listOf(question, (viewer, _, sku) => resoldRecord(viewer, sku), shown);
}

/** The goods of the distributor's own shop, in his order unless `sortFlag` asks for another. */
function shopGoods(question: Asked<PageQuery>) {
  const { mall, me, body } = question;
  const shop = ownDistributor(mall, me).shop.map(skuOf);
  const found = shop.length ? findGoods(question, { ...body, goodsIds: shop.map(({ goods }) => goods.goodsId) }) : [];
  const skus = shop.filter(({ goods }) => found.includes(goods));
  if (Number(body.sortFlag)) skus.sort((a, b) => found.indexOf(a.goods) - found.indexOf(b.goods));
  const page = pageOf(skus, body);
  return {
    esGoodsInfoPage: {
      ...page,
      content: page.content.map((sku) => ({
        id: sku.goodsInfoId,
        goodsInfo: {
          ...resoldRecord(question, sku),
          distributionGoodsInfoId: `${ownDistributor(mall, me).distributionId}-${sku.goodsInfoId}`,
        },
        goodsLabelList: goodsLabelsOf(sku.goods),
      })),
    },
    goodsIntervalPrices: page.content.flatMap(({ goods }) => intervalPrices(goods)),
  };
}

const MOST_IN_SHOP = 500;

function add({ mall, me, body }: Asked<BodyOf<'POST /distributor-goods/add'>>): void {
  const { shop, forbiddenReason } = ownDistributor(mall, me);
  const sku = skuOf(body.goodsInfoId);
  if (forbiddenReason) refuse('K030011', '您的店铺已被禁用');
  if (!sku.goods.traits.commission) refuse('K030002', '该商品不参与分销');
  if (inShop(mall, me, sku)) return;
  if (shop.length >= MOST_IN_SHOP) refuse('K030012', `店铺最多添加${MOST_IN_SHOP}种商品`);
  shop.unshift(sku.goodsInfoId);
}

function remove({ mall, me, body }: Asked<BodyOf<'POST /distributor-goods/delete'>>) {
  const distributor = ownDistributor(mall, me);
  const left = distributor.shop.filter((id) => id !== body.goodsInfoId);
  const result = distributor.shop.length - left.length;
  distributor.shop = left;
  return { result };
}

/** Sorts the shop's goods. Ids that are not in the shop are ignored; goods that the request doesn't name go last. */
function putInOrder({ mall, me, body }: Asked<BodyOf<'POST /distributor-goods/modify-sequence'>>): void {
  const distributor = ownDistributor(mall, me);
  const wanted = [...body.distributorGoodsInfoDTOList]
    .sort((a, b) => a.sequence - b.sequence)
    .map(({ goodsInfoId }) => goodsInfoId);
  const place = (id: string) => (wanted.includes(id) ? wanted.indexOf(id) : wanted.length);
  distributor.shop = distributor.shop.toSorted((a, b) => place(a) - place(b));
}

function detail(question: Asked<object, 'customerId' | 'goodsId' | 'skuId'>) {
  const { mall, params } = question;
  const { skus } = goodsOf(params.goodsId);
  // A distributor who sells one SKU also sells the other SKUs of the same goods.
  const shop = distributorOf(mall, params)?.shop ?? [];
  const [first] = skus.filter(({ goodsInfoId }) => shop.includes(goodsInfoId));
  if (!first) return refuse('K030001', '该商品不存在');
  const answer = detailOf(question, skus.find(({ goodsInfoId }) => goodsInfoId === params.skuId) ?? first);
  return { ...answer, goods: answer.goods && { ...answer.goods, goodsDetail: descriptionOf(first.goods) } };
}

/** The distributors' own shops. */
export const distributorShop: Area = {
  customers: {
    'POST /goods/shop/add-distributor-sku-list': promotable,
    'POST /goods/shop/sku-list': shopGoods,
    'GET /goods/shop/goods-detail/:customerId/:goodsId/:skuId': detail,
    'GET /distribute/check/status': ({ mall, me }) =>
      Boolean(distributionSetting(mall).shopOpenFlag && distributorOf(mall, me)?.forbiddenReason === undefined),
    'POST /distributor-goods/add': add,
    'GET /distributor-goods/count': ({ mall, me }) => ({ counts: ownDistributor(mall, me).shop.length }),
    'POST /distributor-goods/delete': remove,
    'POST /distributor-goods/modify-sequence': putInOrder,
  },
  controls: {
    'fill a shop': {
      title: '给分销员的店铺添加商品',
      needs: ['count'],
      run: (mall, { count = '6' }) => fill(mall, { customerId: 'c1001' }, Number(count)),
    },
  },
  liveIn: (mall, me) => fill(mall, me, 8),
};

/** Puts goods with a commission into a distributor's shop. */
function fill(mall: Mall, me: Pick<Customer, 'customerId'>, count: number): void {
  const goods = catalogue.goods.filter(({ traits, shop }) => traits.commission && !traits.offShelf && !shop.closed);
  makeDistributor(mall, me).shop = goods.slice(0, count).map((one) => faceOf(mall, one).goodsInfoId);
}
