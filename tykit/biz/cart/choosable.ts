import { getMarketingMulit, type Labels, type MarketingPluginLabelVO, MarketingTypeEnum } from '../price/marketing';

const { FullReduction, FullFold, FullGift, FinalPrice, SecondHalfPrice } = MarketingTypeEnum;

/** The promotions of which goods take part in one: in the first, unless the buyer chooses another. */
export const choosable = (labels: Labels | undefined): MarketingPluginLabelVO[] =>
  getMarketingMulit(labels, [FullReduction, FullFold, FullGift, FinalPrice, SecondHalfPrice]);
