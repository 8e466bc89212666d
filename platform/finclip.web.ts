import type { MiniProgram } from './finclipTypes';
import { askOutside } from './outside';

export const closeMiniPrograms = (): void => undefined;

/** A browser has no container for mini programs: the user is told which one would open. */
export const openMiniProgram = ({ appletId }: MiniProgram): void =>
  void askOutside('小程序', appletId, { 返回商城: true });
