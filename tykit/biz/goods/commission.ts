import type { GoodsInfoVO } from '../../../api/records/goods';
import { getMarketing, MarketingTypeEnum } from '../price/marketing';

type Resold = Pick<GoodsInfoVO, 'marketingPluginLabels' | 'distributionCommission'>;

/** Yuan that a distributor earns by one piece. */
export const commissionOf = ({ marketingPluginLabels, distributionCommission }: Resold): number =>
  getMarketing(marketingPluginLabels, MarketingTypeEnum.Distribution)?.pluginPrice ?? distributionCommission ?? 0;
