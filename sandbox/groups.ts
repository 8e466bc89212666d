import type { BodyOf } from '../api/records';
import type { GrouponInstanceWithCustomerInfoVO } from '../api/records/promotions';
import { addresses } from './addresses';
import { grouponOf } from './goods/activities';
import { catalogue, type Goods, type Sku, skuOf } from './goods/catalogue';
import { detailOf } from './goods/detail';
import { lineage } from './goods/find';
import { known } from './goods/known';
import { book } from './ledgers';
import { type Area, type Asked, type Mall, pageOf, picture, type Refusal, refuse, type Visit } from './mall';
import { type Customer, people } from './people';
import { order } from './trade/commit';
import {
  checkGrouponBuy,
  endGroups,
  type Group,
  groupBy,
  groupsOf,
  IN_GROUP,
  isComplete,
  isIn,
  isWaiting,
  join,
  type Member,
  newNumber,
  noteGrouponBuy,
  openGroup,
  waitingFor,
} from './trade/groups';
import { preparePurchase, purchaseOf } from './trade/purchase';
import { ownTrade, settle, type Trade } from './trade/trades';
import { programCode } from './web/programCode';

const departmentOf = ({ category }: Goods) => lineage(category)[0] ?? category;
/** SKUs that can be bought in groups, the newest goods first. */
const offered = (mall: Mall): Sku[] =>
  catalogue.goods
    .flatMap(({ skus: [sku] }) => (sku && grouponOf(mall, sku) ? sku : []))
    .sort((a, b) => Number(b.goods.goodsId) - Number(a.goods.goodsId));

/** Buyers of the goods, including those of earlier rounds. */
const buyersOf = (mall: Mall, { goods }: Sku): number =>
  Math.floor(goods.sales / 40) +
  groupsOf(mall)
    .filter(({ skuId }) => skuOf(skuId).goods === goods)
    .reduce((all, { members }) => all + members.length, 0);

function activityOf(mall: Mall, sku: Sku) {
  const offer = grouponOf(mall, sku);
  const { goodsId, name, shop, category } = sku.goods;
  return {
    grouponActivityId: offer?.grouponActivityId,
    grouponNum: offer?.grouponNum,
    startTime: offer?.startTime,
    endTime: offer?.endTime,
    alreadyGrouponNum: buyersOf(mall, sku),
    goodsId,
    goodsName: name,
    storeId: shop.storeId,
    storeName: shop.storeName,
    grouponCateId: String(lineage(category)[0]?.cateId),
    freeDelivery: true,
  };
}

const withOpener = ({ instance, members: [opener] }: Group): GrouponInstanceWithCustomerInfoVO => ({
  ...instance,
  customerId: opener?.customerId,
  customerName: opener?.customerName,
  headimgurl: opener?.headimgurl,
});

/** The goods' record with the group price of each SKU. */
function goodsIn(visit: Pick<Visit, 'mall' | 'me'>, sku: Sku) {
  const detail = detailOf(visit, sku);
  const inGroup = <Record extends { goodsInfoId: string; startSaleNum?: number | null }>(record: Record): Record => ({
    ...record,
    grouponPrice: grouponOf(visit.mall, skuOf(record.goodsInfoId))?.grouponPrice,
    count: (record.startSaleNum ?? 1) > 1 ? record.startSaleNum : null,
  });
  return {
    ...detail,
    goodsInfo: detail.goodsInfo && inGroup(detail.goodsInfo),
    goodsInfos: detail.goodsInfos?.map(inGroup),
  };
}

const OPEN = 0;
const IN_ONE = 1;
const OVER = 4;

/** The page on which goods are bought in a group. */
function page({ mall, me, params }: Visit<object, 'skuId'>) {
  const sku = skuOf(params.skuId);
  if (sku.goods.traits.activity?.kind !== 'groupon') refuse('K050092', '拼团活动不存在');
  const activity = activityOf(mall, sku);
  const waiting = waitingFor(mall, activity.grouponActivityId);
  const ownGroup = waiting.find((group) => isIn(group, me));
  return {
    ...goodsIn({ mall, me }, sku),
    grouponDetails: {
      grouponActivity: activity,
      grouponDetailOptStatus: !activity.grouponActivityId ? OVER : ownGroup ? IN_ONE : OPEN,
      tradeGroupon: ownGroup ? { grouponNo: ownGroup.instance.grouponNo } : null,
    },
    grouponInstanceList: waiting.slice(0, 3).map(withOpener),
  };
}

/** The server's code for what the customer can do: invite friends, join, open his own group, or see other goods. */
function optionOf(mall: Mall, group: Group, me: Customer): number {
  if (isIn(group, me)) return isWaiting(group) ? 8 : isComplete(group) ? 2 : 7;
  if (isWaiting(group)) return 4;
  return grouponOf(mall, skuOf(group.skuId)) ? 5 : 7;
}

