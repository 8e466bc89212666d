import { type Area, type Asked, pageOf } from '../mall';
import { writeTime } from '../time';
import { skuOf } from './catalogue';
import { favourites } from './favourites';
import { footprints } from './footprints';
import { goodsRecord, skuRecord, statusOf, stepsOf } from './record';

function favouritePage({ mall, me, body }: Asked<{ pageNum?: number; pageSize?: number; goodsInfoId?: string }>) {
  const skuIds = favourites(mall).of(me);
  const page = pageOf(body.goodsInfoId ? skuIds.filter((id) => id === String(body.goodsInfoId)) : skuIds, body);
  const skus = page.content.map(skuOf);
  return {
    page: { ...page, content: skus.map((sku) => skuRecord({ mall, me }, sku)) },
    goodses: [...new Set(skus.map(({ goods }) => goods))].map(goodsRecord),
    goodsIntervalPrices: skus.flatMap(stepsOf),
  };
}

const isGone =
  ({ mall, me }: Asked) =>
  (goodsInfoId: string) =>
    statusOf({ mall, me }, skuOf(goodsInfoId)) === 2;
const remove = ({ mall, me }: Asked, gone: (goodsInfoId: string) => boolean) =>
  favourites(mall).set(
    me,
    favourites(mall)
      .of(me)
      .filter((goodsInfoId) => !gone(goodsInfoId)),
  );

function footprintPage({ mall, me, body }: Asked<{ pageNum?: number; pageSize?: number }>) {
  const page = pageOf(footprints(mall).of(me), body);
  return {
    ...page,
    content: page.content.map(({ id, goodsInfoId, time }) => ({
      ...skuRecord({ mall, me }, skuOf(goodsInfoId)),
      footmarkIdStr: id,
      viewTime: writeTime(time),
    })),
  };
}

/** Customers' favourites and the goods that they have looked at. */
export const favouritesAndFootprints: Area = {
  customers: {
    'POST /goods/goodsFollow': ({
      mall,
      me,
      body,
    }: Asked<{ goodsInfoId?: string; goodsInfoIds?: readonly string[] }>) => {
      const added = (body.goodsInfoIds ?? [body.goodsInfoId]).map((id) => skuOf(id).goodsInfoId);
      favourites(mall).set(me, [...new Set([...added, ...favourites(mall).of(me)])]);
    },
    'DELETE /goods/goodsFollow': (question: Asked<{ goodsInfoIds?: readonly string[] }>) => {
      const ids = (question.body.goodsInfoIds ?? []).map(String);
      remove(question, (goodsInfoId) => ids.includes(goodsInfoId));
    },
    'DELETE /goods/goodsFollows': (question) => remove(question, isGone(question)),
    'GET /goods/hasInvalidGoods': (question) => favourites(question.mall).of(question.me).some(isGone(question)),
    'GET /goods/goodsFollowNum': ({ mall, me }) => favourites(mall).of(me).length,
    'POST /goods/goodsFollows/new': (question) => {
      const { page, ...others } = favouritePage(question);
      return { ...others, goodsInfoPage: page };
    },
    'POST /goods/goodsFollows': (question) => {
      const { page, ...others } = favouritePage(question);
      return { ...others, goodsInfos: page };
    },

    'GET /customer/goodsfootmark/record/:skuId': ({ mall, me, params }) =>
      footprints(mall).view(me, skuOf(params.skuId).goodsInfoId),
    'POST /customer/goodsfootmark/page': footprintPage,
    'GET /customer/goodsfootmark/browseNum': ({ mall, me }) => footprints(mall).of(me).length,
    'DELETE /customer/goodsfootmark/delete-by-id-list': ({
      mall,
      me,
      body,
    }: Asked<{ footmarkIdList?: readonly string[] }>) =>
      footprints(mall).forget(me, (body.footmarkIdList ?? []).map(String)),
  },
};
