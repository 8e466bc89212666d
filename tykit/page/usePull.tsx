import { type ReactElement, useState } from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';

/** For a scroll view: pulling it down runs `load`, and the sign of it stays until that is done. */
export function usePull(load: () => Promise<unknown>): ReactElement<RefreshControlProps> {
  const [refreshing, setRefreshing] = useState(false);
  const pull = async () => {
    setRefreshing(true);
    await load();
    setRefreshing(false);
  };
  return <RefreshControl refreshing={refreshing} onRefresh={() => void pull()} />;
}
