import type { DetailedSku, GoodsVO, MarketingPluginLabelVO } from '~/api/records/goods';
import { cents } from '../amounts';
import { couponLabels, hasPack } from '../couponOffers';
import { levelOf } from '../levels';
import { type Mall, picture } from '../mall';
import { isPaidMember } from '../memberships';
import type { Customer } from '../people';
import { appointmentOf, grouponOf, isSoldOut, presaleOf, rushOf } from './activities';
import type { Goods, Sku } from './catalogue';
import { favourites } from './favourites';
import { promotionsOf } from './promotions';
import { isSelling } from './shops';
import { delivers, type Place, stockOf } from './stock';

/** The customer who looks at goods, and the place of delivery. */
export interface Viewer {
  mall: Mall;
  me?: Customer;
  place?: Place;
}

/** A label of a SKU. `subType` tells whether a promotion counts yuan (0) or pieces (1). */
interface Label extends MarketingPluginLabelVO {
  marketingType: number;
  subType?: number;
}

/** The steps of a wholesale price. SKUs with equal prices share their steps. */
export function stepsOf(sku: Sku) {
  const { goods } = sku;
  if (!goods.traits.wholesale) return [];
  const shared = onePrice(goods);
  const owner = (shared && goods.skus[0]) || sku;
  const steps: [number, number][] = [
    [1, 1],
    [10, 0.9],
    [50, 0.8],
  ];
  return steps.map(([count, factor], at) => ({
    intervalPriceId: Number(owner.goodsInfoId) * 10 + at,
    goodsId: goods.goodsId,
    goodsInfoId: owner.goodsInfoId,
    type: shared ? 0 : 2,
    count,
    price: cents(sku.price * factor),
  }));
}
const onePrice = ({ skus }: Goods) => skus.every(({ price }) => price === skus[0]?.price);

/** Members of a higher level pay less. Level 1 pays the usual price. */
const memberFactor = (factor: number, mall: Mall, me: Customer) =>
  1 - (1 - factor) * Math.min(1, (levelOf(mall, me).customerLevelId - 1) / 2);

export function labelsOf({ mall, me }: Viewer, sku: Sku): Label[] {
  const { goodsId, traits } = sku.goods;
  const marketingId = Number(goodsId);
  const label = (marketingType: number, marketingDesc: string, more: Partial<Label> = {}): Label => ({
    marketingType,
    marketingId,
    marketingDesc,
    ...more,
  });
  const flashSale = rushOf(mall, sku, 'flashSale', me);
  const snapUp = rushOf(mall, sku, 'snapUp', me);
  const presale = presaleOf(mall, sku);
  const appointment = appointmentOf(mall, sku);
  const groupon = grouponOf(mall, sku);
  const labels = [
    ...promotionsOf(sku.goods).map(({ marketingType, marketingId, marketingDesc, subType }) => ({
      marketingType,
      marketingId,
      marketingDesc,
      subType,
    })),
    flashSale &&
      label(5, '限时秒杀', {
        // After the sale has sold out, the SKU has its usual price.
        pluginPrice: isSoldOut(flashSale) ? undefined : flashSale.price,
        endTime: flashSale.endTime,
      }),
    snapUp && label(111, '限时抢购', { pluginPrice: snapUp.price, endTime: snapUp.endTime }),
    groupon && label(101, groupon.marketingDesc, { pluginPrice: groupon.grouponPrice, grouponNum: groupon.grouponNum }),
    presale &&
      label(102, presale.bookingType === 0 ? '全款预售' : '定金预售', {
        ...('bookingPrice' in presale.bookingSaleGoods && { pluginPrice: presale.bookingSaleGoods.bookingPrice }),
        startTime: presale.startTime,
        endTime: presale.endTime,
      }),
    appointment && label(103, '预约抢购', { pluginPrice: appointment.appointmentSaleGood.price }),
    traits.commission && label(104, '分销', { pluginPrice: cents(sku.price * traits.commission) }),
    traits.enterprise &&
      me?.enterpriseCheckState === 2 &&
      label(109, '企业价', { pluginPrice: cents(sku.price * traits.enterprise) }),
    traits.member &&
      me &&
      levelOf(mall, me).customerLevelId > 1 &&
      label(107, '会员价', { pluginPrice: cents(sku.price * memberFactor(traits.member, mall, me)) }),
    traits.paidMember && label(112, picture('💎'), { pluginPrice: cents(sku.price * traits.paidMember) }),
    traits.newcomer &&
      label(114, '新人价', {
        pluginPrice: cents(sku.price * traits.newcomer),
        canfetchFlag: !(me && hasPack(mall, me)),
      }),
  ];
  return labels.filter((found): found is Label => Boolean(found));
}