function buy({ mall, me, body }: Asked<BodyOf<'POST /optimization/trade/groupon-buy'>>): void {
  const sku = checkGrouponBuy(mall, me, body);
  const { goodsInfoId: skuId } = sku;
  noteGrouponBuy(mall, me, body);
  preparePurchase(mall, me, {
    items: [{ skuId, num: Number(body.buyCount), price: grouponOf(mall, sku)?.grouponPrice }],
    way: IN_GROUP,
    isSentFree: true,
    kind: { openGroupon: body.openGroupon, grouponFreeDelivery: true },
  });
}

function list({ mall, body }: Visit<BodyOf<'POST /groupon/center/list'>>) {
  const { grouponCateId, goodsName = '', sticky, ...paging } = body;
  const fits = ({ goods }: Sku) =>
    goods.name.includes(goodsName.trim()) &&
    (!grouponCateId || String(departmentOf(goods).cateId) === grouponCateId) &&
    (!sticky || goods.sales > 10_000);
  return {
    grouponCenterVOList: pageOf(
      offered(mall)
        .filter(fits)
        .map((sku) => {
          const offer = grouponOf(mall, sku);
          return {
            goodsId: sku.goods.goodsId,
            goodsInfoId: sku.goodsInfoId,
            goodsImg: sku.goods.pictures[0],
            goodsName: sku.goods.name,
            grouponActivityId: offer?.grouponActivityId,
            grouponNum: offer?.grouponNum,
            alreadyGrouponNum: buyersOf(mall, sku),
            grouponPrice: offer?.grouponPrice,
            marketPrice: sku.price,
          };
        }),
      paging,
    ),
  };
}

/** Members of groups who are no customers of this mall. */
const friends: Member[] = [
  ['陈一诺', '👩‍🎨'],
  ['13700001234', ''],
  ['王大力', '👨‍🔧'],
  ['许知夏', '👩‍🌾'],
  ['何家乐', '👨‍🎤'],
].map(([customerName = '', emoji = ''], at) => ({
  customerId: `f${at}`,
  customerName,
  headimgurl: emoji && picture(emoji),
}));
const friend = (at: number) => friends[at % friends.length] as Member;

/** Buys a SKU in a group as the app would, and pays for it. */
function buyAndPay(mall: Mall, me: Customer, goodsInfoId: string, grouponNo?: string): Trade {
  buy({ mall, me, body: { goodsInfoId, buyCount: 1, openGroupon: !grouponNo, grouponNo } } as Parameters<
    typeof buy
  >[0]);
  const [address] = addresses(mall).of(me.customerId);
  const [trade] = order(mall, me, purchaseOf(mall, me), { consigneeId: address?.deliveryAddressId });
  if (!trade) return refuse('K050006', '没有订单');
  book(mall, 'balance', me.customerId, {
    amount: -trade.tradePrice.totalPrice,
    serviceType: 2,
    reference: { orderNo: trade.id },
  });
  settle(mall, trade, '余额支付');
  return trade;
}

const rule = [
  '<h3>什么是拼团</h3>',
  '<p>选择商品后付款开团，或参加别人开的团。24小时内达到成团人数，团内每位买家都以拼团价成交。</p>',
  '<h3>怎样成团</h3>',
  '<p>1. 付款后即开团成功，可邀请好友参团。</p><p>2. 人数凑齐后商家开始发货。</p>',
  '<h3>没有成团怎么办</h3>',
  '<p>24小时内人数不足，拼团失败，订单自动取消，金额原路退回。</p>',
].join('');

