import type { TradeItemVO, TradeVO } from '../api/records/trade';
import { cents, sum } from './amounts';
import { type Sku, skuOf } from './goods/catalogue';
import { type Control, held, type Mall, refuse } from './mall';
import { notify } from './messages';
import { type Customer, people } from './people';
import { kept } from './trade/returned';
import { banner, poster } from './web/banner';

// Distributors, the rules for them, and which of them an order is credited to. This file doesn't read orders: sums of
// orders are in `distribution.ts`.

const lines = (...texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('');
const INVITING: [string, string] = ['#FFB066', '#FF6B3D'];

/** All settings for distributors. Each request returns a part of them. */
export const distributionSetting = held(() => ({
  openFlag: 1,
  /** 1: distributors have shops of their own. */
  shopOpenFlag: 1,
  shopName: '福利小店',
  shopShareImg: null as string | null,
  inviteOpenFlag: 1,
  /** 1: customers can become distributors, by buying a gift pack (`applyType` 0) or by inviting friends (1). */
  applyFlag: 1,
  applyType: 0,
  inviteEnterImg: banner('邀请好友 一起赚', '好友下单，你得返利', INVITING),
  inviteImg: banner('邀请好友 一起赚', '好友注册并下单，你得返利', INVITING),
  inviteDesc: lines(
    '1. 点击“立即邀请”，将海报分享给好友。',
    '2. 好友通过海报上的小程序码注册，即成为您邀请的用户。',
    '3. 好友首次付款后计为有效邀新；分销员还可获得好友订单的佣金。',
  ),
  inviteShareImg: poster('邀请好友 一起赚', '扫码注册，领新人好礼', INVITING),
  buyRecruitEnterImg: banner('购买礼包 轻松开店', '成为分销员，分享商品赚佣金'),
  inviteRecruitEnterImg: banner('邀请好友 轻松开店', '成为分销员，分享商品赚佣金', INVITING),
  inviteRecruitImg: banner('邀请好友 轻松开店', '好友注册后，您即可成为分销员', INVITING),
  recruitShareImg: poster('和我一起开店', '分享好物，赚取佣金', INVITING),
  recruitDesc: lines(
    '1. 购买开店礼包，或按活动要求邀请好友，即可成为分销员。',
    '2. 分销员拥有自己的店铺，分享商品给好友，好友购买后即可获得佣金。',
  ),
  distributorLevelDesc: lines(
    '分销员按累计销售额分为三个等级：',
    '普通分销员：成为分销员即可享有。',
    '银牌分销员：累计销售额满2000元。',
    '金牌分销员：累计销售额满10000元。',
    '好友确认收货后，佣金自动转入账户余额。',
  ),
  performanceDesc: lines(
    '1. 好友通过您的分享购买商品，付款后计入销售业绩。',
    '2. 预估收益为订单完成后预计可得的佣金，退货商品不计佣金。',
    '3. 您自己购买分销商品，同样计入业绩。',
  ),
  recruitImg: banner('开店礼包', '购买任意礼包，即可成为分销员'),
  recruitBuyDesc:
    '<p>1. 购买任意一款开店礼包并完成付款，即可成为分销员。</p><p>2. 成为分销员后，分享商品给好友，好友购买后即可获得佣金。</p>',
}));
const SWITCHES = ['openFlag', 'shopOpenFlag', 'inviteOpenFlag', 'applyFlag', 'applyType'] as const;

interface Distributor {
  distributionId: string;
  /** When the customer became a distributor. */
  since: number;
  /** The SKUs of his shop, in the order that he has chosen. */
  shop: string[];
  /** Why the mall has disabled the distributor. */
  forbiddenReason?: string;
}

/** The target of a mini-program code, and the customer whom it credits. */
interface Share {
  kind: 'goods' | 'shop' | 'register';
  sharer: string;
  skuId?: string;
}

const state = held(() => ({
  distributors: new Map<string, Distributor>(),
  /** All codes that were handed out, the newest last. */
  shares: [] as Share[],
  /** The sharer of the code that a customer has scanned last. Both are customer ids. */
  followed: new Map<string, string>(),
}));

export const distributorOf = (
  mall: Mall,
  customer: Pick<Customer, 'customerId'> | undefined,
): Distributor | undefined => state(mall).distributors.get(customer?.customerId ?? '');

export const allDistributors = (mall: Mall): Customer[] =>
  [...state(mall).distributors.keys()].flatMap((id) => people(mall).customers.get(id) ?? []);

/** The distributor's record. Refuses customers who are none. */
export const ownDistributor = (mall: Mall, me: Customer): Distributor =>
  distributorOf(mall, me) ?? refuse('K030010', '您还不是分销员');

export function makeDistributor(mall: Mall, { customerId }: Pick<Customer, 'customerId'>): Distributor {
  const distributor = distributorOf(mall, { customerId }) ?? {
    distributionId: `d${customerId.slice(1)}`,
    since: mall.now(),
    shop: [],
  };
  state(mall).distributors.set(customerId, distributor);
  return distributor;
}

/** The customer whose invite code this customer has registered with. */
export const inviterOf = (mall: Mall, { usedInviteCode }: Customer): Customer | undefined =>
  [...people(mall).customers.values()].find(({ inviteCode }) => inviteCode === usedInviteCode);

/** Customers who have registered with this customer's invite code, the newest first. */
export const invitedBy = (mall: Mall, { inviteCode }: Customer): Customer[] =>
  [...people(mall).customers.values()]
    .filter(({ usedInviteCode }) => usedInviteCode === inviteCode)
    .sort((a, b) => b.joinTime - a.joinTime);

/** A distributor's commission for one piece. */
export const commissionOf = ({ goods, price }: Sku): number => cents(price * (goods.traits.commission ?? 0));

/** Notes a code that was handed out, with the customer whom it credits. */
export const handOut = (mall: Mall, share: Share): number => state(mall).shares.push(share);

/** Value of `applyType`: customers become distributors by inviting a friend. */
const BY_INVITATION = 1;

/** A friend scans the newest code. Its sharer earns by the friend's purchases, until he scans another sharer's code. */
function scan(mall: Mall, account: string): Share {
  const share = state(mall).shares.at(-1) ?? refuse('K000009', '还没有分享过小程序码');
  const sharer = people(mall).customers.get(share.sharer);
  const customer = people(mall).byAccount(account);
  const friend = customer ?? people(mall).join(account, { usedInviteCode: sharer?.inviteCode, isNew: false });
  const { applyFlag, applyType } = distributionSetting(mall);
  if (!customer && sharer && applyFlag === 1 && applyType === BY_INVITATION) makeDistributor(mall, sharer);
  if (friend.customerId !== share.sharer) state(mall).followed.set(friend.customerId, share.sharer);
  return share;
}

/** The distributor who earns by a purchase: the buyer himself, or the sharer of his last code, or his inviter. */
function creditedFor(mall: Mall, buyer: Customer): string | undefined {
  const candidates = [buyer.customerId, state(mall).followed.get(buyer.customerId), inviterOf(mall, buyer)?.customerId];
  return candidates.find((customerId = '') => {
    const distributor = distributorOf(mall, { customerId });
    return distributor && !distributor.forbiddenReason;
  });
}

/** The lines of a new order with their commission, and the id of the distributor who earns it. */
export function credit(mall: Mall, buyer: Customer, lines: TradeItemVO[]) {
  const distributorId = distributionSetting(mall).openFlag ? creditedFor(mall, buyer) : undefined;
  const tradeItems = lines.map((line) => {
    const commission = line.price > 0 ? commissionOf(skuOf(line.skuId)) : 0;
    return distributorId && commission
      ? { ...line, distributionGoodsAudit: 2, distributionCommission: cents(commission * line.num) }
      : line;
  });
  return {
    tradeItems,
    ...(tradeItems.some(({ distributionCommission }) => distributionCommission) && { distributorId }),
  };
}

const commissionIn = (lines: readonly TradeItemVO[]): number =>
  sum(lines.map(({ distributionCommission = 0 }) => distributionCommission));

/** The commission that a distributor gets for a purchase of his own. */
export function rebateOn(mall: Mall, me: Customer, lines: TradeItemVO[]): number {
  const { distributorId, tradeItems } = credit(mall, me, lines);
  return distributorId === me.customerId ? commissionIn(tradeItems) : 0;
}

type Credited = Parameters<typeof kept>[0] &
  Pick<TradeVO, 'tradeState'> & { id: string; customerId: string; distributorId?: string };

/** An order's lines with the commission that each still earns: none for cancelled orders and returned goods. */
export function earningLines(order: Credited): TradeItemVO[] {
  const left = order.tradeState.flowState === 'VOID' ? [] : kept(order).filter(({ part }) => part === 'tradeItems');
  return order.tradeItems.map((line) => {
    const { distributionCommission: whole } = line;
    const { num = 0 } = left.find(({ skuId }) => skuId === line.skuId) ?? {};
    return whole ? { ...line, distributionCommission: cents((whole * num) / line.num) } : line;
  });
}
export const earnedBy = (order: Credited): number => commissionIn(earningLines(order));

/** A friend has paid for an order: sends its distributor a message that leads to the order. */
export function tellDistributor(mall: Mall, order: Credited): void {
  const { id, customerId, distributorId, tradeItems } = order;
  if (!distributorId || distributorId === customerId) return;
  notify(mall, distributorId, 'distribution', {
    title: `好友已下单，预计可赚${earnedBy(order)}元`,
    content: tradeItems[0]?.skuName ?? `订单 ${id}`,
    imgUrl: tradeItems[0]?.pic,
    routeParam: { type: 11, node: 0, id },
  });
}

/** Money that an order earns a distributor or a community leader. */
export interface Earning {
  customerId: string;
  /** Yuan. */
  amount: number;
  /** The server's code for this movement on the account. */
  serviceType: number;
}

const PROMOTED = 1;
const OWN_PURCHASE = 4;

export function distributorsEarning(order: Credited): Earning | undefined {
  const { customerId, distributorId } = order;
  const serviceType = distributorId === customerId ? OWN_PURCHASE : PROMOTED;
  return distributorId ? { customerId: distributorId, amount: earnedBy(order), serviceType } : undefined;
}

const customerOf = (mall: Mall, { account = '13812345678' }: Record<string, string>): Customer =>
  people(mall).byAccount(account) ?? refuse('K000004', '账号不存在');

export const distributorControls: Record<string, Control> = {
  'make a distributor': {
    title: '让客户成为分销员',
    needs: ['account'],
    run: (mall, values) => makeDistributor(mall, customerOf(mall, values)),
  },
  'disable a distributor': {
    title: '禁用分销员（不填原因则恢复）',
    needs: ['account', 'reason'],
    run: (mall, values) => {
      ownDistributor(mall, customerOf(mall, values)).forbiddenReason = values.reason || undefined;
    },
  },
  'scan a code': {
    title: '好友扫描最近分享的小程序码（没有账号的好友会注册）',
    needs: ['friend'],
    run: (mall, { friend = '13700000001' }) => scan(mall, friend),
  },
  'distribution rules': {
    title: '分销设置（空不变；applyType 0 购买礼包，1 邀请好友）',
    needs: [...SWITCHES],
    run: (mall, values) => {
      for (const name of SWITCHES) if (values[name]) distributionSetting(mall)[name] = Number(values[name]);
      return distributionSetting(mall);
    },
  },
};
