import { createSandbox } from '~/sandbox';

type Ways = Record<string, () => object>;

/** The routes of each area and how to open them, collected from the files in test/harsh/. */
export const areas: [routes: Record<string, unknown>, ways?: Ways][] = [];
export const standAll = (routes: Record<string, unknown>, ways?: Ways): void => void areas.push([routes, ways]);

export const world = { sandbox: createSandbox() };