/** Buying in groups. */
export const groups: Area = {
  passTime: endGroups,
  everybody: {
    'GET /groupon/setting/info': () => ({ grouponSettingVO: { id: '1', rule } }),
    'GET /groupon/cate/list': ({ mall }) => ({
      grouponCateVOList: [
        { grouponCateId: '0', grouponCateName: '精选', defaultCate: 1 },
        ...[...new Set(offered(mall).map(({ goods }) => departmentOf(goods)))].map(({ cateId, cateName }) => ({
          grouponCateId: String(cateId),
          grouponCateName: cateName,
          defaultCate: 0,
        })),
      ],
    }),
    'POST /groupon/center/list': list,
    'GET /goods/unLogin/groupon/goods-detail/spu/:skuId': page,
    'POST /groupon/latest/instance': ({ mall, me, body }) => {
      const newest = waitingFor(mall, body.grouponActivityId).find((group) => !isIn(group, me));
      return newest ? { customerName: newest.members[0]?.customerName, grouponInstance: newest.instance } : {};
    },
    'GET /groupon/grouponInstanceInfo/:grouponNo': ({ mall, params }) =>
      withOpener(groupBy(mall, params.grouponNo) ?? refuse('K050096', '该团不存在')),
    'POST /groupon/instance/page': ({ mall, body }) => ({
      grouponInstanceVOS: pageOf(waitingFor(mall, body.grouponActivityId).map(withOpener), body),
    }),
  },
  customers: {
    'GET /goods/groupon/goods-detail/spu/:skuId': page,
    'GET /goods/groupon/detail/:grouponNo': ({ mall, me, params }) => {
      const group = groupBy(mall, params.grouponNo) ?? refuse('K050096', '该团不存在');
      const sku = skuOf(group.skuId);
      const others = waitingFor(mall, group.instance.grouponActivityId).filter((one) => one !== group);
      return {
        ...goodsIn({ mall, me }, sku),
        grouponDetails: {
          goodInfoId: group.skuId,
          grouponActivity: { ...activityOf(mall, sku), grouponNum: group.instance.grouponNum },
          grouponDetailOptStatus: optionOf(mall, group, me),
          customerVOList: group.members.map(({ headimgurl }) => ({ headimgurl })),
        },
        grouponInstanceList: others.filter((one) => !isIn(one, me)).map(withOpener),
      };
    },
    'POST /groupon/vaildateGrouponStatusForOpenOrJoin': ({ mall, me, body }) => void checkGrouponBuy(mall, me, body),
    'POST /optimization/trade/groupon-buy': buy,
    'POST /groupon/order/check/:orderId': ({ mall, me, params }) => {
      const { tradeGroupon, tradeItems } = ownTrade(mall, me, params.orderId);
      if (!tradeGroupon) return { status: 0 };
      const { leader, grouponNo } = tradeGroupon;
      try {
        checkGrouponBuy(mall, me, { goodsInfoId: tradeItems[0]?.skuId ?? '', openGroupon: Boolean(leader), grouponNo });
        return { status: 0 };
      } catch (reason) {
        const statuses: Record<string, number> = { K050092: 6, K050093: 6, K050095: 7, K050094: 8 };
        return { status: statuses[(reason as Refusal).code] ?? 10 };
      }
    },
    'GET /groupon/invite/add/group/:grouponNo': ({ params }) => programCode(`group ${params.grouponNo}`),
    // The sandbox keeps no statistics of sharing.
    'POST /groupon/share/record/add/share': () => null,
    'POST /groupon/share/record/add/visit': () => null,
  },
  controls: {
    'a friend opens a group': {
      title: '另一位买家开团',
      needs: ['skuId', 'hours'],
      run: (mall, { skuId = known.groupon, hours = '24' }) => {
        const group = openGroup(mall, skuId, newNumber(mall), Number(hours) * 3_600_000);
        join(mall, group, friend(groupsOf(mall).length - 1));
        return group.instance.grouponNo;
      },
    },
    'a friend joins a group': {
      title: '另一位买家参团（不填为最新的团）',
      needs: ['grouponNo'],
      run: (mall, { grouponNo }) => {
        const group =
          (grouponNo ? groupBy(mall, grouponNo) : groupsOf(mall).find(isWaiting)) ??
          refuse('K050096', '没有可参加的团');
        join(mall, group, friends.find((one) => !isIn(group, one)) ?? friend(0));
      },
    },
    'a customer opens a group': {
      title: '替客户开团并用余额付款',
      needs: ['skuId'],
      run: (mall, { account = '13812345678', skuId = known.groupon }) => {
        const me = people(mall).byAccount(account) ?? refuse('K000004', '账号不存在');
        return buyAndPay(mall, me, skuId).tradeGroupon?.grouponNo;
      },
    },
  },
  /** The customer waits in one group, has completed another and was refunded for a third. Friends wait in others. */
  liveIn(mall, me) {
    const [first, second, third, ...rest] = offered(mall)
      .filter(({ stock, goods }) => stock > 0 && !goods.traits.startSaleNum && !goods.shop.closed)
      .map(({ goodsInfoId }) => goodsInfoId);
    const open = (skuId: string, at: number, hours: number) => {
      const group = openGroup(mall, skuId, newNumber(mall), hours * 3_600_000);
      join(mall, group, friend(at));
      return group;
    };
    if (second) buyAndPay(mall, me, second, open(second, 3, 20).instance.grouponNo);
    if (third) {
      buyAndPay(mall, me, third);
      const failed = groupsOf(mall)[0];
      if (failed) failed.instance.endTime = failed.instance.createTime ?? '';
      endGroups(mall);
    }
    if (rest[0]) buyAndPay(mall, me, rest[0]);
    for (const [at, skuId] of [first, first, first, ...rest.slice(1, 6)].entries())
      if (skuId) open(skuId, at, 3 + at * 2);
  },
};
