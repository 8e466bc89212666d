import type { CustomerLevelRightsVO, PayingMemberRecordVO } from '../api/records/membership';
import { addresses } from './addresses';
import { cents, sum } from './amounts';
import { type Coupon, giveCoupon } from './coupons';
import { catalogue, skuOf } from './goods/catalogue';
import { labelsOf, priceOf, skuRecord } from './goods/record';
import { type Area, type Asked, type Mall, pageOf, picture, refuse, type Visit } from './mall';
import {
  begin,
  isPaidMember,
  type Membership,
  membershipAt,
  memberships,
  membershipsOf,
  type Running,
} from './memberships';
import { type Customer, people } from './people';
import { writeTime } from './time';
import { type Bill, takeMoneyFor } from './trade/bills';
import { order } from './trade/commit';
import { kept } from './trade/returned';
import { settle, type Trade, tradeRecord, tradesOf } from './trade/trades';

const DAY = 86_400_000;

const coupon = (denomination: number, fullBuyPrice: number): Omit<Coupon, 'startTime' | 'endTime'> => ({
  couponId: `member${denomination}`,
  couponName: '付费会员专享券',
  couponType: 0,
  couponMarketingType: 0,
  denomination,
  fullBuyType: 1,
  fullBuyPrice,
  scopeType: 0,
  storeId: -1,
});
/** Coupons that a customer gets as soon as he has paid for a membership. */
const gifts = [coupon(5, 49), coupon(15, 129), coupon(40, 299)];
const GIFT_DAYS = 30;

const right = (rightsId: number, rightsName: string, icon: string, text: string): CustomerLevelRightsVO => ({
  rightsId,
  rightsName,
  rightsLogo: picture(icon),
  rightsDescription: `<p>${text}</p>`,
  rightsType: rightsId,
});
const rights = [
  right(101, '会员专享价', '🏷️', '带有会员价标识的商品，下单自动享受付费会员价。'),
  {
    ...right(102, '专享券包', '🎟️', '开通或续费成功后，专享券自动放入您的账户，30天内有效。'),
    rightsRule: JSON.stringify({
      couponLists: gifts.map((gift) => ({ ...gift, rangeDayType: 1, effectiveDays: GIFT_DAYS })),
    }),
  },
  right(103, '专属客服', '🎧', '专属客服优先接入，服务时间为每天 9:00-21:30。'),
  right(104, '优先售后', '🛡️', '您的售后申请优先处理。'),
];

/** Prices of a membership: for how many months, for how many yuan, and with how many of the rights. */
const offer = (levelId: number, prices: readonly (readonly [months: number, price: number, rights: number])[]) =>
  prices.map(([priceNum, priceTotal, count], at) => ({
    priceId: levelId * 10 + at,
    levelId,
    priceNum,
    priceTotal,
    payingMemberRightsRelVOS: rights.slice(0, count).map(({ rightsId }) => ({ levelId, rightsId })),
  }));
const levels = [
  {
    levelId: 1,
    levelName: '尊享会员',
    levelNickName: '尊享卡',
    payingMemberPriceVOS: offer(1, [
      [1, 25, 2],
      [3, 68, 3],
      [12, 198, 4],
    ]),
  },
  {
    levelId: 2,
    levelName: '至尊会员',
    levelNickName: '至尊卡',
    payingMemberPriceVOS: offer(2, [
      [3, 128, 4],
      [12, 398, 4],
    ]),
  },
];
const levelOf = (id: unknown) =>
  levels.find(({ levelId }) => levelId === Number(id)) ?? refuse('K010300', '会员等级不存在');
const optionOf = (id: unknown) =>
  levels.flatMap(({ payingMemberPriceVOS }) => payingMemberPriceVOS).find(({ priceId }) => priceId === Number(id)) ??
  refuse('K010301', '会员价格方案不存在');

/** Goods that are cheaper for paid members. */
const recommended = catalogue.goods
  .filter(({ traits, shop }) => traits.paidMember && !traits.soldOut && !traits.offShelf && !shop.closed)
  .flatMap(({ skus: [first] }) => first ?? []);

