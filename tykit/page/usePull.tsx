import { type ReactElement, useState } from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { requestPool } from '~/core/request/fetch';

/**
 * For a list: pulling it down runs `load`, and the sign of it stays until that is done. Whoever has pulled hears when nothing
 * has come: what is on show is no newer then.
 */
export function usePulled(load: () => Promise<ApiResponse>) {
  const [refreshing, setRefreshing] = useState(false);
  const pull = async () => {
    requestPool.forget();
    setRefreshing(true);
    const answer = await load();
    setRefreshing(false);
    if (!succeeded(answer)) tipFailure(answer);
  };
  return { refreshing, onRefresh: () => void pull() };
}

/** The same for a scroll view. */
export function usePull(load: () => Promise<ApiResponse>): ReactElement<RefreshControlProps> {
  return <RefreshControl {...usePulled(load)} />;
}
