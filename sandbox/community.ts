import type { CommunityActivityVO, CommunityLeaderVO } from '../api/records/community';
import { cents } from './amounts';
import { catalogue, type Sku, skuOf } from './goods/catalogue';
import { skuRecord } from './goods/record';
import { boughtThrough, broughtBy } from './leadersOrders';
import { balance } from './ledgers';
import { type Area, held, type Mall, pageOf, picture, refuse, type Visit } from './mall';
import { type Customer, firstCustomer, people } from './people';
import { writeTime } from './time';
import { addressCode } from './web/addressCode';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

interface Plan {
  name: string;
  description: string;
  storeId: number;
  /** How many of the store's goods the activity offers. */
  count: number;
  begins: number;
  ends: number;
  logisticsTypes: number[];
  pictures?: string[];
  video?: string;
}
const plans: Plan[] = [
  {
    name: '果园直发 周末水果团',
    description: '今晚截单，周六上午到小区，成团即发',
    storeId: 1102,
    count: 4,
    begins: -DAY,
    ends: 2 * DAY + 5 * HOUR,
    logisticsTypes: [0, 1],
    pictures: ['🍎', '🍇', '🍑'],
  },
  {
    name: '新米到村口 五常大米专场',
    description: '当季新米，团长家门口自提',
    storeId: 1104,
    count: 1,
    begins: -2 * DAY,
    ends: 20 * HOUR,
    logisticsTypes: [0],
    pictures: ['🍚'],
  },
  {
    name: '开学季 文具乐器一起团',
    description: '快递送到每家，孩子们都喜欢',
    storeId: 1115,
    count: 8,
    begins: -5 * HOUR,
    ends: 6 * DAY,
    logisticsTypes: [1],
    pictures: ['✏️', '📒', '🎸', '🎨'],
    video: '/videos/guitar.mp4',
  },
  {
    name: '明前茶 邻里品鉴团',
    description: '明早十点开团，先到先得',
    storeId: 1101,
    count: 3,
    begins: DAY,
    ends: 4 * DAY,
    logisticsTypes: [0, 1],
    pictures: ['🍵'],
  },
  {
    name: '坚果零食 年货专场',
    description: '已成团，请尽快到团长处自提',
    storeId: 1103,
    count: 3,
    begins: -9 * DAY,
    ends: -2 * DAY,
    logisticsTypes: [0],
  },
];

const skusOf = ({ storeId, count }: Plan): Sku[] =>
  catalogue.goods
    .filter(({ shop, skus, traits }) =>
      Boolean(shop.storeId === storeId && skus[0]?.stock && !traits.goodsType && !traits.activity && !traits.limit),
    )
    .slice(0, count)
    .flatMap(({ skus }) => skus.slice(0, 1));

/** Activities in which neighbours buy together, with the terms of each SKU. */
export const activities = plans.map((plan, at) => ({
  ...plan,
  activityId: `ca${at + 1}`,
  terms: skusOf(plan).map(({ goodsInfoId: skuId, price }, place) => ({
    skuId,
    price: cents(price * (0.8 - 0.02 * place)),
    estimateCommission: cents(price * 0.05),
    activityStock: 60 + 20 * place,
  })),
}));
export type Activity = (typeof activities)[number];

interface Leader {
  customerId: string;
  checkStatus: number;
  disableReason?: string;
  /** Activities that the leader helps to sell, the latest first. */
  assists: string[];
}

const state = held((mall) => ({
  start: mall.now(),
  leaders: new Map<string, Leader>([['c1001', { customerId: 'c1001', checkStatus: 1, assists: [] }]]),
}));

/** The customer's record as a leader. Refuses customers who are none. */
export const leaderOf = (mall: Mall, { customerId }: Pick<Customer, 'customerId'>): Leader =>
  state(mall).leaders.get(customerId) ?? refuse('K000014', '您还不是团长');

/** Leaders who are under review or have lost their qualification are refused. */
export function workingLeaderOf(mall: Mall, me: Pick<Customer, 'customerId'>): Leader {
  const leader = leaderOf(mall, me);
  if (leader.checkStatus !== 1)
    refuse('K080072', leader.disableReason ? '您的团长资格已被取消' : '您的团长资格正在审核中');
  return leader;
}

export const activityOf = (id: unknown): Activity =>
  activities.find(({ activityId }) => activityId === String(id)) ?? refuse('K080070', '团购活动不存在');

export function statusOf(mall: Mall, { begins, ends }: Activity): 0 | 1 | 2 {
  const now = mall.now() - state(mall).start;
  return now < begins ? 2 : now < ends ? 0 : 1;
}

