import { ask } from '~/api/ask';
import type { CommunityGoods } from '~/api/records/community';
import { tip } from '~/core/msg';
import { refusalOf, succeeded, tipFailure } from '~/core/request/answer';
import type { RouteParams } from '~/core/routes';
import { isLeader } from '~/tykit/biz/community/leader';
import { loadDescription } from '~/tykit/biz/goods/page/story';
import { detailMain } from './constant';
import { withTerms } from './terms';

const { read, set } = detailMain;

async function askActivity({ activityId, shareUserId }: RouteParams['CommunityGroupActivityDetail']) {
  const answer = await (shareUserId
    ? ask('GET /customer/communityActivity/:activityId', { activityId })
    : ask('GET /leader/communityActivity/:activityId', { activityId }));
  if (!succeeded(answer)) {
    // Without an activity on show the page says so itself.
    if (read().activityDetail) tipFailure(answer);
    return { refusal: refusalOf(answer) };
  }
  const { communityActivity: activity } = answer.context;
  return activity ? { activityDetail: shareUserId ? activity : withTerms(activity) } : {};
}

/** Who is no leader, or not any more, is told so, and sees the activity all the same. */
async function askLeader() {
  const answer = await ask('GET /communityLeader/detail');
  const isByLeader = isLeader(answer);
  if (!isByLeader) tipFailure(answer);
  return { customerInfo: answer.context ?? {}, isByLeader };
}

/** The orders that neighbours have placed, from the latest on. */
async function askOrders(activityId: string, activityType = '', pageNum = 0) {
  const form = { ...read().form, pageNum };
  const answer = await ask('POST /communityActivity/trade/page', { body: { activityId, activityType, ...form } });
  if (!succeeded(answer)) return undefined;
  const { content = [], totalElements = content.length, totalPages = 1 } = answer.context;
  return { form, tradeList: content, total: totalElements, totalPages };
}

/** Loads the activity, or brings it up to date. */
export function init(params: RouteParams['CommunityGroupActivityDetail']): Promise<void> {
  const { activityId, activityType } = params;
  set({ ...params });
  const loading = Promise.all([askLeader(), askActivity(params), askOrders(activityId, activityType)]);
  return detailMain.init(
    loading.then(([leader, activity, orders]) => ({ ...leader, ...activity, ...orders, isLoadingList: false })),
  );
}

export function retry(): Promise<void> {
  set({ isLoadingList: true });
  const { activityId, shareUserId, activityType } = read();
  return init({ activityId, shareUserId, activityType });
}

/** The first orders again, where they could not be read. */
export async function page(): Promise<void> {
  const { activityId, activityType } = read();
  await detailMain.init(askOrders(activityId, activityType).then((orders) => orders ?? {}));
}

export async function nextPage(): Promise<void> {
  const { activityId, activityType, form, tradeList } = read();
  const next = await askOrders(activityId, activityType, form.pageNum + 1);
  // Meanwhile the list may have begun anew.
  if (read().tradeList !== tradeList) return;
  if (next) set({ ...next, tradeList: [...tradeList, ...next.tradeList] });
}

export async function showGoodsDetail(goodsDetail: CommunityGoods): Promise<void> {
  set({ goodsDetail, descData: undefined, isShowGoodsDetail: true });
  const found = await loadDescription(goodsDetail.goodsInfoId);
  if (read().goodsDetail === goodsDetail) set({ descData: found?.descDetail });
}

export async function notifyPickup(activityId: string): Promise<void> {
  const answer = await ask('POST /leader/communityActivity/notifyPickup/:activityId', { activityId });
  if (succeeded(answer)) tip('操作成功');
  else tipFailure(answer);
}
