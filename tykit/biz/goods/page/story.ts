import { ask } from '~/api/ask';
import type { TopEvaluations } from '~/api/records/evaluations';
import { type GoodsDescription, type GoodsVO, ThirdPlatformType } from '~/api/records/goods';
import { partOf, succeeded } from '~/core/request/answer';
import { isSameId } from '~/core/util/sameId';
import { formatVopText } from '~/tykit/html/richText';
import { isShow as readIsShow } from '../evaluateWebapi';
import type { Part } from './part';

/** `propType` of a property with given values. */
const CHOSEN = 0;

export const picturesOf = ({ listResponse }: TopEvaluations): string[] =>
  (listResponse?.goodsEvaluateVOList ?? [])
    .flatMap(({ evaluateImageList }) => evaluateImageList ?? [])
    .flatMap(({ artworkUrl }) => artworkUrl || []);

/** Loads the reviews of the goods, if the mall shows them. */
export async function loadReviews(skuId: string): Part {
  const [isShow, answer] = await Promise.all([
    readIsShow(),
    ask('GET /goodsDetailEvaluate/top3EvaluateAndPraiseBySkuId/:skuId', { skuId }),
  ]);
  if (!isShow) return { isShow };
  // A failed request doesn't mean that there are no reviews.
  if (!succeeded(answer)) return undefined;
  return { isShow, top3Evaluate: answer.context, bigImgList: picturesOf(answer.context) };
}

/** Loads the address of the page with the reviews of an outside source. */
export async function loadOutsideReviews(skuId: string, thirdPlatformType?: number | null): Part {
  if (thirdPlatformType !== ThirdPlatformType.JD) return { vopAppaiseUrl: '' };
  return partOf(ask('POST /goods/vop/appraise', { body: { skuId, hiddenH5Nav: false } }), (address) => ({
    vopAppaiseUrl: address ?? '',
  }));
}

/** Loads the seller's description of a SKU; absent when the request fails. */
export async function askDescription(skuId: string): Promise<GoodsDescription | undefined> {
  const answer = await ask('GET /goods/goodsDetailProper/:skuId/MOBILE', { skuId });
  return succeeded(answer) ? ([answer.context ?? []].flat()[0] ?? {}) : undefined;
}

/** A SKU without a description of its own has that of the goods, if their record has one. */
export async function loadDescription(skuId: string, request = askDescription(skuId), goods?: GoodsVO): Part {
  const description = await request;
  const text = description?.goodsDetail || goods?.goodsDetail;
  return description || text ? { descDetail: formatVopText(text) } : undefined;
}

export async function loadBrand({ brandId }: GoodsVO): Part {
  if (!brandId) return { goodsBrand: {} };
  return partOf(ask('GET /goods/goodsBrand/:brandId', { brandId }), (goodsBrand) => ({ goodsBrand }));
}

export const loadTemplate = ({ goodsId }: GoodsVO): Part =>
  partOf(ask('GET /goodstemplate/goods/:goodsId', { goodsId }), ({ goodsTemplateVO }) => ({
    goodsTemplate: goodsTemplateVO ?? {},
  }));

/** The properties of the goods' category, each with the value that the seller has chosen for a SKU. */
export async function loadProperties({ cateId }: GoodsVO, request: ReturnType<typeof askDescription>): Part {
  if (!cateId) return { goodsProperty: {} };
  const [answer, description] = await Promise.all([ask('GET /goods/props/all/:cateId', { cateId }), request]);
  if (!succeeded(answer) || !description) return undefined;
  const { goodsPropDetailRels: chosen = [] } = description;
  const values = answer.context.flatMap((property) => {
    const choice = chosen.find(({ propId }) => isSameId(propId, property.propId));
    const value = property.goodsPropDetails?.find(({ detailId }) => isSameId(detailId, choice?.detailId));
    return value ? { ...property, ...value, propType: CHOSEN } : [];
  });
  return { goodsProperty: { goodsPropertyVOList: values, goodsPropertyDetailVOList: values } };
}
