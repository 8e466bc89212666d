import { View } from 'react-native';
import { noop } from '~/core/noop';
import { GoodsNum } from '~/tykit/biz/cart/GoodsNum';
import { _buildMaxDiscountLimit } from '~/tykit/biz/coupon/buildMaxDiscountLimit';
import { CouponFaceValue } from '~/tykit/biz/coupon/CouponFaceValue';
import { CouponTag } from '~/tykit/biz/coupon/CouponTag';
import { getCouponIconLinear } from '~/tykit/biz/coupon/coupon';
import { GradientTag } from '~/tykit/biz/coupon/GradientTag';
import { everyColumn } from '~/tykit/biz/goods/columns';
import { GoodsItem } from '~/tykit/biz/goods/GoodsItem';
import { GoodsItemMarketingLabels, MarketingLabel } from '~/tykit/biz/labels/MarketingLabel';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { VipLevelTag } from '~/tykit/biz/labels/VipLevelTag';
import { GiftList } from '~/tykit/biz/price/GiftList';
import { MarketingPriceTag } from '~/tykit/biz/price/MarketingPriceTag';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { PointPrice } from '~/tykit/biz/price/PointPrice';
import { Price } from '~/tykit/biz/price/Price';
import { PageIndicator } from '~/tykit/biz/recommend/PageIndicator';
import { RecommendBannerTitle } from '~/tykit/biz/recommend/RecommendBannerTitle';
import { RecommendCateList } from '~/tykit/biz/recommend/RecommendCateList';
import { RecommendGoodsItem } from '~/tykit/biz/recommend/RecommendGoodsItem';
import { RecommendGoodsList } from '~/tykit/biz/recommend/RecommendGoodsList';
import { RecommendGoodsListScroll } from '~/tykit/biz/recommend/RecommendGoodsListScroll';
import { look } from '~/tykit/look';
import type { Sample } from './sample';

const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 } as const;
const { MemberPrice, EnterprisePrice } = MarketingTypeEnum;
const types = (...all: number[]) => all.map((marketingType) => ({ marketingType }));

const longName = '高山云雾绿茶 特级明前手采 250g 礼盒装 送礼自饮两相宜 企业团购可开专用发票';
const gifts = [
  { skuId: '9001001', img: '/pictures/1f375.webp', itemName: '便携茶杯', specDetails: '白色', num: 1, unit: '个' },
  { skuId: '9002001', itemName: longName, num: 2, itemNum: 12, splitPrice: 9.9, unit: '盒' },
];

const coupons = [
  { couponType: 0, couponMarketingType: 0, denomination: 20 },
  { couponType: 1, couponMarketingType: 1, denomination: 0.85, maxDiscountLimit: 50 },
  { couponType: 1, couponMarketingType: 2, denomination: 8 },
  { couponType: 1, couponMarketingType: 2, couponDiscountMode: 1 },
  { couponType: 0, couponMarketingType: 0, denomination: 100_000 },
];

const recommended = [
  { goodsInfoName: longName, goodsImg: '/pictures/1f375.webp', marketPrice: 12_345.6, companyType: 0, goodsType: 0 },
  { goodsInfoName: '电影票', marketPrice: 19.9, buyPoint: 500, goodsType: 1 },
];

const listed = [
  {
    goodsInfoId: '1',
    goodsInfoName: longName,
    goodsInfoImg: '/pictures/1f375.webp',
    specText: '250g 礼盒装',
    goodsSubtitle: '明前头采',
    marketPrice: 12_345.6,
    stock: 20,
    marketingLabels: types(0, 2),
    goodsSalesNum: 12_345,
    goodsEvaluateNum: 88,
    storeName: '西湖茶庄',
  },
  { goodsInfoId: '2', goodsInfoName: '电影票', marketPrice: 0, stock: 0 },
];

/** Stretches a sample to the edges of the screen. */
const wide = { marginHorizontal: -24 };

