import type { ReactNode } from 'react';
import { View } from 'react-native';
import { look } from '../look';
import { Header } from './Header';
import { LoadedPart, type LoadedPartProps } from './useLoaded';

interface LoadedPageProps<Context> extends Omit<LoadedPartProps<Context>, 'question'> {
  title: string;
  /** At the title bar's right end. */
  right?: ReactNode;
  /** Instead of going back one screen. */
  onBack?: () => void;
}

/**
 * A screen that shows one thing: loading, there, or with another try when it did not come. Whoever comes back to it finds
 * it up to date. Where the page has tabs or a store, `useLoaded` does the same.
 */
export const LoadedPage = <Context,>({ title, right, onBack, ...part }: LoadedPageProps<Context>) => (
  <View style={{ flex: 1, backgroundColor: look.ground }}>
    <Header title={title} renderRight={() => right} onLeftMenuPress={onBack} />
    <LoadedPart {...part} />
  </View>
);
