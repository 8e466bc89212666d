import { useSyncExternalStore } from 'react';
import { View } from 'react-native';
import type { RouteName } from '~/core/events/router';
import { requestPool } from '~/core/request/fetch';
import { drawing } from '~/core/util/drawing';
import { ErrorBoundary } from '~/tykit/page/ErrorBoundary';
import { screenOf, withParams } from './screens';

/** How often each open screen has been restarted, by route key. */
const starts = new Map<string, number>();
const { watch, drawAll } = drawing();
/** Route keys of the open screens in which the user has touched or filled in something. */
const used = new Set<string>();

/** Restarts the screens of these routes in place, with their parameters. */
export function startAgain(keys: readonly string[]): void {
  requestPool.forget();
  for (const key of keys) {
    starts.set(key, (starts.get(key) ?? 0) + 1);
    used.delete(key);
  }
  drawAll();
}

export const isUsed = (key: string): boolean => used.has(key);

interface OpenScreenProps {
  route: { key: string; name: string; params?: object };
  /** Text of the button that restarts a failed screen. */
  operateBtnName?: string;
}

/** The screen of a route, inside its error boundary. */
export function OpenScreen({ route, operateBtnName }: OpenScreenProps) {
  const Screen = screenOf(route.name as RouteName);
  const start = useSyncExternalStore(watch, () => starts.get(route.key) ?? 0);
  const use = () => void used.add(route.key);
  return (
    <View
      style={{ flex: 1 }}
      onFocus={use}
      onStartShouldSetResponderCapture={() => {
        use();
        return false;
      }}
    >
      <ErrorBoundary key={start} operateBtnName={operateBtnName}>
        <Screen route={withParams(route)} />
      </ErrorBoundary>
    </View>
  );
}
