import type { Shop } from './shops';

/** From this amount on stores deliver for nothing. */
export const FREE_FROM = 199;

/** What a store asks for delivery: for the first piece, and for each further one. The platform's own store asks nothing. */
export const freightOf = ({ companyType }: Shop) => ({
  valuationType: 0,
  freightStartNum: 1,
  freightStartPrice: companyType === 0 ? 0 : 8,
  freightPlusNum: 1,
  freightPlusPrice: companyType === 0 ? 0 : 1,
  freeAmount: FREE_FROM,
});

export function deliveryPrice(shop: Shop, pieces: number, amount: number): number {
  const { freightStartPrice, freightPlusPrice } = freightOf(shop);
  return pieces === 0 || amount >= FREE_FROM ? 0 : freightStartPrice + (pieces - 1) * freightPlusPrice;
}