function activityRecord(viewer: Pick<Visit, 'mall' | 'me'>, activity: Activity): CommunityActivityVO {
  const { mall } = viewer;
  const { start } = state(mall);
  const { terms, pictures = [], video } = activity;
  const skus = terms.map(({ skuId }) => skuOf(skuId));
  const shop = skus[0]?.goods.shop;
  return {
    activityId: activity.activityId,
    activityName: activity.name,
    description: activity.description,
    activityStatus: statusOf(mall, activity),
    startTime: writeTime(start + activity.begins),
    endTime: writeTime(start + activity.ends),
    logisticsTypes: activity.logisticsTypes,
    storeName: shop?.storeName,
    storeLogo: shop?.storeLogo,
    images: JSON.stringify(pictures.map((emoji) => ({ artworkUrl: picture(emoji) }))),
    videoUrl: JSON.stringify(video ? { artworkUrl: video } : {}),
    details: `<p>${activity.description}。</p><p>本团由${shop?.storeName}发货，团长负责到货通知与售后。</p>`,
    buyPoint: 0,
    esGoodsInfoVOList: skus.map((sku) => skuRecord(viewer, sku)),
    skuList: terms,
  };
}

/** Neighbours see the activity's prices, but not their leader's commission. */
function forNeighbours({ skuList = [], ...activity }: CommunityActivityVO): CommunityActivityVO {
  const esGoodsInfoVOList = activity.esGoodsInfoVOList?.map((goods) => ({
    ...goods,
    activityPrice: skuList.find(({ skuId }) => skuId === goods.goodsInfoId)?.price,
  }));
  return { ...activity, esGoodsInfoVOList };
}

function leaderRecord(mall: Mall, me: Customer): CommunityLeaderVO {
  const { checkStatus, disableReason } = leaderOf(mall, me);
  return {
    checkStatus,
    disableReason,
    assistFlag: 1,
    balanceTotal: balance(mall, 'balance', me.customerId),
    followNum: new Set(boughtThrough(mall, me).map(({ customerId }) => customerId)).size,
    inviteNum: [...people(mall).customers.values()].filter(({ usedInviteCode }) => usedInviteCode === me.inviteCode)
      .length,
    headImg: me.avatar,
    leaderName: me.name || me.account,
  };
}

function figures(mall: Mall, me: Customer) {
  leaderOf(mall, me);
  const assisted = broughtBy(mall, me, true);
  const served = broughtBy(mall, me, false);
  return {
    assistOrderNum: assisted.orders,
    assistOrderTotal: assisted.total,
    commissionReceivedAssist: assisted.commission,
    pickupServiceOrderNum: served.orders,
    pickupServiceOrderTotal: served.total,
    commissionReceivedPickup: served.commission,
  };
}

/** Adds the activity to those that the leader's centre shows as assisted. */
export function assist(mall: Mall, me: Pick<Customer, 'customerId'>, activityId: unknown): void {
  const leader = leaderOf(mall, me);
  const { activityId: id } = activityOf(activityId);
  leader.assists = [id, ...leader.assists.filter((other) => other !== id)];
}

/** Neighbours buy together through a leader. */
export const community: Area = {
  customers: {
    'GET /communityLeader/detail': ({ mall, me }) => leaderRecord(mall, me),
    'GET /communityLeader/statistics': ({ mall, me }) => figures(mall, me),
    'POST /leader/communityActivity/page': ({ body, ...viewer }) => {
      leaderOf(viewer.mall, viewer.me);
      const rows = activities.filter(
        (one) => statusOf(viewer.mall, one) === Number(body.tabType) && one.name.includes(body.activityName ?? ''),
      );
      return {
        communityActivityPage: pageOf(
          rows.map((one) => activityRecord(viewer, one)),
          body,
        ),
      };
    },
    'POST /communityAssistRecord/page': ({ body, ...viewer }) => {
      const rows = leaderOf(viewer.mall, viewer.me)
        .assists.map(activityOf)
        .filter((one) => (statusOf(viewer.mall, one) === 1) === (Number(body.tabType) === 1));
      return {
        communityActivityPage: pageOf(
          rows.map((one) => activityRecord(viewer, one)),
          body,
        ),
      };
    },
    'POST /communityAssistRecord/add': ({ mall, me, body }) => assist(mall, me, body.activityId),
    'GET /leader/communityActivity/:activityId': ({ params, ...viewer }) => ({
      communityActivity: activityRecord(viewer, activityOf(params.activityId)),
    }),
    'GET /customer/communityActivity/:activityId': ({ params, ...viewer }) => ({
      communityActivity: forNeighbours(activityRecord(viewer, activityOf(params.activityId))),
    }),
    'POST /community/miniProgramQrCode': ({ me, body, ...visit }) =>
      addressCode(
        visit,
        `/CommunityGroupActivityDetail?activityId=${activityOf(body.activityId).activityId}&shareUserId=${me.customerId}`,
      ),
  },
  controls: {
    'judge the leader': {
      title: '审核团长（0审核中，1通过，3取消资格）',
      needs: ['checkStatus', 'reason'],
      run(mall, { checkStatus = '1', reason = '长期未处理订单' }) {
        const leader = leaderOf(mall, firstCustomer(mall));
        leader.checkStatus = Number(checkStatus);
        leader.disableReason = leader.checkStatus === 3 ? reason : undefined;
      },
    },
  },
  /** The leader helps to sell running activities and one that is over. */
  liveIn(mall, me) {
    for (const id of ['ca5', 'ca2', 'ca1']) assist(mall, me, id);
  },
};
