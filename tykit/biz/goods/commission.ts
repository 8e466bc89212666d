import type { GoodsInfoVO } from '~/api/records/goods';
import { isDistributor } from '../account/loggedIn';
import { getMarketing, MarketingTypeEnum } from '../price/marketing';

type Resold = Pick<GoodsInfoVO, 'marketingPluginLabels' | 'distributionCommission'>;

const IS_RESOLD = 2;

/** Whether distributors may resell these goods. */
export const isResold = ({ distributionGoodsAudit }: Pick<GoodsInfoVO, 'distributionGoodsAudit'>): boolean =>
  distributionGoodsAudit === IS_RESOLD;

/** Whether the customer is a distributor who earns on these goods. */
export const isEarning = (goods: Pick<GoodsInfoVO, 'distributionGoodsAudit'>): boolean =>
  isDistributor() && isResold(goods);

/** A distributor's commission for one piece, in yuan. */
export const commissionOf = ({ marketingPluginLabels, distributionCommission }: Resold): number =>
  getMarketing(marketingPluginLabels, MarketingTypeEnum.Distribution)?.pluginPrice ?? distributionCommission ?? 0;
