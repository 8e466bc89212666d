import { sum } from './amounts';
import {
  distributionSetting,
  distributorControls,
  distributorOf,
  earnedBy,
  handOut,
  inviterOf,
  ownDistributor,
} from './distributors';
import { skuOf } from './goods/catalogue';
import { type Area, type Asked, type Mall, refuse, type Visit } from './mall';
import type { Customer } from './people';
import { paidFor } from './trade/receipts';
import { type Trade, tradesOf } from './trade/trades';
import { programCode } from './web/programCode';

/** An order that a distributor has brought in. All his figures are sums of these. */
export interface Promoted {
  trade: Trade;
  /** Paid and not cancelled. Only such orders count in the distributor's figures. */
  isSold: boolean;
  /** Yuan paid for the order, without refunds. */
  saleAmount: number;
  commission: number;
}

export const isSold = ({ tradeState }: Pick<Trade, 'tradeState'>): boolean =>
  tradeState.payState === 'PAID' && tradeState.flowState !== 'VOID';

/** The orders that a distributor has brought in, including his own purchases, the newest first. */
export const promotedOrders = (mall: Mall, { customerId }: Pick<Customer, 'customerId'>): Promoted[] =>
  tradesOf(mall)
    .filter(({ distributorId }) => distributorId === customerId)
    .map((trade) => ({
      trade,
      isSold: isSold(trade),
      saleAmount: paidFor(trade),
      commission: earnedBy(trade),
    }));

/** Distributors' levels, by the yuan that they have sold. */
const LEVELS = [
  { from: 0, distributorLevelName: '普通分销员' },
  { from: 2_000, distributorLevelName: '银牌分销员' },
  { from: 10_000, distributorLevelName: '金牌分销员' },
];
function distributorLevelOf(mall: Mall, me: Customer) {
  const sold = sum(promotedOrders(mall, me).map(({ isSold, saleAmount }) => (isSold ? saleAmount : 0)));
  return LEVELS.findLast(({ from }) => sold >= from);
}

function distributorInfo({ mall, me }: Pick<Asked, 'mall' | 'me'>) {
  const distributor = distributorOf(mall, me);
  const name = { customerId: me.customerId, customerName: me.name, headImg: me.avatar };
  if (!distributor) return { distributionCustomerVO: { ...name, distributorFlag: 0, forbiddenFlag: 0 } };
  const { distributionId, forbiddenReason } = distributor;
  return {
    distributionCustomerVO: {
      ...name,
      distributionId,
      distributorFlag: 1,
      forbiddenFlag: Number(forbiddenReason !== undefined),
      forbiddenReason,
      distributorLevelName: distributorLevelOf(mall, me)?.distributorLevelName,
    },
  };
}

/** The settings for distributors, and the customer's inviter. */
function setting({ mall, me }: Pick<Visit, 'mall' | 'me'>) {
  const inviter = me && inviterOf(mall, me);
  return {
    distributionSettingSimVO: distributionSetting(mall),
    distributionCustomerSimVO: inviter ? { customerName: inviter.name, headImg: inviter.avatar } : null,
  };
}

/** A mini-program code for goods, the distributor's shop or an invitation. It credits the customer who asks for it. */
function code({ mall, me, body }: Asked<{ tag?: string; skuId?: string; channel?: string }>): string {
  const { tag, skuId, channel = '' } = body;
  const kind = tag === 'shop' || tag === 'register' ? tag : 'goods';
  const distributor = kind === 'shop' ? ownDistributor(mall, me) : distributorOf(mall, me);
  if (kind !== 'register' && distributor?.forbiddenReason) refuse('K030011', '您的店铺已被禁用');
  const goods = kind === 'goods' ? skuOf(skuId).goodsInfoId : undefined;
  handOut(mall, { kind, sharer: me.customerId, skuId: goods });
  return programCode(`${kind} ${goods ?? ''} ${channel} ${me.customerId}`);
}

/** Customers who resell goods for a commission: their records, the rules, and the codes that they share. */
export const distribution: Area = {
  customers: {
    'GET /distribute/distributor-info': distributorInfo,
    'POST /distribute/setting': setting,
    'POST /distribution/miniProgram-code/distributionMiniProgramQrCode': code,
  },
  everybody: {
    'GET /distribute/setting-invitor': setting,
    'GET /distribute/unLogin-setting': setting,
    'GET /distribution-setting': setting,
  },
  controls: distributorControls,
};