export const goods: Sample[] = [
  {
    title: 'Price：现金、划线价、换购、积分、缺省',
    view: (
      <View style={row}>
        <Price price={128} linePrice={168} />
        <Price price={0.1} isPreferential />
        <Price price={12.5} buyPoint={200} />
        <Price price={1234.5} buyPoint={12345} />
        <Price buyPoint={200} />
        <Price />
        <Price
          price={299}
          renderMarketingDesc={<MarketingPriceTag marketingType={EnterprisePrice} marketingDesc="企业价" />}
        />
        <Price price={299} color={{ color: '#333333' }} />
      </View>
    ),
  },
  {
    title: 'PointPrice、MarketingPriceTag',
    view: (
      <View style={row}>
        <PointPrice price={99} />
        <PointPrice price={12345.6} buyPoint={100} />
        <PointPrice price={0} buyPoint={100} />
        <MarketingPriceTag marketingType={MemberPrice} marketingDesc="粉丝价" isGoodsDetail />
        <MarketingPriceTag marketingType={EnterprisePrice} marketingDesc="企业价" isGoodsDetail />
        <MarketingPriceTag marketingType={MemberPrice} marketingDesc="粉丝价" />
      </View>
    ),
  },
  {
    title: 'MarketingLabel：秒杀、活动与券、商品标签、放不下',
    view: (
      <View style={{ gap: 8 }}>
        <MarketingLabel marketingLabels={types(5, 0)} grouponLabel={{ grouponActivityId: '1' }} />
        <MarketingLabel marketingLabels={types(0, 3)} couponLabels={[{ couponDesc: '满100减10' }]} />
        <GoodsItemMarketingLabels
          marketingLabels={types(101, 2, 109)}
          goodsLabel={[{ labelName: '包邮', labelVisible: true }]}
        />
        <View style={{ width: 150, gap: 8 }}>
          <MarketingLabel marketingLabels={types(0, 1, 2, 3, 7, 8)} />
          <MarketingLabel marketingLabels={[{ marketingType: 4, marketingDesc: '同款第二件半价，第三件起免费送' }]} />
        </View>
      </View>
    ),
  },
  {
    title: 'SelfSalesLabel、VipLevelTag、CouponTag、GradientTag',
    view: (
      <View style={row}>
        <SelfSalesLabel />
        <SelfSalesLabel text="第三方" type="green" />
        <VipLevelTag text="阶梯价" />
        <CouponTag text="满199减40" />
        <CouponTag text="满0" alphaBj />
        <GradientTag text="通用券" />
        <GradientTag text="店铺满减券" labelBoxStyle={{ width: 60 }} linearColorStyle={['#FF7070', '#FF0A4B']} />
      </View>
    ),
  },
  {
    title: 'CouponFaceValue、封顶',
    view: (
      <View style={row}>
        {coupons.map((coupon, at) => (
          <View key={at} style={{ gap: 4 }}>
            <CouponFaceValue couponInfo={coupon} />
            <GradientTag text="优惠券" linearColorStyle={getCouponIconLinear(coupon)} />
            {_buildMaxDiscountLimit(coupon)}
          </View>
        ))}
      </View>
    ),
  },
  { title: 'GiftList：赠品', view: <GiftList gifts={gifts} gotoDetail={1} /> },
  { title: 'GiftList：换购', view: <GiftList gifts={gifts} isPreferential /> },
  { title: 'GiftList：包裹', view: <GiftList gifts={gifts.slice(1)} shipMode /> },
  {
    title: 'GoodsNum：可购、售罄',
    view: (
      <View style={row}>
        <GoodsNum goodsInfoId="9001001" value={1} max={20} />
        <GoodsNum goodsInfoId="9003001" max={0} disableNumberInput />
      </View>
    ),
  },
  {
    title: '商品：横排、竖排；活动、缺货、缺图',
    view: (
      <View style={{ gap: 8, marginHorizontal: -24, padding: 12, backgroundColor: look.ground }}>
        {listed.map((sku) => (
          <GoodsItem
            key={sku.goodsInfoId}
            form="row"
            goods={sku}
            displayField={everyColumn}
            onPress={noop}
            onAdd={noop}
          />
        ))}
        <View style={{ flexDirection: 'row', gap: 8 }}>
          {listed.map((sku) => (
            <GoodsItem key={sku.goodsInfoId} form="card" goods={sku} onPress={noop} onAdd={noop} />
          ))}
        </View>
      </View>
    ),
  },
  {
    title: '推荐：标题、卡片（自营、虚拟商品）、页码',
    view: (
      <View style={{ gap: 8 }}>
        <RecommendBannerTitle />
        <View style={[row, { padding: 8, backgroundColor: look.ground }]}>
          {recommended.map((item) => (
            <RecommendGoodsItem key={item.goodsInfoName} goods={item} width={140} onPress={noop} onAdd={noop} />
          ))}
        </View>
        <PageIndicator len={3} num={1} />
      </View>
    ),
  },
  { title: 'RecommendCateList', view: <RecommendCateList relationCateIdList={[1]} /> },
  { title: 'RecommendGoodsList', view: <RecommendGoodsList recommendGoodsListCOMStyle={wide} /> },
  { title: 'RecommendGoodsListScroll', view: <RecommendGoodsListScroll recommendGoodsListCOMStyle={wide} /> },
];
