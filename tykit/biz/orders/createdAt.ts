import type { TradeVO } from '~/api/records/trade';

/** The time at which an order was placed, which the server puts into `tradeState`. */
export const createdAt = ({ tradeState }: Partial<Pick<TradeVO, 'tradeState'>>): string | undefined =>
  tradeState?.createTime;
