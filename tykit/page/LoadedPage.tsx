import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { type ApiResponse, refusalOf, succeeded } from '~/core/request/answer';
import { LoadFailed } from '../list/LoadFailed';
import { look } from '../look';
import { Header } from './Header';
import { Loading } from './Loading';
import { useReturn } from './onReturn';

interface LoadedPageProps<Context> {
  title: string;
  /** At the title bar's right end. */
  right?: ReactNode;
  /** Brings what the page shows. */
  load: () => Promise<ApiResponse<Context>>;
  /** `renew` leaves what is on show until there is something newer. */
  children: (context: Context, reload: () => void, renew: () => Promise<void>) => ReactNode;
  /** Instead of going back one screen. */
  onBack?: () => void;
}

/**
 * A screen that shows one thing: loading, there, or with another try when it did not come. Whoever comes back to it finds
 * it up to date.
 */
export function LoadedPage<Context>({ title, right, load, children, onBack }: LoadedPageProps<Context>) {
  const [answer, setAnswer] = useState<ApiResponse<Context>>();
  const run = useRef(0);
  const start = async () => {
    run.current += 1;
    const mine = run.current;
    setAnswer(undefined);
    const came = await load();
    if (mine === run.current) setAnswer(came);
  };
  const open = useEffectEvent(() => void start());
  useEffect(() => {
    open();
    return () => {
      run.current += 1;
    };
  }, []);
  const reload = () => void start();
  const renew = async () => {
    run.current += 1;
    const mine = run.current;
    const came = await load();
    if (mine === run.current && succeeded(came)) setAnswer(came);
  };
  useReturn(({ isAnother }) => (isAnother || !answer || !succeeded(answer) ? start() : renew()));
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title={title} renderRight={() => right} onLeftMenuPress={onBack} />
      {!answer ? (
        <Loading />
      ) : succeeded(answer) ? (
        children(answer.context as Context, reload, renew)
      ) : (
        <LoadFailed onRetry={reload} reason={refusalOf(answer)} />
      )}
    </View>
  );
}
