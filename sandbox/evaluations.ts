import type { GoodsEvaluateVO, OrderLineRequest } from '../api/records/evaluations';
import { type Goods, goodsOf, skuOf } from './goods/catalogue';
import { type Area, type Asked, held, type Mall, pageOf, picture, refuse, type Visit } from './mall';
import { type Review, reviewById, reviewOn, reviewsOn } from './reviews';
import { writeTime } from './time';

const HOUR = 3_600_000;
const buyers = ['陈子墨', '王若溪', '李沐阳', '周一诺', '吴安然', '郑书航', '何小满', '孙亦可'];
const faces = ['🐼', '🦊', '🐨', '🐯', '🐰', '🐸', '🐵', '🐧'];
const words = [
  '包装很用心，打开没有一点破损，和图片一样，送领导也拿得出手。',
  '单位发的福点正好用上了，物流第二天就到，质量比想象中好。',
  '用了一周才来评价：做工扎实，细节到位。之前在别家买过类似的，价格贵了不少，用起来还不如这个顺手。客服回复也很快，问了几个问题都耐心解答，还主动提醒了发货时间。总之是一次很满意的购物体验，已经推荐给同事，下次部门团建还会再来买，希望到时候能有更多优惠活动可以一起参加。',
  '性价比高，会回购。',
  '颜色比照片略深一点，不过也好看。',
  '帮父母买的，他们很喜欢。',
];

/** Ids of the customers who like a review, by the review's id. */
const praises = held(() => new Map<string, Set<string>>());
const likersOf = (mall: Mall, evaluateId: string) => praises(mall).get(evaluateId) ?? new Set<string>();

/** An invented review of the goods, the newest at 0. The same `at` always gives the same review. */
function reviewAt({ mall, me }: Pick<Visit, 'mall' | 'me'>, goods: Goods, at: number): GoodsEvaluateVO {
  const evaluateId = `${goods.goodsId}-${at}`;
  const mix = Number(goods.goodsId) + at * 7;
  const sku = goods.skus[mix % goods.skus.length];
  const likers = likersOf(mall, evaluateId);
  const pictures = at % 3 === 0 ? goods.pictures.slice(0, 3) : [];
  return {
    evaluateId,
    goodsInfoId: sku?.goodsInfoId,
    storeId: goods.shop.storeId,
    orderNo: `O${goods.goodsId}${at}`,
    isAnonymous: at % 4 === 2 ? 1 : 0,
    customerName: buyers[mix % buyers.length],
    headimgurl: picture(faces[mix % faces.length] ?? '🐼'),
    customerLabelList: at % 5 === 1 ? ['enterprise-customer'] : [],
    evaluateScore: at % 9 === 8 ? 3 : 5,
    evaluateContent: words[mix % words.length],
    evaluateTime: writeTime(mall.now() - (at + 1) * 31 * HOUR),
    evaluateImageList: pictures.map((artworkUrl, place) => ({
      imageId: `${evaluateId}-${place}`,
      evaluateId,
      artworkUrl,
    })),
    evaluateAnswer: at % 6 === 0 ? '感谢您的支持，期待您的再次光临！' : undefined,
    specDetails: sku?.specText,
    goodNum: (mix % 13) + likers.size,
    isPraise: me && likers.has(me.customerId) ? 1 : 0,
  };
}

const praiseRate = ({ evaluations, liked }: Goods) => Math.round((liked / evaluations) * 100);

/** A customer's own review in the form in which all visitors see it. */
function shownReview({ mall, me }: Pick<Visit, 'mall' | 'me'>, review: Review): GoodsEvaluateVO {
  const likers = likersOf(mall, review.evaluateId);
  return { ...review, goodNum: likers.size, isPraise: me && likers.has(me.customerId) ? 1 : 0 };
}

/** All reviews of the goods. Those written by customers of this mall come first. */
function reviewsOf(visit: Pick<Visit, 'mall' | 'me'>, goods: Goods) {
  const written = reviewsOn(visit.mall, goods);
  return Array.from(
    { length: written.length + goods.evaluations },
    (_, at) => () => (written[at] ? shownReview(visit, written[at]) : reviewAt(visit, goods, at - written.length)),
  );
}

const top3 = (visit: Visit, goods: Goods) => ({
  goodsEvaluateCountResponse: {
    evaluateConut: reviewsOf(visit, goods).length,
    praise: praiseRate(goods),
    goodsId: goods.goodsId,
  },
  listResponse: {
    goodsEvaluateVOList: reviewsOf(visit, goods)
      .slice(0, 3)
      .map((show) => show()),
  },
});

function reviewPage(visit: Visit<{ goodsId: string; pageNum?: number; pageSize?: number }>) {
  const goods = goodsOf(visit.body.goodsId);
  const page = pageOf(reviewsOf(visit, goods), visit.body);
  return { goodsEvaluateVOPage: { ...page, content: page.content.map((show) => show()) } };
}

function reviewOf(visit: Pick<Visit, 'mall' | 'me'>, evaluateId: string): GoodsEvaluateVO {
  const review = reviewById(visit.mall, evaluateId);
  if (review) return shownReview(visit, review);
  const [goodsId, at] = evaluateId.split('-');
  const goods = goodsOf(goodsId);
  return Number(at) < goods.evaluations ? reviewAt(visit, goods, Number(at)) : refuse('K030001', '该评价不存在');
}

/** The review of one order line. */
function reviewOfLine(question: Asked<OrderLineRequest>): GoodsEvaluateVO | undefined {
  const { tid = '', skuId } = question.body;
  const review = reviewOn(question.mall, tid, skuId);
  if (review) return shownReview(question, review);
  const { goods } = skuOf(skuId);
  const isOf = `O${goods.goodsId}`;
  return tid.startsWith(isOf) ? reviewAt(question, goods, Number(tid.slice(isOf.length))) : undefined;
}

/** A second like takes the first one back. */
function praise({ mall, me, body }: Asked<{ goodsEvaluateId: string }>) {
  const { evaluateId = '' } = reviewOf({ mall, me }, body.goodsEvaluateId);
  const likers = new Set(likersOf(mall, evaluateId));
  const isNew = !likers.delete(me.customerId);
  if (isNew) likers.add(me.customerId);
  praises(mall).set(evaluateId, likers);
  return {
    customerGoodsEvaluatePraiseVO: isNew ? { id: `${me.customerId} ${evaluateId}`, goodsEvaluateId: evaluateId } : null,
  };
}

/** Buyers' reviews of goods. */
export const evaluations: Area = {
  everybody: {
    'GET /goodsDetailEvaluate/top3EvaluateAndPraiseBySkuId/:skuId': (visit) =>
      top3(visit, skuOf(visit.params.skuId).goods),
    'GET /goodsDetailEvaluate/top3EvaluateAndPraise/:goodsId': (visit) => top3(visit, goodsOf(visit.params.goodsId)),
    'POST /goodsDetailEvaluate/evaluatePage': reviewPage,
  },
  customers: {
    'POST /goodsDetailEvaluate/evaluatePageLogin': reviewPage,
    'POST /goodsEvaluate/getCustomerGoodsEvaluate': (question) => reviewOf(question, question.body.evaluateId),
    'POST /goodsEvaluate/getEvaluate': (question) => {
      const { evaluateImageList, ...review } = reviewOfLine(question) ?? {};
      return { ...review, goodsEvaluateImageVOS: evaluateImageList };
    },
    'POST /customergoodsevaluatepraise/add': praise,
  },
};
