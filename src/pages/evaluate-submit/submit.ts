import { ask } from '~/api/ask';
import type { GoodsAndStoreResponse, OrderLineRequest } from '~/api/records/evaluations';
import { submitOnce } from '~/api/submitOnce';
import { msg, tip } from '~/core/msg';
import { awaitsMarks, type Draft, type Kind, missing, STORE_ALONE } from './rules';

/** Sends the review once. `sent` is called when the server has taken it. */
export async function submit(
  kind: Kind,
  subject: OrderLineRequest,
  base: GoodsAndStoreResponse,
  draft: Draft,
  sent: () => void,
): Promise<void> {
  const gap = missing(kind, base, draft);
  if (gap) return tip(gap);
  const { tid: orderNo, tradeVO } = base;
  const body: Draft = {
    storeEvaluateAddRequestList: { ...draft.storeEvaluateAddRequestList, orderNo },
    goodsEvaluateAddRequest: { ...draft.goodsEvaluateAddRequest, goodsInfoId: tradeVO?.skuId, orderNo },
    goodsEvaluateImageAddRequest: draft.goodsEvaluateImageAddRequest,
  };
  const { skuId = '', tid = '' } = subject;
  const common = {
    send: () => ask('POST /goodsEvaluate/add', { body }),
    place: '评价中心',
    route: { routeName: 'EvaluateCenter', queryType: kind },
    done: () => {
      tip('提交成功！');
      sent();
      msg.emit('router: refreshRoute', { routeName: 'EvaluateCenter' });
    },
  } as const;
  if (kind === STORE_ALONE)
    return submitOnce({
      ...common,
      what: ['marks', tid],
      lookUp: () => ask('POST /goodsEvaluate/getGoodsAndStore', { body: subject }),
      find: (now) => !awaitsMarks(now),
    });
  return submitOnce({
    ...common,
    what: ['review', tid, skuId],
    lookUp: () => ask('POST /goodsEvaluate/getEvaluate', { body: subject }),
    find: (review) => Boolean(review.evaluateId),
  });
}
