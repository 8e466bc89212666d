import { Map as ImmutableMap } from 'immutable';
import {
  type Component,
  type ComponentType,
  createContext,
  memo,
  useContext,
  useMemo,
  useSyncExternalStore,
} from 'react';
import { keepSame } from '../util/equal';

/** A value derived from a store's state. Queries are told apart by identity, never by name. */
export interface Query<T> {
  readonly name: string;
  readonly from: readonly unknown[];
  readonly compute: (...values: any[]) => T;
}

/** The last part computes the value. The others name its inputs: a state key, a path (a list of keys) or a query. */
export function QL<T>(name: string, parts: readonly [...unknown[], (...values: any[]) => T]): Query<T> {
  return { name, from: parts.slice(0, -1), compute: parts.at(-1) as Query<T>['compute'] };
}

type Handler = (state: any, value: any) => any;
const handlersOf = new WeakMap<object, Map<string, Handler>>();

/** Binds an actor's method to one of the actor's actions. A name that it doesn't have does not compile. */
export function Action<Name extends string>(name: Name) {
  return (
    actor: { readonly actions?: { [Key in Name]: unknown } },
    _key: string,
    method: TypedPropertyDescriptor<any>,
  ): void => {
    const handlers = handlersOf.get(actor) ?? new Map<string, Handler>();
    handlersOf.set(actor, handlers.set(name, method.value as Handler));
  };
}

/** Names to use as actions: ActionType('INIT', 'CHANGE') gives { INIT: 'INIT', CHANGE: 'CHANGE' }. */
export function ActionType<const Name extends string>(...names: Name[]): { readonly [Key in Name]: Key } {
  return Object.fromEntries(names.map((name) => [name, name])) as { [Key in Name]: Key };
}

/**
 * One slice of a page's state, with its first values. To set values, use the store's `set`. An action is for a rule
 * that derives the next state from the last one: `Actions` names each action and the type of its value.
 */
export abstract class Actor<State, Actions = object> {
  readonly actions?: Actions;
  abstract defaultState(): State;

  /** @internal */
  handle(state: any, name: string, value: unknown): any {
    for (let owner = Object.getPrototypeOf(this); owner; owner = Object.getPrototypeOf(owner)) {
      const handler = handlersOf.get(owner)?.get(name);
      if (handler) return handler.call(this, state, value);
    }
    return undefined;
  }
}

/** A page's state: one immutable map, whose values are ordinary objects. */
export interface StateMap<State> {
  get<Key extends keyof State>(key: Key): State[Key];
  has(key: string): boolean;
  getIn(path: readonly (string | number)[]): unknown;
  toObject(): State;
}

