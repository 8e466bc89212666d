import type { SkuDetail, SpuSpec } from '~/api/records/goods';
import { comingRush } from './activities';
import type { Goods, Sku } from './catalogue';
import { goodsRecord, skuRecord, stepsOf, type Viewer } from './record';

/** The steps of the wholesale prices of all SKUs, without duplicates. */
export const intervalPrices = (goods: Goods) => [
  ...new Map(goods.skus.flatMap(stepsOf).map((step) => [step.intervalPriceId, step])).values(),
];

export function specInfo(goods: Goods): Required<SpuSpec> {
  return {
    goodsSpecList: goods.specs.map(({ specId, specName }) => ({ specId, specName })),
    goodsSpecDetailList: goods.specs.flatMap(({ specId, values }) => values.map((value) => ({ specId, ...value }))),
    goodsInfoSpecDetailRelList: goods.skus.flatMap(({ goodsInfoId, specDetailIds }) =>
      specDetailIds.map((specDetailId) => ({ goodsInfoId, specDetailId, goodsInfoImg: goods.pictures[0] })),
    ),
  };
}

/** A SKU's record for the goods page and for the choosers. */
export function detailOf(viewer: Viewer, sku: Sku): SkuDetail {
  const { goods } = sku;
  const goodsInfo = skuRecord(viewer, sku);
  const coming = comingRush(viewer.mall, sku);
  if (coming) {
    const marketingType = coming.kind === 'flashSale' ? 5 : 111;
    goodsInfo.marketingPluginLabels?.push({ marketingType, pluginPrice: coming.price, startTime: coming.startTime });
  }
  const { goodsSpecList, goodsSpecDetailList, goodsInfoSpecDetailRelList } = specInfo(goods);
  const goodsInfos = goods.skus.map((one) => skuRecord(viewer, one));
  const detail = {
    goods: goodsRecord(goods),
    goodsInfo,
    goodsInfos,
    wholesaleSkus: goods.traits.wholesale ? goodsInfos : [],
    goodsSpecs: goodsSpecList,
    goodsSpecDetails: goodsSpecDetailList,
    goodsInfoSpecDetailRelList,
    goodsPropDetailRels: propertyValues(goods),
    goodsIntervalPrices: intervalPrices(goods),
    goodsLevelPrices: [],
    goodsCustomerPrices: [],
    images: goods.pictures.map((artworkUrl, imageId) => ({ imageId, goodsId: goods.goodsId, artworkUrl })),
    ...(goods.traits.commission && { distributionGoods: { goodsInfoId: sku.goodsInfoId } }),
  };
  return detail;
}
export const propertyValues = ({ goodsId, category, propDetailIds }: Goods) =>
  category.properties.flatMap(({ propId, propName, details }) =>
    details
      .filter(({ detailId }) => propDetailIds.includes(detailId))
      .map(({ detailId, detailName }) => ({ goodsId, propId, propName, detailId, detailName, propValue: detailName })),
  );

/** The seller's description, as rich text. */
export const descriptionOf = ({ name, subtitle, pictures }: Goods): string =>
  [`<p>${name}</p>`, `<p>${subtitle}</p>`, ...pictures.map((address) => `<p><img src="${address}" /></p>`)].join('');