const levelRecord = ({ mall, me }: Pick<Asked, 'mall' | 'me'>, level: (typeof levels)[number]) => ({
  ...level,
  payingMemberRecommendRelVOS: recommended
    .slice((level.levelId - 1) * 6, level.levelId * 6)
    .map((sku) => ({ goodsInfoVO: skuRecord({ mall, me }, sku) })),
});

function commit({ mall, me, body }: Asked<{ levelId: number | string; priceId: number | string }>) {
  const { priceId, levelId, priceNum, priceTotal } = optionOf(body.priceId);
  if (levelId !== Number(body.levelId)) refuse('K010301', '会员价格方案不存在');
  const { all } = memberships(mall);
  const stamp = writeTime(mall.now()).replace(/\D/g, '');
  const recordId = `M${stamp}${String(all.length + 1).padStart(3, '0')}`;
  all.push({ recordId, customerId: me.customerId, levelId, priceId, months: priceNum, payAmount: priceTotal });
  return { payingMemberRecordTempVO: { recordId, payAmount: priceTotal } };
}

const find = (mall: Mall, id: string): Membership | undefined =>
  memberships(mall).all.find(({ recordId }) => recordId === id);

takeMoneyFor((mall, id, customerId): Bill | undefined => {
  const membership = find(mall, id);
  if (!membership || (customerId && customerId !== membership.customerId)) return undefined;
  return {
    isPaid: membership.payTime !== undefined,
    amount: membership.payAmount,
    pay: () => {
      begin(mall, membership);
      const startTime = mall.now();
      const validity = { startTime, endTime: startTime + GIFT_DAYS * DAY };
      for (const gift of gifts) giveCoupon(mall, membership, { ...gift, ...validity });
    },
  };
});

/** Labels of prices that a customer has by his level or his employer, also without a membership. */
const HIS_ANYWAY: readonly unknown[] = [107, 109];

/** Yuan that the members' price has saved on an order, not counting returned goods. */
const savedOn = (mall: Mall, me: Customer, trade: Trade): number =>
  sum(
    kept(trade).map(({ skuId, num, price }) => {
      const sku = skuOf(skuId);
      const memberPrice = sku.goods.traits.paidMember && cents(sku.price * sku.goods.traits.paidMember);
      if (price !== memberPrice) return 0;
      const others = labelsOf({ mall, me }, sku).filter(({ marketingType }) => HIS_ANYWAY.includes(marketingType));
      return (Math.min(sku.price, ...others.map(({ pluginPrice = sku.price }) => pluginPrice)) - price) * num;
    }),
  );
const savings = (mall: Mall, me: Customer, levelId?: unknown) =>
  tradesOf(mall, me)
    .filter(({ tradeState, createTime }) => {
      const membership = membershipAt(mall, me, createTime);
      return tradeState.payState === 'PAID' && membership && (!levelId || membership.levelId === Number(levelId));
    })
    .map((trade) => ({ trade, saved: savedOn(mall, me, trade) }))
    .filter(({ saved }) => saved > 0);
const total = (orders: ReturnType<typeof savings>) => sum(orders.map(({ saved }) => saved));

const stateOf = (mall: Mall, { from, until }: Running): number =>
  until <= mall.now() ? 2 : from <= mall.now() ? 0 : 1;

function membership({ mall, me }: Asked) {
  const all = membershipsOf(mall, me);
  const last = all.at(-1);
  if (!last) return { payingMemberCustomerRelVO: {} };
  const { levelId } = membershipAt(mall, me) ?? last;
  const ofLevel = all.filter((one) => one.levelId === levelId);
  return {
    payingMemberCustomerRelVO: {
      levelId,
      levelState: isPaidMember(mall, me) ? 0 : 2,
      expirationDate: writeTime(Math.max(...ofLevel.map(({ until }) => until))),
      discountAmount: total(savings(mall, me, levelId)),
    },
  };
}

const record = (mall: Mall, one: Running): PayingMemberRecordVO => ({
  recordId: one.recordId,
  levelNickName: levelOf(one.levelId).levelNickName,
  payNum: one.months,
  levelState: stateOf(mall, one),
  expirationDate: writeTime(one.until).slice(0, 10),
  payTime: writeTime(one.payTime),
  payAmount: one.payAmount,
});