/**
 * The price of one piece when the buyer takes `count`, outside of rushes and groups. Appointment sales have one price
 * for all buyers. In a presale the members' price applies, but the enterprise price doesn't.
 */
export function priceOf(viewer: Viewer, sku: Sku, count = 1): number {
  const { mall, me } = viewer;
  const labels = labelsOf(viewer, sku);
  const special = (type: number) => labels.find(({ marketingType }) => marketingType === type)?.pluginPrice;
  const [presale, appointment, member, enterprise] = [102, 103, 107, 109].map(special);
  const paidMember = me && isPaidMember(mall, me) ? special(112) : undefined;
  if (appointment !== undefined) return appointment;
  if (presale !== undefined) return member ?? paidMember ?? presale;
  const usual = stepsOf(sku).findLast((step) => step.count <= count)?.price ?? sku.price;
  return Math.min(...[usual, member, enterprise, paidMember].filter((price) => price !== undefined));
}

/** 0 on sale, 1 out of stock, 2 no longer sold, 3 not for this buyer, 4 not delivered to the address. */
export function statusOf({ mall, me, place }: Viewer, sku: Sku): 0 | 1 | 2 | 3 | 4 {
  const { shop, traits } = sku.goods;
  if (traits.offShelf || !isSelling(mall, shop)) return 2;
  // Restricted goods are for companies that the mall has approved.
  if (traits.notForSale || (traits.restricted && me && me.enterpriseCheckState !== 2)) return 3;
  if (!delivers(sku, place)) return 4;
  return stockOf(mall, sku, place) > 0 ? 0 : 1;
}

/** A SKU as the server describes it, with the viewer's prices. */
export function skuRecord(viewer: Viewer, sku: Sku): DetailedSku {
  const [appointment, presale] = [appointmentOf(viewer.mall, sku), presaleOf(viewer.mall, sku)];
  const { goods } = sku;
  const { shop, traits, brand, category } = goods;
  const steps = stepsOf(sku);
  const labels = labelsOf(viewer, sku);
  const groupon = grouponOf(viewer.mall, sku);
  const record = {
    goodsInfoId: sku.goodsInfoId,
    goodsId: goods.goodsId,
    goodsInfoName: goods.name,
    goodsInfoNo: `SP${sku.goodsInfoId}`,
    goodsInfoImg: goods.pictures[0] ?? '',
    goodsSubtitle: goods.subtitle,
    specText: sku.specText,
    mockSpecDetailIds: sku.specDetailIds,
    marketPrice: sku.price,
    salePrice: sku.price,
    linePrice: sku.linePrice ?? null,
    buyPoint: traits.buyPoint ?? 0,
    stock: stockOf(viewer.mall, sku, viewer.place),
    count: null,
    maxCount: traits.limit ?? null,
    startSaleNum: traits.startSaleNum ?? null,
    addedFlag: traits.offShelf ? 0 : 1,
    vendibility: traits.notForSale ? 0 : 1,
    goodsStatus: statusOf(viewer, sku),
    restrictedAddressFlag: !delivers(sku, viewer.place),
    priceType: steps.length ? 1 : 0,
    intervalPriceIds: steps.map(({ intervalPriceId }) => intervalPriceId),
    intervalMinPrice: steps.at(-1)?.price ?? null,
    intervalMaxPrice: steps[0]?.price ?? null,
    marketingPluginLabels: labels,
    marketingLabels: labels.filter(({ marketingType }) => marketingType < 10),
    couponLabels: couponLabels(goods),
    ...(groupon && { grouponLabel: groupon }),
    goodsLabelList: goodsLabelsOf(goods),
    saleType: traits.wholesale ? 0 : 1,
    goodsType: traits.goodsType ?? 0,
    goodsUnit: goods.unit,
    isBuyCycle: traits.buyCycle ? 1 : 0,
    goodsWeight: traits.weight ?? 0.5,
    goodsCubage: traits.cubage ?? 0.001,
    brandId: brand.brandId,
    cateId: category.cateId,
    storeId: shop.storeId,
    storeName: shop.storeName,
    companyType: shop.companyType,
    companyInfoId: shop.storeId,
    isShowTips: delivers(sku, viewer.place) ? 0 : 1,
    showTipsText: traits.restricted ?? '',
    // Appointment sales and presales have their own dates of delivery.
    planSendDay: shop.companyType === 1 && !appointment && !presale ? 1 : 0,
    planSendTime: 16,
    isSelf: shop.thirdPlatformType === 1,
    isJDLogistics: shop.thirdPlatformType === 1,
    thirdPlatformType: shop.thirdPlatformType ?? null,
    thirdPlatformSkuId: shop.thirdPlatformType === undefined ? null : `T${sku.goodsInfoId}`,
    goodsSalesNum: goods.sales,
    goodsEvaluateNum: goods.evaluations,
    goodsFavorableCommentNum: goods.liked,
    goodsCollectNum: goods.followers,
    distributionGoodsAudit: traits.commission ? 2 : 0,
    distributionCommission: cents(sku.price * (traits.commission ?? 0)),
    enterPriseAuditState: traits.enterprise ? 2 : 0,
    followFlag: viewer.me ? favourites(viewer.mall).has(viewer.me, sku.goodsInfoId) : false,
    appointmentSaleVO: appointment ?? null,
    bookingSaleVO: presale ?? null,
  };
  return record;
}

