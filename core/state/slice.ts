import { createContext, useContext } from 'react';
import { useSelector } from 'react-redux';
import { legacy_createStore as createStore, type UnknownAction } from 'redux';
import type { At, Path } from '../util/at';

type Reducer = (state: any, action: UnknownAction) => any;
const reducers: Record<string, Reducer> = {};

const RESET = 'all slices reset';

/** Keeps the whole state's identity while no slice changes. */
function reduceAll(current: Record<string, unknown> = {}, action: UnknownAction) {
  const state = action.type === RESET ? {} : current;
  let next = state;
  for (const [name, reduce] of Object.entries(reducers)) {
    const slice = reduce(state[name], action);
    if (slice !== state[name]) next = { ...next, [name]: slice };
  }
  return next;
}

/** The app-wide store, in which each page of `src/pages` has its slice. */
export const store = createStore(reduceAll);

/** Adds slices. One that is there already keeps its state. */
export function registerReducer(more: Record<string, Reducer>): void {
  Object.assign(reducers, more);
  store.dispatch({ type: 'reducers registered' });
}

/** Resets every slice, so that the next customer finds no data of the last one. */
export const resetSlices = (): void => void store.dispatch({ type: RESET });

/** Another page's slice, by name; absent until that page has been opened once. */
export function getReducerData<State = unknown>(name: string): State | undefined {
  return store.getState()[name] as State | undefined;
}

/**
 * Functions that reset the slices that a screen has drawn. Slices outlive their screen: data that can't be drawn would
 * break the screen again the next time, before new data has come.
 */
export const DrawnSlices = createContext<Set<() => void>>(new Set());

/** One change: where, and what to put there. */
export type Change<State> = { [P in Path<State>]: { paths: P; value: At<State, P> } }[Path<State>];

/** Copies the objects along the path, and sets the value. All other objects keep their identity and stay writable. */
function withAt(owner: any, [key = '', ...rest]: readonly string[], value: unknown): any {
  const copy = Array.isArray(owner) ? [...owner] : { ...owner };
  copy[key] = rest.length ? withAt(copy[key], rest, value) : value;
  return copy;
}

/** Gives a page its slice of the app-wide store: the commands, the operations that send them, and its readers. */
export function pageSlice<State extends object>(name: string, BASE: string, initial: State) {
  const prefix = BASE.endsWith('_') ? BASE : `${BASE}_`;
  const Command = { init: `${prefix}init`, commonChange: `${prefix}commonChange`, clean: `${prefix}clean` } as const;

  const reducer = (state: State = initial, action: UnknownAction & { payload?: any }): State => {
    switch (action.type) {
      case Command.init:
        return { ...state, ...action.payload.main };
      case Command.clean:
        return initial;
      case Command.commonChange:
        return action.payload.reduce((next: State, { paths, value }: { paths: string; value: unknown }) => {
          return withAt(next, paths.split('.'), value);
        }, state);
      default:
        return state;
    }
  };
  registerReducer({ [name]: reducer });
  let closings = 0;

  /** Sets the value at one path, or at several. Entries that are `false` are skipped. */
  function commonChange<P extends Path<State>>(path: P, value: At<State, P>): void;
  function commonChange(changes: readonly (Change<State> | false | null | undefined)[]): void;
  function commonChange(first: string | readonly unknown[], value?: unknown): void {
    const changes = typeof first === 'string' ? [{ paths: first, value }] : first.filter(Boolean);
    store.dispatch({ type: Command.commonChange, payload: changes });
  }

  /** Puts the initial values back, when the page closes. */
  const clean = (): void => {
    closings += 1;
    store.dispatch({ type: Command.clean });
  };

  return {
    Command,
    /** Puts values into the page's state: `page.set({ isReady: true })`. */
    set(values: Partial<State>): void {
      commonChange(Object.entries(values).map(([paths, value]) => ({ paths, value }) as Change<State>));
    },
    commonChange,
    /** The page's state now. */
    read: () => store.getState()[name] as State,
    /** Reads the page's state in a view, which is drawn again when the selected part changes. */
    use: <T = State>(select: (state: State) => T = (state) => state as unknown as T): T => {
      useContext(DrawnSlices).add(clean);
      return useSelector((all: Record<string, unknown>) => select(all[name] as State));
    },
    /**
     * Puts in the data that the page loads when it opens. Data that comes after the page has closed is dropped: the
     * page may have been opened anew.
     */
    init: async (loading: Partial<State> | Promise<Partial<State>>): Promise<void> => {
      const opening = closings;
      const main = await loading;
      if (opening === closings) store.dispatch({ type: Command.init, payload: { main } });
    },
    clean,
  };
}
