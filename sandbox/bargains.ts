import type { Area } from './mall';

/** Goods that get cheaper with every friend who helps. */
export const bargains: Area = {};
