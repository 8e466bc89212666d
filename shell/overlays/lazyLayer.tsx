import { type ComponentType, useEffect, useRef, useState } from 'react';
import type { Events } from '../../core/events';
import { msg } from '../../core/msg';

/**
 * A layer that waits for its event: its code is loaded when that event first comes, and the event is then sent to it
 * as if it had been there all along.
 */
export function lazyLayer<Name extends keyof Events>(event: Name, load: () => Promise<ComponentType>): ComponentType {
  // biome-ignore lint/correctness/noComponentHookFactories: made once for each layer
  return function Layer() {
    const [Loaded, setLoaded] = useState<ComponentType>();
    const waiting = useRef<Events[Name]>(undefined);
    useEffect(() => {
      let isAsked = false;
      const off = msg.on(event, (payload) => {
        waiting.current = payload;
        if (!isAsked) {
          load().then(
            (Shown) => {
              off();
              setLoaded(() => Shown);
            },
            () => {
              isAsked = false;
            },
          );
        }
        isAsked = true;
      });
      return off;
    }, []);
    useEffect(() => {
      if (Loaded) msg.emit(event, waiting.current as never);
    }, [Loaded]);
    return Loaded ? <Loaded /> : null;
  };
}
