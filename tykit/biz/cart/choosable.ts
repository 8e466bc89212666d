import { getMarketingMulit, type Labels, type MarketingPluginLabelVO, MarketingTypeEnum } from '../price/marketing';

const { FullReduction, FullFold, FullGift, FinalPrice, SecondHalfPrice } = MarketingTypeEnum;

/** The promotions that a buyer can choose for a line. It takes part in the first, unless another is chosen. */
export const choosable = (labels: Labels | undefined): MarketingPluginLabelVO[] =>
  getMarketingMulit(labels, [FullReduction, FullFold, FullGift, FinalPrice, SecondHalfPrice]);
