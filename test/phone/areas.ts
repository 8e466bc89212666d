import { createSandbox } from '~/sandbox';

type Ways = Record<string, () => object>;

/** What the files of test/harsh/ say: the routes of each area, and how a buyer comes to them. */
export const areas: [routes: Record<string, unknown>, ways?: Ways][] = [];
export const standAll = (routes: Record<string, unknown>, ways?: Ways): void => void areas.push([routes, ways]);

export const world = { sandbox: createSandbox() };
