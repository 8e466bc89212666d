import type { Area } from './mall';

/** The channels of flash sales, snap-ups and reservations. One of them is bought by `trade/flashSale.ts`. */
export const rushChannel: Area = {};
