import { type ComponentType, useEffect, useRef, useState } from 'react';
import type { Events } from '../../core/events';
import { msg, tip } from '../../core/msg';

/**
 * A layer that waits for its event: its code is loaded when that event first comes, and the event is then sent to it
 * as if it had been there all along.
 */
export function lazyLayer<Name extends keyof Events>(event: Name, load: () => Promise<ComponentType>): ComponentType {
  // biome-ignore lint/correctness/noComponentHookFactories: made once for each layer
  return function Layer() {
    const [Loaded, setLoaded] = useState<ComponentType>();
    const latest = useRef<Events[Name]>(undefined);
    useEffect(() => {
      // What has been loaded listens by now. Until then events were still taken here, so that none is lost.
      if (Loaded) return msg.emit(event, latest.current as never);
      let isAsked = false;
      return msg.on(event, (payload) => {
        latest.current = payload;
        if (isAsked) return;
        isAsked = true;
        load().then(
          (Shown) => setLoaded(() => Shown),
          () => {
            isAsked = false;
            tip('您的网络不给力！');
          },
        );
      });
    }, [Loaded]);
    return Loaded ? <Loaded /> : null;
  };
}