/** Yuan that a membership would save on the goods; nothing for members, who pay the lower price already. */
const saving = ({ mall, me, params }: Visit<object, 'skuId'> & { me?: Customer }) => {
  if (isPaidMember(mall, me)) return {};
  const sku = skuOf(params.skuId);
  const discountPrice = cents(priceOf({ mall, me }, sku) - cents(sku.price * (sku.goods.traits.paidMember ?? 1)));
  return discountPrice > 0 ? { discountPrice } : {};
};

const join = (mall: Mall, { customerId }: Customer, days = 365): void => {
  const { priceId, levelId, priceTotal } = optionOf(12);
  const terms = { customerId, levelId, priceId, months: 12, payAmount: priceTotal };
  const membership: Membership = { recordId: `M${memberships(mall).all.length + 1}`, ...terms };
  memberships(mall).all.push(membership);
  begin(mall, membership, days);
};

/** The membership that customers pay for. */
export const paidMembers: Area = {
  customers: {
    'GET /paymember/levels': (question) => ({
      payingMemberLevelVOList: levels.map((level) => levelRecord(question, level)),
    }),
    'GET /paymember/level/:levelId': (question) => ({
      payingMemberLevelVO: levelRecord(question, levelOf(question.params.levelId)),
    }),
    'GET /paymember/level/price/:priceId': ({ params }) => ({
      customerLevelRightsVOS: rights.slice(0, optionOf(params.priceId).payingMemberRightsRelVOS.length),
    }),
    'GET /paymember/detail': membership,
    'GET /paymember/setting': ({ mall, me }) => ({
      openFlag: 1,
      enable: true,
      hasOpen: isPaidMember(mall, me),
      hasContext: '尊享会员权益生效中',
      notHasContent: '开通付费会员，专享会员价',
    }),
    'POST /paymember/commit': commit,
    'GET /paymember/:recordId': ({ mall, me, params }) => {
      const purchase = find(mall, params.recordId);
      if (purchase?.customerId !== me.customerId) return refuse('K010302', '会员订单不存在');
      return { payingMemberRecordTempVO: { recordId: purchase.recordId, payAmount: purchase.payAmount } };
    },
    'POST /paymember/record': ({ mall, me, body }) => ({
      payingMemberRecordVOPage: pageOf(
        membershipsOf(mall, me)
          .toReversed()
          .map((one) => record(mall, one)),
        body,
      ),
    }),
    'POST /trade/economicalPage': ({ mall, me, body: { levelId, ...paging } }) => {
      const orders = savings(mall, me, levelId);
      return {
        totalDiscount: total(orders),
        tradePage: pageOf(
          orders.map(({ trade }) => tradeRecord(trade)),
          paging,
        ),
      };
    },
    'GET /paymember/goods/:skuId': saving,
  },
  everybody: {
    'GET /paymember/goods/unlogin/:skuId': saving,
    'GET /paymember/agreement': () => ({
      agreement:
        '<p>1. 付费会员自支付成功之日起生效，有效期按所购月数计算，每月 30 天；续费的有效期顺延。</p><p>2. 会员有效期内可享受会员专享价、专享券包等权益，具体以页面展示为准。</p><p>3. 会员费用一经支付，除法律另有规定外不予退还。</p>',
    }),
  },
  controls: {
    'pay for a membership': {
      title: '替客户开通付费会员',
      needs: ['account', 'days'],
      run: (mall, { account = '13812345678', days = '365' }) =>
        join(mall, people(mall).byAccount(account) ?? refuse('K000004', '账号不存在'), Number(days)),
    },
  },
  liveIn: (mall, me) => {
    join(mall, me);
    const [cheaper] = recommended.filter(({ goods: { traits } }) => !traits.activity && !traits.startSaleNum);
    const items = [{ skuId: cheaper?.goodsInfoId ?? '', num: 2 }];
    const [address] = addresses(mall).of(me.customerId);
    for (const trade of order(mall, me, { items }, { consigneeId: address?.deliveryAddressId }))
      settle(mall, trade, '第三方支付');
  },
};
