import type { PromotedTradeVO } from '~/api/records/distribution';

/** Whether the distributor has bought the goods himself. */
export const isOwnPurchase = ({ buyer, inviteeId }: Pick<PromotedTradeVO, 'buyer' | 'inviteeId'>): boolean =>
  String(buyer?.id) === inviteeId;
