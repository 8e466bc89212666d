import { MainSkeleton } from '~/apps/main/components/MainSkeleton';
import type { RouteName } from '~/core/events/router';
import type { ScreenProps } from '~/core/routes';
import { idle } from '~/platform/idle';
import { routes } from '../routes';
import { type LazyScreen, lazyScreen } from './lazyScreen';

type Screen = LazyScreen<ScreenProps<RouteName>>;
const made = new Map<RouteName, Screen>();

/** The component of a route, created only once: a new component would restart the screen at each render. */
export function screenOf(name: RouteName): Screen {
  const screen = made.get(name) ?? lazyScreen(routes[name] as never, name === 'Main' ? MainSkeleton : undefined);
  made.set(name, screen);
  return screen;
}

/** The screens that buyers usually open next. */
const NEXT: RouteName[] = [
  'AllList',
  'AllListWithTarBar',
  'GoodsListWithoutBottom',
  'Search',
  'GoodsDetail',
  'PurchaseOrder',
  'OrderConfirm',
  'UserCenter',
];

/** Preloads the code of those screens one after the other while the app is idle, as long as `isWanted` says so. */
export async function readOn(isWanted: () => boolean): Promise<void> {
  for (const name of NEXT) {
    await idle();
    if (!isWanted()) return;
    await screenOf(name).preload();
  }
}

/** Ensures that `params` exists, also for a screen that was opened without any. */
export const withParams = <R extends { params?: object }>(route: R) => ({ ...route, params: route.params ?? {} });
