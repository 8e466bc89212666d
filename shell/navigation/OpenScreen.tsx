import { useSyncExternalStore } from 'react';
import { View } from 'react-native';
import type { RouteName } from '~/core/events/router';
import { requestPool } from '~/core/request/fetch';
import { drawing } from '~/core/util/drawing';
import { ErrorBoundary } from '~/tykit/page/ErrorBoundary';
import { screenOf, withParams } from './screens';

/** How often open screens have started again, by the keys of their routes. */
const starts = new Map<string, number>();
const { watch, drawAll } = drawing();
/** Open screens in which somebody has touched or filled in something, by the same keys. */
const used = new Set<string>();

/** The screens of these routes start again where they are, with their parameters. */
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
  /** What the button reads that starts a failed screen again. */
  operateBtnName?: string;
}

/** The screen of a route, inside its boundary. */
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
