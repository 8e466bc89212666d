import type { Area } from './mall';

/** Neighbours who buy together from a leader. */
export const community: Area = {};
