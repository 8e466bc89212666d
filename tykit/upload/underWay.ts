import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useSyncExternalStore } from 'react';
import type { RouteName } from '~/core/events/router';
import { drawing } from '~/core/util/drawing';

/** A picture that is being uploaded. `form` is the key or the name of the screen whose form contains it. */
interface OnItsWay {
  form: string | undefined;
}

let underWay: readonly OnItsWay[] = [];
const { watch, drawAll } = drawing();

const change = (next: readonly OnItsWay[]) => {
  underWay = next;
  drawAll();
};

/** Returns a function that notes the start of an upload, and itself returns the one that notes its end. */
export function useNoteUpload(form?: RouteName) {
  const screen = useContext(NavigationRouteContext);
  return () => {
    const mine = { form: form ?? screen?.key };
    change([...underWay, mine]);
    return () => change(underWay.filter((other) => other !== mine));
  };
}

/** Whether a picture of this screen's form is being uploaded. The buttons that end a form wait for it by themselves. */
export function useIsUploading(): boolean {
  const screen = useContext(NavigationRouteContext);
  return useSyncExternalStore(watch, () => underWay.some(({ form }) => form === screen?.key || form === screen?.name));
}
