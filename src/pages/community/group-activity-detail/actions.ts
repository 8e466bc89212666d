import { ask } from '~/api/ask';
import type { CommunityActivityVO, CommunityGoods } from '~/api/records/community';
import { tip } from '~/core/msg';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { isLeader } from '~/tykit/biz/community/leader';
import { loadDescription } from '~/tykit/biz/goods/page/story';
import { detailMain } from './constant';
import { withTerms } from './terms';

const { read, set } = detailMain;

type Params = RouteParams['CommunityGroupActivityDetail'];

async function askActivity({ activityId, shareUserId }: Params): Promise<ApiResponse<CommunityActivityVO>> {
  const answer = await (shareUserId
    ? ask('GET /customer/communityActivity/:activityId', { activityId })
    : ask('GET /leader/communityActivity/:activityId', { activityId }));
  const { communityActivity: activity } = answer.context ?? {};
  if (!activity) return succeeded(answer) ? NO_ACTIVITY : { ...answer, context: undefined };
  return { ...answer, context: shareUserId ? activity : withTerms(activity) };
}
const NO_ACTIVITY = { code: 'no activity', message: '活动不存在' };

/** Customers who are no leaders, or no longer, are told so once. They still see the activity. */
async function askLeader() {
  const answer = await ask('GET /communityLeader/detail');
  if (!isLeader(answer)) {
    if (read().isByLeader) tipFailure(answer);
    return { customerInfo: answer.context ?? {}, isByLeader: false };
  }
  // A failed request tells nothing about his role, so the known one is kept.
  return succeeded(answer) ? { customerInfo: answer.context, isByLeader: true } : {};
}

async function askOrders({ activityId, activityType = '' }: Params, form: { pageNum: number; pageSize: number }) {
  const answer = await ask('POST /communityActivity/trade/page', { body: { activityId, activityType, ...form } });
  if (!succeeded(answer)) return { failure: answer };
  const { content = [], totalElements = content.length, totalPages = 1 } = answer.context;
  return { failure: undefined, form, tradeList: content, total: totalElements, totalPages };
}

/** Neighbours' orders, the latest first. Reloads all pages that are on the screen in one request. */
async function askFirstOrders(params: Params) {
  const { pageNum, pageSize } = read().form;
  const orders = await askOrders(params, { pageNum: 0, pageSize: pageSize * (pageNum + 1) });
  if (orders.failure) return orders;
  // Later pages have the usual size, so count the loaded orders in such pages. The server may send fewer orders.
  const last = Math.max(0, Math.ceil(orders.tradeList.length / pageSize) - 1);
  return { ...orders, form: { pageNum: last, pageSize }, totalPages: last + orders.totalPages };
}

/** Loads the activity with its leader and orders, or updates them. Only a missing activity counts as a failure. */
export async function load(params: Params): Promise<ApiResponse> {
  set({ ...params });
  const parts = Promise.all([askLeader(), askActivity(params), askFirstOrders(params)]);
  await detailMain.init(
    parts.then(([leader, { context }, orders]) => ({
      ...leader,
      ...orders,
      ...(context && { activityDetail: context }),
    })),
  );
  const [, activity] = await parts;
  return activity;
}

/** Loads the first orders again after a failure. */
export const page = (): Promise<void> => detailMain.init(askFirstOrders(read()));

export async function nextPage(): Promise<void> {
  const { form, tradeList } = read();
  const next = await askOrders(read(), { ...form, pageNum: form.pageNum + 1 });
  // The list was reloaded meanwhile, so this page no longer fits.
  if (read().tradeList !== tradeList) return;
  if (next.failure) tipFailure(next.failure);
  else set({ ...next, tradeList: [...tradeList, ...next.tradeList] });
}

export async function showGoodsDetail(goodsDetail: CommunityGoods): Promise<void> {
  set({ goodsDetail, descData: undefined, isDescMissing: false, isShowGoodsDetail: true });
  const description = await loadDescription(goodsDetail.goodsInfoId);
  if (read().goodsDetail === goodsDetail) set({ descData: description?.descDetail, isDescMissing: !description });
}

export async function notifyPickup(activityId: string): Promise<void> {
  const answer = await ask('POST /leader/communityActivity/notifyPickup/:activityId', { activityId });
  if (succeeded(answer)) tip('操作成功');
  else tipFailure(answer);
}
