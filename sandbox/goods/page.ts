import { couponsOfPromotion } from '../couponPlans';
import { type Area, refuse, type Visit } from '../mall';
import { programCode } from '../web/programCode';
import { type Goods, goodsOf, skuOf } from './catalogue';
import { freightRules } from './freight';
import { levelRecords, offered } from './offers';
import { promotionById } from './promotions';
import type { Place } from './stock';
import { suitsOf } from './suits';

/** The goods' properties, as their page lists them. */
const propertiesOf = ({ category, propDetailIds, brand }: Goods) => ({
  goodsPropertyVOList: [
    ...category.properties.map(({ propId, propName }) => ({ propId, propName, propType: 0, propCharacter: 0 })),
    { propId: 1, propName: '产地', propType: 1, propCharacter: 1 },
  ],
  goodsPropertyDetailVOList: category.properties.flatMap(({ propId, details }) =>
    details.filter(({ detailId }) => propDetailIds.includes(detailId)).map((detail) => ({ propId, ...detail })),
  ),
  goodsPropertyDetailRelVOList: [{ propId: 1, propValueText: brand.from }],
  provinceVOList: [],
  countryVOList: [],
});

function freight({ body }: Visit<{ goodsInfoId: string } & Place>) {
  const sku = skuOf(body.goodsInfoId);
  const { shop } = sku.goods;
  const { freightStartPrice = 0, freeAmount } = freightRules(shop, [sku], body)[0] ?? {};
  const charge = freeAmount
    ? `满${freeAmount}元包邮，未满收取运费${freightStartPrice}元起`
    : `运费${freightStartPrice}元起`;
  return {
    freightDescribe: freightStartPrice ? charge : '包邮',
    collectFlag: Boolean(freightStartPrice && freeAmount),
    freightTemplateId: shop.storeId,
    freightTemplateType: 0,
    freeId: 1,
  };
}

function exchange(visit: Visit<object, 'marketingId'>) {
  const promotion = promotionById.get(Number(visit.params.marketingId)) ?? refuse('K080001', '活动不存在');
  return { preferentialLevelList: levelRecords(visit, promotion), goodsInfoVOList: offered(visit, promotion) };
}

function couponsBack(visit: Visit<object, 'marketingId'>) {
  const promotion = promotionById.get(Number(visit.params.marketingId));
  if (promotion?.marketingType !== 7) return refuse('K080001', '活动不存在');
  const levelList = levelRecords(visit, promotion).flatMap((level) => ('fullReturnDetailList' in level ? level : []));
  return { levelList, returnList: couponsOfPromotion(promotion) };
}

const suits = ({ body }: Visit<{ goodsInfoId: string }>) => ({
  marketingMoreGoodsInfoResponseList: suitsOf(skuOf(body.goodsInfoId)),
});

/** Further requests of the goods page. */
export const goodsPage: Area = {
  everybody: {
    'GET /goods/goodsProperty/:goodsId': ({ params }) => propertiesOf(goodsOf(params.goodsId)),
    'POST /goods/freightInfo': freight,
    'GET /marketing/preferential/unLogin/:marketingId': exchange,
    'GET /marketing/fullCoupon/:marketingId': couponsBack,
    'POST /marketing/getMoreSuitsInfo': suits,
    'POST /goods/getSkuQrCode': ({ body }) => programCode(`${skuOf(body.skuId).goodsInfoId} ${body.shareUserId ?? ''}`),
    'GET /appointmentsale/rules': () => [
      { content: '<p>1. 预约成功后，可在抢购时间内购买。</p><p>2. 预约名额不代表一定能买到，售完为止。</p>' },
      {
        content: '<p>1. 预售商品在预售结束后统一发货。</p><p>2. 支付定金后，请在尾款时间内付清尾款，逾期定金不退。</p>',
      },
    ],
    'GET /flashsale/isOriginalPrice': () => ({ status: 1 }),
    'GET /snapup/isOriginalPrice': () => ({ status: 0 }),
    'GET /iep/setting': () => ({
      iepSettingVO: { enterpriseCustomerName: '企业会员', enterpriseCustomerLogo: '[]', enterprisePriceName: '企业价' },
    }),
    'POST /goods/vop/promise': () => ({ promiseTips: '<b>今天16:00前</b>下单，预计<b>明天</b>送达' }),
    'POST /goods/vop/appraise': ({ body }) => `https://example.com/reviews/${skuOf(body.skuId).goodsInfoId}`,
  },
  customers: {
    'GET /marketing/preferential/:marketingId': exchange,
    'POST /marketing/login/getMoreSuitsInfo': suits,
  },
};
