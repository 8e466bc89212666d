import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useSyncExternalStore } from 'react';
import type { RouteName } from '~/core/events/router';
import { drawing } from '~/core/util/drawing';

/** A picture on its way to the server: `form` is the key, or the name, of the screen that sends it off with the rest. */
interface OnItsWay {
  form: string | undefined;
}

let underWay: readonly OnItsWay[] = [];
const { watch, drawAll } = drawing();

const change = (next: readonly OnItsWay[]) => {
  underWay = next;
  drawAll();
};

/** Notes that a picture is on its way, until what it gives is called. */
export function useNoteUpload(form?: RouteName) {
  const screen = useContext(NavigationRouteContext);
  return () => {
    const mine = { form: form ?? screen?.key };
    change([...underWay, mine]);
    return () => change(underWay.filter((other) => other !== mine));
  };
}

/** Whether this screen's form has a picture on its way. The buttons that end a form wait for it, so that no form has to. */
export function useIsUploading(): boolean {
  const screen = useContext(NavigationRouteContext);
  return useSyncExternalStore(watch, () => underWay.some(({ form }) => form === screen?.key || form === screen?.name));
}
