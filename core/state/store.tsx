import { fromJS, Map as ImmutableMap, type MapOf } from 'immutable';
import { type Component, type ComponentType, createContext, useContext } from 'react';

/** A value derived from a store's state. Queries are told apart by identity, never by name. */
export interface Query<T> {
  readonly name: string;
  readonly from: readonly unknown[];
  readonly compute: (...values: any[]) => T;
}

/** The last part computes the value; the others name what it is computed from: a state key, a list of keys, a query. */
export function QL<T>(name: string, parts: readonly [...unknown[], (...values: any[]) => T]): Query<T> {
  return { name, from: parts.slice(0, -1), compute: parts.at(-1) as Query<T>['compute'] };
}

type Handler = (state: any, value: any) => any;
const handlersOf = new WeakMap<object, Map<string, Handler>>();

/** Binds an actor's method to an action name. */
export function Action(name: string) {
  return (actor: object, _key: string, method: TypedPropertyDescriptor<any>): void => {
    const handlers = handlersOf.get(actor) ?? new Map<string, Handler>();
    handlersOf.set(actor, handlers.set(name, method.value as Handler));
  };
}

/** Names to use as actions: ActionType('INIT', 'CHANGE') gives { INIT: 'INIT', CHANGE: 'CHANGE' }. */
export function ActionType<const Name extends string>(...names: Name[]): { readonly [Key in Name]: Key } {
  return Object.fromEntries(names.map((name) => [name, name])) as { [Key in Name]: Key };
}

/** One slice of a page's state. `sets` lists the actions that only set a key; the others are methods. */
export abstract class Actor<State> {
  abstract defaultState(): { [Key in keyof State]: unknown };
  readonly sets: Record<string, keyof State & string> = {};

  /** @internal */
  handle(state: any, name: string, value: unknown): any {
    const key = Object.hasOwn(this.sets, name) ? this.sets[name] : undefined;
    if (key) return state.set(key, value);
    for (let owner = Object.getPrototypeOf(this); owner; owner = Object.getPrototypeOf(owner)) {
      const handler = handlersOf.get(owner)?.get(name);
      if (handler) return handler.call(this, state, value);
    }
    return state;
  }
}

/** The state of one open page and the operations on it. */
export class Store<State> {
  readonly shape?: State;
  readonly #slices = this.bindActor().map((actor) => ({ actor, state: fromJS(actor.defaultState()) as any }));
  #composed: any;
  #inTransaction = false;
  /** @internal */
  onChange = (): void => {};

  bindActor(): Actor<any>[] {
    return [];
  }

  dispatch = (name: string, value?: unknown): void => {
    for (const slice of this.#slices) slice.state = slice.actor.handle(slice.state, name, value);
    this.#composed = undefined;
    if (!this.#inTransaction) this.onChange();
  };

  /** Makes several dispatches one update. */
  transaction = (run: () => void): void => {
    this.#inTransaction = true;
    try {
      run();
    } finally {
      this.#inTransaction = false;
      this.onChange();
    }
  };

  state(): MapOf<State & Record<string, unknown>> {
    this.#composed ??= ImmutableMap().merge(...this.#slices.map((slice) => slice.state));
    return this.#composed;
  }

  bigQuery<T>(query: Query<T>): T {
    const values = query.from.map((part) => {
      if (typeof part === 'string') return this.state().get(part as never);
      return Array.isArray(part) ? this.state().getIn(part as never) : this.bigQuery(part as Query<unknown>);
    });
    return query.compute(...values);
  }
}

/** The page's store, wrapped anew after each change so that every view under the root draws again. */
const PageStore = createContext<{ store: Store<any> } | null>(null);

/** Gives a screen's root a store of its own, mirrored into the root's component state. */
export function StoreProvider<S extends Store<any>>(PageStoreClass: new () => S) {
  return <P extends object>(
    Root: new (props: P) => Component<P> & { store: S },
  ): (new (
    props: P,
  ) => Component<P> & { store: S }) => {
    class Provider extends (Root as new (props: any) => Component<any, any> & { store: S }) {
      static displayName = `StoreProvider(${(Root as { displayName?: string }).displayName || Root.name})`;
      #mounted = false;
      #shared: { store: S };
      #drawn: { store: S } | undefined;

      constructor(props: P) {
        super(props);
        this.store = new PageStoreClass();
        this.#shared = { store: this.store };
        this.state = { ...this.state, ...this.store.state().toObject() };
        this.store.onChange = () => {
          this.#shared = { store: this.store };
          if (!this.#mounted) return;
          this.setState(this.store.state().toObject());
          // A value changed in place counts too, also where the root compares its state.
          this.forceUpdate();
        };
      }
      override componentDidMount() {
        this.#mounted = true;
        // The views below are mounted first and may have changed the state by then.
        if (this.#drawn !== this.#shared) this.store.onChange();
        return super.componentDidMount?.();
      }
      override componentWillUnmount() {
        this.#mounted = false;
        super.componentWillUnmount?.();
      }
      override render() {
        this.#drawn = this.#shared;
        return <PageStore.Provider value={this.#shared}>{super.render()}</PageStore.Provider>;
      }
    }
    return Provider;
  };
}

/** Takes anything, does nothing. In a view's wants it stands for the store's operation of the same name. */
export const noop = (..._args: any[]): any => undefined;

type StateOf<S> = S extends Store<infer State> ? State : never;
type Wants<S> = Record<string, (keyof StateOf<S> & string) | Query<any> | typeof noop>;
type Given<S, W> = {
  [Prop in keyof W]: W[Prop] extends Query<infer T>
    ? T
    : W[Prop] extends typeof noop
      ? Prop extends keyof S
        ? S[Prop]
        : `the store has no ${Prop & string}`
      : W[Prop] extends keyof StateOf<S>
        ? StateOf<S>[W[Prop]]
        : never;
};

/** Hands a view the state keys, derived values and operations it asks for, beside the properties of its own. */
export function Relax<S extends Store<any>, Own extends object = object>() {
  return <const W extends Wants<S>>(
    wants: W,
    View: ComponentType<Own & { relaxProps: Given<S, W> }>,
  ): ComponentType<Own> => {
    function Relaxed(props: Own) {
      const store = useContext(PageStore)?.store as any;
      const resolve = (prop: string, want: Wants<S>[string]) => {
        if (typeof want === 'string') return store.state().get(want);
        return typeof want === 'function' ? (store[prop] ?? want) : store.bigQuery(want);
      };
      const relaxProps = Object.fromEntries(Object.entries(wants).map(([prop, want]) => [prop, resolve(prop, want)]));
      return <View {...props} relaxProps={relaxProps as Given<S, W>} />;
    }
    Relaxed.displayName = `Relax(${View.displayName || View.name})`;
    return Relaxed;
  };
}