/** The state of one open page and the operations on it. */
export class Store<State, Actions = object> {
  readonly shape?: State;
  readonly #slices = this.bindActor().map((actor) => ({
    actor,
    state: ImmutableMap(Object.entries(actor.defaultState() as object)) as any,
  }));
  #composed: any;
  #isInTransaction = false;
  readonly #watchers = new Set<() => void>();
  readonly #answers = new Map<Query<any>, { inputs: unknown[]; value: unknown }>();
  /** Counts objects that were changed in place and set again: views must be drawn although the identity is the same. */
  #inPlace = 0;

  constructor() {
    const keys = this.#slices.flatMap(({ state }) => [...state.keys()]);
    const twice = keys.find((key, at) => keys.indexOf(key) < at);
    if (twice) throw new Error(`two actors have a first value for "${twice}"`);
  }

  bindActor(): Actor<any, any>[] {
    return [];
  }

  /** Puts values into the state: `this.set({ isOpen: true })`. */
  set = (values: Partial<State>): void => {
    for (const [key, value] of Object.entries(values)) {
      const slice = this.#slices.find(({ state }) => state.has(key));
      if (!slice) throw new Error(`no actor has a first value for "${key}"`);
      if (typeof value === 'object' && value && slice.state.get(key) === value) this.#inPlace += 1;
      slice.state = slice.state.set(key, value);
    }
    this.#changed();
  };

  /** Puts in an answer of the server, which mostly repeats known values: only views of new values are drawn again. */
  protected setNew(values: Partial<State>): void {
    const before = this.state().toObject();
    const after = keepSame(before, { ...before, ...values });
    const changed = Object.keys(values).filter((key) => !Object.is(after[key as never], before[key as never]));
    if (changed.length) this.set(Object.fromEntries(changed.map((key) => [key, after[key as never]])) as never);
  }

  /** Passes an action to the actors. The one that knows it computes its next state. */
  dispatch = <Name extends keyof Actions & string>(name: Name, ...[value]: With<Actions[Name]>): void => {
    for (const slice of this.#slices) {
      const next = slice.actor.handle(slice.state, name, value);
      if (next === slice.state) this.#inPlace += 1;
      slice.state = next ?? slice.state;
    }
    this.#changed();
  };

  /** Makes several changes one update. */
  transaction = (run: () => void): void => {
    this.#isInTransaction = true;
    try {
      run();
    } finally {
      this.#isInTransaction = false;
      this.#changed();
    }
  };

  #changed(): void {
    this.#composed = undefined;
    if (!this.#isInTransaction) for (const draw of [...this.#watchers]) draw();
  }

  state(): StateMap<State> {
    this.#composed ??= ImmutableMap().merge(...this.#slices.map((slice) => slice.state));
    return this.#composed;
  }

  /** The value of a query, cached until one of its inputs changes. */
  bigQuery<T>(query: Query<T>): T {
    const values = query.from.map((part) => {
      if (typeof part === 'string') return this.state().get(part as never);
      return Array.isArray(part) ? this.state().getIn(part as never) : this.bigQuery(part as Query<unknown>);
    });
    const inputs = [this.#inPlace, ...values];
    const last = this.#answers.get(query);
    if (last && isSame(last.inputs, inputs)) return last.value as T;
    const value = query.compute(...values);
    this.#answers.set(query, { inputs, value });
    return value;
  }

  /** @internal */
  watch = (draw: () => void): (() => void) => {
    this.#watchers.add(draw);
    return () => void this.#watchers.delete(draw);
  };

  /**
   * Gives the function that reads what a view wants. Its result stays the same object while no value in it changes.
   * @internal
   */
  taker(wants: Wants<any>): () => Record<string, unknown> {
    const named = [wants]
      .flat()
      .flatMap((want): [string, string | Query<any>][] =>
        typeof want === 'string' ? [[want, want]] : Object.entries(want),
      );
    let last: { inputs: unknown[]; props: Record<string, unknown> } | undefined;
    return () => {
      const state = this.state();
      const values = named.map(([, want]) => {
        if (typeof want !== 'string') return this.bigQuery(want);
        return state.has(want) ? state.get(want as never) : (this as any)[want];
      });
      const inputs = [this.#inPlace, ...values];
      if (!last || !isSame(last.inputs, inputs)) {
        last = { inputs, props: Object.fromEntries(named.map(([prop], at) => [prop, values[at]])) };
      }
      return last.props;
    };
  }
}

type With<Value> = undefined extends Value ? [value?: Value] : [value: Value];

const isSame = (a: readonly unknown[], b: readonly unknown[]) =>
  a.length === b.length && a.every((value, at) => Object.is(value, b[at]));

const PageStore = createContext<Store<any, any>>(new Store());

/** Gives a screen's root a store of its own, mirrored into the root's component state. */
export function StoreProvider<S extends Store<any, any>>(PageStoreClass: new () => S) {
  return <P extends object>(
    Root: new (props: P) => Component<P> & { store: S },
  ): (new (
    props: P,
  ) => Component<P> & { store: S }) => {
    class Provider extends (Root as new (props: any) => Component<any, any> & { store: S }) {
      static displayName = `StoreProvider(${(Root as { displayName?: string }).displayName || Root.name})`;
      #off = () => {};
      #drawn: unknown;

      constructor(props: P) {
        super(props);
        this.store = new PageStoreClass();
        this.state = { ...this.state, ...this.store.state().toObject() };
      }
      #draw = () => {
        this.setState(this.store.state().toObject());
        // Draws also when the root compares its state, since a value may have been changed in place.
        this.forceUpdate();
      };
      override componentDidMount() {
        this.#off = this.store.watch(this.#draw);
        // The views below are mounted first and may have changed the state by then.
        if (this.#drawn !== this.store.state()) this.#draw();
        return super.componentDidMount?.();
      }
      override componentWillUnmount() {
        this.#off();
        super.componentWillUnmount?.();
      }
      override render() {
        this.#drawn = this.store.state();
        return <PageStore.Provider value={this.store}>{super.render()}</PageStore.Provider>;
      }
    }
    return Provider;
  };
}

type StateOf<S> = S extends Store<infer State, any> ? State : never;
/** A state key, or an operation of the store. */
type Name<S> = (keyof StateOf<S> | keyof S) & string;
type Renamed<S> = Record<string, Name<S> | Query<any>>;
type Wants<S> = readonly (Name<S> | Renamed<S>)[] | Renamed<S>;
type Taken<S, Want> =
  Want extends Query<infer T>
    ? T
    : Want extends keyof StateOf<S>
      ? Want extends keyof S
        ? `the store has an operation of this name, too: ${Want & string}`
        : StateOf<S>[Want]
      : Want extends keyof S
        ? S[Want]
        : never;
type FromRecord<S, W> = { [Prop in keyof W]: Taken<S, W[Prop]> };
type Given<S, W> = W extends readonly (infer Want)[]
  ? { [Key in Extract<Want, string>]: Taken<S, Key> } & FromRecord<S, OrNothing<Extract<Want, object>>>
  : FromRecord<S, W>;
type OrNothing<T> = [T] extends [never] ? object : T;

/**
 * Gives a view the state keys and operations that it names, beside its own props. Derived or renamed values stand in a
 * record: `['count', 'add', { sum: sumQL }]`. The view is drawn again only when one of these changes.
 */
export function Relax<S extends Store<any, any>, Own extends object = object>() {
  return <const W extends Wants<S>>(
    wants: W,
    View: ComponentType<Own & { relaxProps: Given<S, W> }>,
  ): ComponentType<Own> => {
    function Relaxed(props: Own) {
      const store = useContext(PageStore);
      const take = useMemo(() => store.taker(wants), [store]);
      const relaxProps = useSyncExternalStore(store.watch, take, take);
      return <View {...props} relaxProps={relaxProps as Given<S, W>} />;
    }
    Relaxed.displayName = `Relax(${View.displayName || View.name})`;
    return memo(Relaxed) as unknown as ComponentType<Own>;
  };
}
