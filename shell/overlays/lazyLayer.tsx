import { type ComponentType, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Events } from '~/core/events';
import { msg, tip } from '~/core/msg';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';

/** Delay (ms) before the code of a layer is requested again after a failure. */
const AGAIN = 3_000;

/**
 * Loads the code of a layer when its event first comes, and then sends it that event. A layer that `bars` the way
 * covers the app until it is loaded, so that it can't be avoided.
 */
export function lazyLayer<Name extends keyof Events>(
  event: Name,
  load: () => Promise<ComponentType>,
  { bars = false } = {},
): ComponentType {
  // biome-ignore lint/correctness/noComponentHookFactories: called once for each layer, outside of components
  return function Layer() {
    const [Loaded, setLoaded] = useState<ComponentType>();
    const [isBarred, setBarred] = useState(false);
    const latest = useRef<Events[Name]>(undefined);
    useEffect(() => {
      // The loaded layer is listening by now. Until then its events were caught here, so that none is lost.
      if (Loaded) return msg.emit(event, latest.current as never);
      let isAsked = false;
      let timer: ReturnType<typeof setTimeout> | undefined;
      const fetch = () =>
        load().then(
          (Shown) => setLoaded(() => Shown),
          () => {
            isAsked = bars;
            tip('您的网络不给力！');
            if (bars) timer = setTimeout(fetch, AGAIN);
          },
        );
      const off = msg.on(event, (payload) => {
        latest.current = payload;
        if (isAsked) return;
        isAsked = true;
        setBarred(bars);
        void fetch();
      });
      return () => {
        off();
        clearTimeout(timer);
      };
    }, [Loaded]);
    if (Loaded) return <Loaded />;
    if (!isBarred) return null;
    return (
      <View style={[StyleSheet.absoluteFill, { backgroundColor: look.card }]}>
        <Loading />
      </View>
    );
  };
}
