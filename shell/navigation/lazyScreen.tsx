import { type ComponentType, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Spinner } from '~/tykit/page/Loading';
import { useIsTab } from '~/tykit/page/useIsTab';

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>;

export type LazyScreen<Props> = ComponentType<Props> & {
  /** Has the code at hand before the screen is opened. */
  preload: () => Promise<void>;
};

/** A screen whose code is loaded when it is first opened; until then there is `Place`. */
export function lazyScreen<Props extends object>(load: Load<Props>, Place: ComponentType = Waiting): LazyScreen<Props> {
  let Loaded: ComponentType<Props> | undefined;
  const keep = (module: { default: ComponentType<Props> }) => {
    Loaded = module.default;
  };
  function Screen(props: Props) {
    const [, setReady] = useState(Boolean(Loaded));
    const [hasFailed, setHasFailed] = useState(false);
    const bring = () => {
      setHasFailed(false);
      load().then(
        (module) => {
          keep(module);
          setReady(true);
        },
        (error) => {
          console.error(error);
          setHasFailed(true);
        },
      );
    };
    // Another instance may have brought the code since this one was drawn.
    const opened = useEffectEvent(() => (Loaded ? setReady(true) : bring()));
    useEffect(() => opened(), []);
    if (Loaded) return <Loaded {...props} />;
    return hasFailed ? <Missing onRetry={bring} /> : <Place />;
  }
  // Should it fail, the screen itself asks again and says so.
  Screen.preload = () => load().then(keep, () => undefined);
  return Screen;
}

const Waiting = () => (
  <View style={styles.page}>
    <Spinner />
  </View>
);

/** In a browser the code comes over the network. Nobody is kept waiting for it: there is a way back, except from a tab. */
function Missing({ onRetry }: { onRetry: () => void }) {
  const isTab = useIsTab();
  return (
    <View style={styles.ground}>
      {!isTab && <Header />}
      <LoadFailed answer={undefined} onRetry={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: look.ground },
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: look.ground },
});
