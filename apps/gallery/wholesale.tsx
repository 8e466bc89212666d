import type { Sample } from './sample';

export const wholesale: Sample[] = [];
