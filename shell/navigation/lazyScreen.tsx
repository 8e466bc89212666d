import { type ComponentType, useEffect, useState } from 'react';
import { View } from 'react-native';
import { Spinner } from '../../tykit/Loading';
import { look } from '../../tykit/look';

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>;

/**
 * A screen whose code is loaded when it is first opened; until then there is `Place`. A load that fails is tried again by
 * the next instance.
 */
export function lazyScreen<Props extends object>(
  load: Load<Props>,
  Place: ComponentType = Waiting,
): ComponentType<Props> {
  let Loaded: ComponentType<Props> | undefined;
  return function LazyScreen(props: Props) {
    const [, setReady] = useState(Boolean(Loaded));
    const [failure, setFailure] = useState<Error>();
    useEffect(() => {
      // Another instance may have brought the code since this one was drawn.
      if (Loaded) return setReady(true);
      load().then((module) => {
        Loaded = module.default;
        setReady(true);
      }, setFailure);
    }, []);
    if (failure) throw failure;
    return Loaded ? <Loaded {...props} /> : <Place />;
  };
}

function Waiting() {
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: look.ground }}>
      <Spinner />
    </View>
  );
}
