import type { PageResult } from './common';

/** What a request sends and what its answer holds. The types stand in the tables of the areas, the rest is for `ask`. */
export interface Request<Answer, Body> {
  /** What the answer's `context` is: it decides what stands in when the server sends none. */
  readonly holds: 'record' | 'list' | 'page' | 'value';
  /** Reading may be answered from kept answers; a change makes those worthless. Without a word a GET reads, all others change. */
  readonly nature?: Nature;
  /** The answer is the context alone, in no envelope. */
  readonly isBare?: true;
  /** It only adds to a page: when it fails, nobody is told, and the page does without. */
  readonly isExtra?: true;
  readonly types?: { answer: Answer; body: Body };
}
type Nature = 'reads' | 'changes';
type Row<Answer, Body> = Request<Answer, Body>;

/** The context is a record; an empty one when the server sends none, so all of its fields may be missing. */
export const record = <Answer extends object, Body = undefined>(nature?: Nature): Row<Partial<Answer>, Body> => ({
  holds: 'record',
  nature,
});

/** The context is a list; an empty one when the server sends none. */
export const list = <Item, Body = undefined>(nature?: Nature): Row<Item[], Body> => ({ holds: 'list', nature });

/** The context holds a page of rows under a name that the server alone knows: it is handed on as if it stood there itself. */
export const page = <Item, Body = undefined>(nature?: Nature): Row<PageResult<Item>, Body> => ({
  holds: 'page',
  nature,
});

/** The context is a text, a number or a switch; or nobody reads it. */
export const value = <Answer = unknown, Body = undefined>(nature?: Nature): Row<Answer | undefined, Body> => ({
  holds: 'value',
  nature,
});

/** A request that some outside service answers through the mall's server: what it says comes as it is. */
export const bare = <Answer, Body>(row: Row<Answer, Body>): Row<Answer, Body> => ({ ...row, isBare: true });

/** A request that only adds to a page that stands without it. */
export const extra = <Answer, Body>(row: Row<Answer, Body>): Row<Answer, Body> => ({ ...row, isExtra: true });
