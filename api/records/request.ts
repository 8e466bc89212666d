import type { PageResult } from './common';

/** Describes a request. The types are for its callers, the other fields for `ask`. */
export interface Request<Answer, Body> {
  /** The form of the answer's `context`. It decides what replaces a context that the server doesn't send. */
  readonly holds: 'record' | 'list' | 'page' | 'value';
  /**
   * A request that reads may share an answer; one that changes something makes shared answers out of date. By default a
   * GET reads, and all others change something.
   */
  readonly nature?: Nature;
  /** The server sends the context alone, without an envelope. */
  readonly isBare?: true;
  /** The request only adds to a page. If it fails, the user is not told, and the page does without its answer. */
  readonly isExtra?: true;
  readonly types?: { answer: Answer; body: Body };
}
type Nature = 'reads' | 'changes';
type Row<Answer, Body> = Request<Answer, Body>;

/** The context is a record. It is empty if the server sends none, so all of its fields may be missing. */
export const record = <Answer extends object, Body = undefined>(nature?: Nature): Row<Partial<Answer>, Body> => ({
  holds: 'record',
  nature,
});

/** The context is a list. It is empty if the server sends none. */
export const list = <Item, Body = undefined>(nature?: Nature): Row<Item[], Body> => ({ holds: 'list', nature });

/** The context holds a page of rows in a field whose name is not known. `ask` gives that page as the context. */
export const page = <Item, Body = undefined>(nature?: Nature): Row<PageResult<Item>, Body> => ({
  holds: 'page',
  nature,
});

/** The context is a text, a number or a switch, or it is not read. */
export const value = <Answer = unknown, Body = undefined>(nature?: Nature): Row<Answer | undefined, Body> => ({
  holds: 'value',
  nature,
});

/** A request that an outside service answers through the mall's server, without the mall's envelope. */
export const bare = <Answer, Body>(row: Row<Answer, Body>): Row<Answer, Body> => ({ ...row, isBare: true });

/** A request that only adds to a page that stands without it. */
export const extra = <Answer, Body>(row: Row<Answer, Body>): Row<Answer, Body> => ({ ...row, isExtra: true });
