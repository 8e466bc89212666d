import type { GrouponBuyRequest, GrouponInstanceVO } from '~/api/records/promotions';
import { grouponOf } from '../goods/activities';
import { type Sku, skuOf } from '../goods/catalogue';
import { held, type Mall, refuse } from '../mall';
import { type Customer, people } from '../people';
import { readTime, writeTime } from '../time';
import { paidFor, payBack } from './receipts';
import { goAhead, orders, type Trade, voidTrade, wayOfBuying } from './trades';

const DAY = 24 * 3_600_000;
const WAITING = 1;
const COMPLETE = 2;
const FAILED = 3;

export interface Member {
  customerId: string;
  customerName: string;
  headimgurl: string;
  /** The member's order. Invented members have none. */
  tid?: string;
}
/** Buyers who get a lower price once the group is complete. The first member has opened it. */
export interface Group {
  skuId: string;
  members: Member[];
  /** The same object is part of the members' orders. */
  instance: GrouponInstanceVO & { grouponNo: string; grouponNum: number; endTime: string };
}

const books = held(() => ({ groups: [] as Group[], number: 0, requests: new Map<string, GrouponBuyRequest>() }));

/** All groups, the newest first. */
export const groupsOf = (mall: Mall): Group[] => books(mall).groups;
export const groupBy = (mall: Mall, grouponNo?: string | null): Group | undefined =>
  groupsOf(mall).find(({ instance }) => instance.grouponNo === grouponNo);
export const isWaiting = ({ instance }: Group): boolean => instance.grouponStatus === WAITING;
export const isComplete = ({ instance }: Group): boolean => instance.grouponStatus === COMPLETE;
export const isIn = ({ members }: Group, me?: Pick<Customer, 'customerId'>): boolean =>
  members.some(({ customerId }) => customerId === me?.customerId);
/** Incomplete groups of an offer. */
export const waitingFor = (mall: Mall, grouponActivityId?: string): Group[] =>
  groupsOf(mall).filter((group) => isWaiting(group) && group.instance.grouponActivityId === grouponActivityId);

/** Refuses if the customer can't open or join a group now. The app knows these codes. */
export function checkGrouponBuy(mall: Mall, me: Pick<Customer, 'customerId'>, request: GrouponBuyRequest): Sku {
  const sku = skuOf(request.goodsInfoId);
  const offer = grouponOf(mall, sku) ?? refuse('K050092', '拼团活动已结束');
  if (request.openGroupon) {
    if (waitingFor(mall, offer.grouponActivityId).some((group) => isIn(group, me)))
      refuse('K050095', '您已参与该商品的拼团');
    return sku;
  }
  const group = groupBy(mall, request.grouponNo) ?? refuse('K050096', '该团不存在');
  if (isIn(group, me)) refuse('K050094', '已参与该团');
  if (isComplete(group)) refuse('K050093', '该团已满员，看看其他团吧');
  if (!isWaiting(group)) refuse('K050096', '该团已结束，看看其他团吧');
  return sku;
}

/** Remembers whether the customer opens or joins a group, until his order is placed. */
export const noteGrouponBuy = (mall: Mall, { customerId }: Customer, request: GrouponBuyRequest): void =>
  void books(mall).requests.set(customerId, request);

function fail(mall: Mall, trade: Trade): void {
  trade.tradeGroupon = { ...trade.tradeGroupon, grouponOrderStatus: FAILED };
  if (trade.tradeState.flowState === 'VOID') return;
  voidTrade(mall, trade, '拼团失败，金额退回');
  payBack(mall, trade, paidFor(trade), {});
}

const tradesIn = (mall: Mall, { members }: Group): Trade[] =>
  members.flatMap(({ tid }) => (tid && orders(mall).trades.find(({ id }) => id === tid)) || []);

