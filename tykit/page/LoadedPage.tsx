import type { ReactNode } from 'react';
import { View } from 'react-native';
import { look } from '../look';
import { Header } from './Header';
import { LoadedPart, type LoadedPartProps } from './useLoaded';

interface LoadedPageProps<Context> extends Omit<LoadedPartProps<Context>, 'question'> {
  title: string;
  /** Shown at the right end of the title bar. */
  right?: ReactNode;
  /** Runs instead of going back one screen. */
  onBack?: () => void;
}

/**
 * A screen that shows one thing: a loading sign, then the content, or a retry button if it failed to load. It loads
 * again when the user returns. Pages with tabs or a store use `useLoaded` instead.
 */
export const LoadedPage = <Context,>({ title, right, onBack, ...part }: LoadedPageProps<Context>) => (
  <View style={{ flex: 1, backgroundColor: look.ground }}>
    <Header title={title} renderRight={() => right} onLeftMenuPress={onBack} />
    <LoadedPart {...part} />
  </View>
);
