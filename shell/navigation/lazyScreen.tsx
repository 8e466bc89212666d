import { type ComponentType, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadFailed } from '~/tykit/list/LoadFailed';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Spinner } from '~/tykit/page/Loading';
import { useIsTab } from '~/tykit/page/useIsTab';

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>;

export type LazyScreen<Props> = ComponentType<Props> & {
  /** Loads the code before the screen is opened. */
  preload: () => Promise<void>;
};

/** A screen whose code is loaded when it is first opened; `Place` is shown until then. */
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
    // Another instance may have loaded the code since this one was rendered.
    const opened = useEffectEvent(() => (Loaded ? setReady(true) : bring()));
    useEffect(() => opened(), []);
    if (Loaded) return <Loaded {...props} />;
    return hasFailed ? <Missing onRetry={bring} /> : <Place />;
  }
  // A failure is ignored here: the screen loads its code again when it is opened, and reports it.
  Screen.preload = () => load().then(keep, () => undefined);
  return Screen;
}

const Waiting = () => (
  <View style={styles.page}>
    <Spinner />
  </View>
);

/** Shown when the code, which browsers load over the network, has not come. It has a way back, except on a tab. */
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
