import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { ApiResponse } from '~/core/request/answer';
import { look } from '../look';
import { Header } from './Header';
import { LoadedPart } from './useLoaded';

interface LoadedPageProps<Context> {
  title: string;
  /** At the title bar's right end. */
  right?: ReactNode;
  /** Brings what the page shows. */
  load: () => Promise<ApiResponse<Context>>;
  /** `renew` leaves what is on show until there is something newer. */
  children: (context: Context, reload: () => Promise<void>, renew: () => Promise<void>) => ReactNode;
  /** Instead of going back one screen. */
  onBack?: () => void;
}

/**
 * A screen that shows one thing: loading, there, or with another try when it did not come. Whoever comes back to it finds
 * it up to date. Where the page has tabs or a store, `useLoaded` does the same.
 */
export const LoadedPage = <Context,>({ title, right, load, children, onBack }: LoadedPageProps<Context>) => (
  <View style={{ flex: 1, backgroundColor: look.ground }}>
    <Header title={title} renderRight={() => right} onLeftMenuPress={onBack} />
    <LoadedPart load={load}>{children}</LoadedPart>
  </View>
);
