import type { TradeVO } from '~/api/records/trade';

/** When an order was placed. The server says so in the order's state, not beside its number. */
export const createdAt = ({ tradeState }: Partial<Pick<TradeVO, 'tradeState'>>): string | undefined =>
  tradeState?.createTime;