/** Goods (an SPU) as the server describes them. */
export function goodsRecord(goods: Goods): GoodsVO {
  const { shop, traits } = goods;
  const record = {
    goodsId: goods.goodsId,
    goodsName: goods.name,
    goodsSubtitle: goods.subtitle,
    goodsImg: goods.pictures[0] ?? '',
    goodsVideo: traits.video ?? '',
    goodsUnit: goods.unit,
    goodsType: traits.goodsType ?? 0,
    saleType: traits.wholesale ? 0 : 1,
    priceType: traits.wholesale ? 1 : 0,
    allowPriceSet: onePrice(goods) ? 0 : 1,
    goodsBuyTypes: '0,1',
    singleSpecFlag: goods.specs.length < 2,
    moreSpecFlag: goods.specs.length ? 1 : 0,
    goodsLabelList: goodsLabelsOf(goods),
    brandId: goods.brand.brandId,
    cateId: goods.category.cateId,
    storeId: shop.storeId,
    companyInfoId: shop.storeId,
    companyType: shop.companyType,
    linePrice: goods.skus[0]?.linePrice ?? null,
    marketPrice: goods.skus[0]?.price ?? 0,
    goodsSalesNum: goods.sales,
    goodsEvaluateNum: goods.evaluations,
    goodsFavorableCommentNum: goods.liked,
    addedFlag: traits.offShelf ? 0 : 1,
  };
  return record;
}

/** Labels that the mall's operator sets on goods. */
export const goodsLabels = [
  { goodsLabelId: 1, labelName: '包邮', fits: ({ shop }: Goods) => shop.companyType === 0 },
  { goodsLabelId: 2, labelName: '热卖', fits: ({ sales }: Goods) => sales > 20_000 },
  { goodsLabelId: 3, labelName: '新品', fits: ({ novelty }: Goods) => novelty > 90_000 },
  { goodsLabelId: 4, labelName: '福点可用', fits: ({ goodsId }: Goods) => Number(goodsId) % 3 === 0 },
].map((label, at) => ({ ...label, labelVisible: true, labelSort: at, delFlag: 0 }));
export const goodsLabelsOf = (goods: Goods) =>
  goodsLabels.filter(({ fits }) => fits(goods)).map(({ fits, ...label }) => label);
