import type { Area } from './mall';

/** Lucky draws and their prizes. */
export const draws: Area = {};
