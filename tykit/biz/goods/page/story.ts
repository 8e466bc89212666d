import { ask } from '~/api/ask';
import type { TopEvaluations } from '~/api/records/evaluations';
import type { GoodsProperties, GoodsVO } from '~/api/records/goods';
import { succeeded } from '~/core/request/answer';
import { formatVopText } from '~/tykit/html/richText';
import { isShow as readIsShow } from '../evaluateWebapi';
import { type Part, partOf } from './part';

const JD = 1;

export const picturesOf = ({ listResponse }: TopEvaluations): string[] =>
  (listResponse?.goodsEvaluateVOList ?? [])
    .flatMap(({ evaluateImageList }) => evaluateImageList ?? [])
    .flatMap(({ artworkUrl }) => artworkUrl || []);

/** What buyers say, where the mall shows it. */
export async function loadReviews(skuId: string): Part {
  const [isShow, answer] = await Promise.all([
    readIsShow(),
    ask('GET /goodsDetailEvaluate/top3EvaluateAndPraiseBySkuId/:skuId', { skuId }),
  ]);
  if (!isShow || !succeeded(answer)) return { isShow };
  return { isShow, top3Evaluate: answer.context, bigImgList: picturesOf(answer.context) };
}

/** The reviews of an outside source stand on a page of its own. */
export async function loadOutsideReviews(skuId: string, thirdPlatformType?: number | null): Part {
  if (thirdPlatformType !== JD) return { vopAppaiseUrl: '' };
  return partOf(ask('POST /goods/vop/appraise', { body: { skuId, hiddenH5Nav: false } }), (address) => ({
    vopAppaiseUrl: address ?? '',
  }));
}

export async function loadDescription(skuId: string): Part {
  const answer = await ask('GET /goods/goodsDetailProper/:skuId/MOBILE', { skuId });
  if (!succeeded(answer)) return undefined;
  const [description] = [answer.context ?? []].flat();
  return { descDetail: formatVopText(description?.goodsDetail) };
}

export async function loadBrand({ brandId }: GoodsVO): Part {
  if (!brandId) return { goodsBrand: {} };
  return partOf(ask('GET /goods/goodsBrand/:brandId', { brandId }), (goodsBrand) => ({ goodsBrand }));
}

export const loadTemplate = ({ goodsId }: GoodsVO): Part =>
  partOf(ask('GET /goodstemplate/goods/:goodsId', { goodsId }), ({ goodsTemplateVO }) => ({
    goodsTemplate: goodsTemplateVO ?? {},
  }));

export async function loadProperties({ goodsId }: GoodsVO): Part {
  const { context } = await ask('GET /goods/goodsProperty/:goodsId', { goodsId });
  const goodsProperty: GoodsProperties = context?.goodsPropertyVOList?.length ? context : {};
  return { goodsProperty };
}
