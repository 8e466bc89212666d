import type { ReactNode } from 'react';
import type { ApiResponse } from './request/answer';

/**
 * Extension points for optional business lines: store delivery ("o2o") and cross-border goods ("cb"). A new one is
 * added here, with its arguments and its result.
 */
export interface Hooks {
  /** Store delivery is switched on. */
  o2oFlag: () => boolean;
  o2oFetchStoreId: () => void;
  /** Extra fields for requests and routes. */
  o2oGoNextParam: (params?: object) => object;
  o2oGoodsDetailParam: (goods: object) => object;
  o2oIsCouponCenter: () => object;
  o2oIsMyCoupon: () => object;
  /** The filter options of goods from stores nearby. */
  o2oFetchSelectOptionsRes: (question: object) => Promise<ApiResponse>;
  o2oUnLoginFetchSelectOptionsRes: (question: object) => Promise<ApiResponse>;
  /** Ticked goods of the cart can be moved to the favourites. */
  o2oEditOperation: () => boolean;
  cbFetchBaseConfig: () => void;
  cbIcon: (...about: unknown[]) => ReactNode;
  cbTax: (amount: number) => number;
}

type Hook = (...args: never[]) => unknown;
/** Without an extension a hook gives null, or what the `default` member of its last argument gives. */
type Asked = {
  [Name in keyof Hooks]: (
    ...args: [...Parameters<Hooks[Name]>, plain?: { default: Hooks[Name] }]
  ) => ReturnType<Hooks[Name]> | null;
};

export function createHooks(...extensions: Partial<Hooks>[]): Asked {
  const combined = new Map<string, Hook>();
  for (const name of new Set(extensions.flatMap((extension) => Object.keys(extension) as (keyof Hooks)[]))) {
    const hooks = extensions.flatMap((extension) => (extension[name] as Hook | undefined) ?? []);
    combined.set(name, (...args) => hooks.map((hook) => hook(...args)).at(-1));
  }
  return new Proxy({} as Asked, { get: (_hooks, name) => combined.get(String(name)) ?? fallback });
}

function fallback(...args: unknown[]): unknown {
  const last = args.at(-1) as { default?: (...args: unknown[]) => unknown } | null | undefined;
  return last?.default ? last.default(...args) : null;
}

/** This mall's hooks: no extension is installed. */
export const hooks = createHooks();
