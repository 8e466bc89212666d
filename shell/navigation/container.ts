import { createNavigationContainerRef, type NavigationState } from '@react-navigation/native';

/** The app's one navigation container. Only the shell holds it: screens send route events. */
export const container = createNavigationContainerRef<Record<string, object | undefined>>();

/** The navigation state; undefined until the container is mounted. */
export const rootState = () => (container.isReady() ? (container.getRootState() as NavigationState) : undefined);

const waiting: (() => unknown)[] = [];

/** Runs the callback at once if screens can be opened, otherwise as soon as they can. */
export function whenReady(run: () => unknown): void {
  if (container.isReady()) run();
  else waiting.push(run);
}

export function containerReady(): void {
  for (const run of waiting.splice(0)) run();
}
