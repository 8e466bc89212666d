import { type ReactElement, useState } from 'react';
import { RefreshControl, type RefreshControlProps } from 'react-native';
import { type ApiResponse, succeeded, tipFailure } from '~/core/request/answer';
import { requestPool } from '~/core/request/fetch';

/**
 * Pull to refresh for a list: runs `load` and shows the spinner until it is done. A failure is told, since the old rows
 * stay on show.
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

/** Pull to refresh for a scroll view. */
export function usePull(load: () => Promise<ApiResponse>): ReactElement<RefreshControlProps> {
  return <RefreshControl {...usePulled(load)} />;
}
