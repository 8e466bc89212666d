import type { Component } from 'react';
import { requestPool } from './fetch';

// biome-ignore lint/suspicious/noExplicitAny: a class to extend takes any arguments
type Root = new (...args: any[]) => Component;

/** Milliseconds that a screen's window stays open after its mount method has finished. */
const AFTERGLOW = 1_500;

/** Lets a screen share requests while it starts up: a window is open while its mount methods run, and a little longer. */
export function CacheDecorator() {
  return <R extends Root>(Screen: R): R => {
    class Cached extends Screen {
      static displayName =
        `CacheDecorator(${(Screen as { displayName?: string }).displayName || Screen.name || 'Component'})`;
    }
    for (const name of ['componentWillMount', 'componentDidMount'] as const) {
      const mount = Screen.prototype[name] as (() => unknown) | undefined;
      if (!mount) continue;
      Cached.prototype[name] = async function mountInWindow(this: Component) {
        requestPool.beginCache(name);
        try {
          await mount.call(this);
        } finally {
          requestPool.stopCache(name, AFTERGLOW);
        }
      };
    }
    return Cached;
  };
}
