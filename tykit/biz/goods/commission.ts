import type { GoodsInfoVO } from '~/api/records/goods';
import { isDistributor } from '../account/loggedIn';
import { getMarketing, MarketingTypeEnum } from '../price/marketing';

type Resold = Pick<GoodsInfoVO, 'marketingPluginLabels' | 'distributionCommission'>;

const IS_RESOLD = 2;

/** Whether the customer is a distributor who earns by these goods. */
export const isEarning = ({ distributionGoodsAudit }: Pick<GoodsInfoVO, 'distributionGoodsAudit'>): boolean =>
  isDistributor() && distributionGoodsAudit === IS_RESOLD;

/** Yuan that a distributor earns by one piece. */
export const commissionOf = ({ marketingPluginLabels, distributionCommission }: Resold): number =>
  getMarketing(marketingPluginLabels, MarketingTypeEnum.Distribution)?.pluginPrice ?? distributionCommission ?? 0;