export function openGroup(mall: Mall, skuId: string, grouponNo: string, life = DAY): Group {
  const offer = grouponOf(mall, skuOf(skuId)) ?? refuse('K050092', '拼团活动已结束');
  const group: Group = {
    skuId,
    members: [],
    instance: {
      grouponNo,
      grouponActivityId: offer.grouponActivityId,
      grouponNum: offer.grouponNum,
      joinNum: 0,
      grouponStatus: WAITING,
      createTime: writeTime(mall.now()),
      // A group can't stay open longer than the offer.
      endTime: writeTime(Math.min(mall.now() + life, readTime(offer.endTime))),
    },
  };
  groupsOf(mall).unshift(group);
  return group;
}

/** Adds a member. The last one completes the group, and all its orders are shipped. */
export function join(mall: Mall, group: Group, member: Member): void {
  const { members, instance } = group;
  members.push(member);
  Object.assign(instance, { customerId: members[0]?.customerId, joinNum: members.length });
  if (members.length < instance.grouponNum) return;
  Object.assign(instance, { grouponStatus: COMPLETE, completeTime: writeTime(mall.now()) });
  for (const trade of tradesIn(mall, group)) {
    trade.tradeGroupon = { ...trade.tradeGroupon, grouponOrderStatus: COMPLETE };
    goAhead(mall, trade);
  }
}

/** Ends groups whose time is over, and refunds their members. */
export function endGroups(mall: Mall): void {
  for (const group of groupsOf(mall)) {
    if (!isWaiting(group) || readTime(group.instance.endTime) > mall.now()) continue;
    group.instance.grouponStatus = FAILED;
    for (const trade of tradesIn(mall, group)) fail(mall, trade);
  }
}

export const newNumber = (mall: Mall): string => {
  books(mall).number += 1;
  return `G${writeTime(mall.now()).replace(/\D/g, '')}${books(mall).number}`;
};
const requestOf = ({
  customerId,
  tradeGroupon,
  tradeItems,
}: Pick<Trade, 'customerId' | 'tradeGroupon' | 'tradeItems'>) => ({
  customerId,
  goodsInfoId: tradeItems[0]?.skuId ?? '',
  openGroupon: Boolean(tradeGroupon?.leader),
  grouponNo: tradeGroupon?.grouponNo,
});

/** Purchases in a group. An order opens or joins the group when it is paid. */
export const IN_GROUP = wayOfBuying('group', {
  change(mall, order) {
    const request = books(mall).requests.get(order.customerId) ?? refuse('K050006', '订单信息已失效，请重新下单');
    checkGrouponBuy(mall, order, request);
    const { openGroupon: leader } = request;
    const grouponNo = leader ? newNumber(mall) : (request.grouponNo ?? '');
    return {
      ...order,
      tradeGroupon: { grouponNo, leader, grouponOrderStatus: WAITING },
      tradeState: { ...order.tradeState, flowState: 'GROUPON' },
    };
  },
  mayBePaid: (mall, trade) => void checkGrouponBuy(mall, trade, requestOf(trade)),
  paid(mall, trade) {
    const { customerId, tradeGroupon = {} } = trade;
    try {
      checkGrouponBuy(mall, trade, requestOf(trade));
    } catch {
      // The group is full or over, but an outside app has already taken the money: refund it.
      return fail(mall, trade);
    }
    const { grouponNo = '', leader } = tradeGroupon;
    const group = (!leader && groupBy(mall, grouponNo)) || openGroup(mall, requestOf(trade).goodsInfoId, grouponNo);
    trade.grouponInstance = group.instance;
    const { name = '', avatar = '' } = people(mall).customers.get(customerId) ?? {};
    join(mall, group, { customerId, customerName: name, headimgurl: avatar, tid: trade.id });
  },
  /** Frees the member's place in an incomplete group. */
  calledOff(mall, trade) {
    const group = groupBy(mall, trade.tradeGroupon?.grouponNo);
    if (!group || !isWaiting(group)) return;
    group.members = group.members.filter(({ tid }) => tid !== trade.id);
    group.instance.joinNum = group.members.length;
    if (!group.members.length) group.instance.grouponStatus = FAILED;
  },
});
