import type { Area } from './mall';
import { settings } from './settings';

/** The parts of the mall. A new one is added here. */
export const areas: Area[] = [settings];
