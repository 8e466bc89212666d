import { isInFront } from './errand';
import type { Events } from './events';

type Handler<Name extends keyof Events> = (payload: Events[Name]) => void;
type Payload<Name extends keyof Events> = undefined extends Events[Name]
  ? [payload?: Events[Name]]
  : [payload: Events[Name]];

/** Events that navigate or cover the app: they are dropped unless the screen that sends them is in front. */
const FROM_FRONT = new Set<keyof Events>([
  'router: goToNext',
  'router: push',
  'router: replace',
  'router: back',
  'router: backKey',
  'router: backToTop',
  'router: backToLast',
  'router: renewFront',
  'router: afterLogin',
  'store-close:visible',
]);

/** Whether the event would be delivered if the running code sent it. */
export const isHeard = (name: keyof Events): boolean => !FROM_FRONT.has(name) || isInFront();

const handlers = new Map<keyof Events, Handler<never>[]>();

/** The app's message bus. Handlers run at once, in the order in which they were registered. */
export const msg = {
  emit<Name extends keyof Events>(name: Name, ...[payload]: Payload<Name>): void {
    if (!isHeard(name)) return;
    for (const handler of [...(handlers.get(name) ?? [])]) (handler as Handler<Name>)(payload as Events[Name]);
  },

  /** Returns the function that takes the handler off again. */
  on<Name extends keyof Events>(name: Name, handler: Handler<Name>): () => void {
    handlers.set(name, [...(handlers.get(name) ?? []), handler as Handler<never>]);
    return () => msg.off(name, handler);
  },

  /** Does nothing without a handler. */
  off<Name extends keyof Events>(name: Name, handler?: Handler<Name>): void {
    const left = [...(handlers.get(name) ?? [])];
    const at = left.lastIndexOf(handler as Handler<never>);
    if (at >= 0) left.splice(at, 1);
    handlers.set(name, left);
  },
};

/** Shows a short message to the user. */
export function tip(text: string, icon = ''): void {
  if (text) msg.emit('app:tip', { text, icon });
}
