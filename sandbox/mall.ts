import type { AnswerTo, BodyOf, Endpoint, PathNames } from '../api/records';
import type { Customer } from './people';

/** One mall: its clock and what goes wrong in it. Everything else is held by the areas. */
export interface Mall {
  /** The server's time in milliseconds. */
  now(): number;
  /** Moves the clock: deadlines, phases and validity follow. */
  pass(milliseconds: number): void;
  /** Lines for whoever runs the sandbox, such as SMS codes, which no answer ever holds. */
  readonly log: string[];
}

/** How everything looked that the running request has asked for, as functions that put it back. */
let before: Map<object, () => void> | undefined;

function remember(value: unknown, known: Map<object, () => void>): void {
  if (typeof value === 'function') throw new Error('state is plain data: what a function hides could not be put back');
  if (typeof value !== 'object' || value === null || known.has(value)) return;
  if (value instanceof Map) {
    const entries = [...value];
    known.set(value, () => {
      value.clear();
      for (const [key, one] of entries) value.set(key, one);
    });
    for (const [, one] of entries) remember(one, known);
  } else if (value instanceof Set) {
    const members = [...value];
    known.set(value, () => {
      value.clear();
      for (const one of members) value.add(one);
    });
  } else {
    const fields = { ...value };
    const length = Array.isArray(value) ? value.length : undefined;
    known.set(value, () => {
      for (const name of Object.keys(value)) if (!(name in fields)) Reflect.deleteProperty(value, name);
      Object.assign(value, fields, length !== undefined && { length });
    });
    for (const one of Object.values(fields)) remember(one, known);
  }
}

/** Does all of it or nothing: whatever is refused on the way, the mall is as it was before. */
export function transaction<T>(work: () => T): T {
  const known = new Map<object, () => void>();
  before = known;
  try {
    return work();
  } catch (error) {
    for (const putBack of known.values()) putBack();
    throw error;
  } finally {
    before = undefined;
  }
}

/**
 * Gives each mall its own piece of state, made when it is first asked for: plain data, with goods by their ids. A request
 * that is refused leaves no trace in it, unless it counts just that.
 */
export function held<T>(make: (mall: Mall) => T, { countsRefusals = false } = {}): (mall: Mall) => T {
  const pieces = new WeakMap<Mall, { piece: T }>();
  return (mall) => {
    const known = pieces.get(mall) ?? { piece: make(mall) };
    pieces.set(mall, known);
    if (before && !countsRefusals) remember(known.piece, before);
    return known.piece;
  };
}

/** A failing answer. */
export class Refusal extends Error {
  constructor(
    readonly code: string,
    message: string,
    readonly more: { context?: unknown; errorData?: unknown; status?: string } = {},
  ) {
    super(message);
  }
}
export function refuse(code: string, message: string, more?: Refusal['more']): never {
  throw new Refusal(code, message, more);
}

export interface Asked<Body = Record<string, unknown>, Names extends string = string> {
  mall: Mall;
  /** The customer whom the token names, never one whom the body names. */
  me: Customer;
  /** Values of the path's ":name" parts. */
  params: { [Name in Names]: string };
  query: URLSearchParams;
  /** An empty record when nothing was sent. */
  body: Body;
  headers: Record<string, string>;
}
export type Visit<Body = Record<string, unknown>, Names extends string = string> = Omit<Asked<Body, Names>, 'me'> & {
  me: Customer | undefined;
};

/** The login token that came with a request; empty without one. */
export const tokenOf = ({ headers }: Pick<Visit, 'headers'>): string =>
  (headers.authorization ?? '').replace(/^Bearer /, '');

type BodyFor<E extends Endpoint> = BodyOf<E> extends undefined ? Record<string, unknown> : BodyOf<E>;
type PathOf<E> = E extends `${infer Path}?${string}` ? Path : E;
/** The server writes null where it has nothing. */
type WithNulls<T> = T extends readonly (infer Item)[]
  ? readonly WithNulls<Item>[]
  : T extends object
    ? { [Key in keyof T]: WithNulls<T[Key]> | null }
    : T;
type Given<E extends Endpoint> = WithNulls<AnswerTo<E>> | null | undefined;
// Methods, so that a row may say more exactly what it expects.
type Row<E extends Endpoint, Question> = { answer(question: Question): Given<E> }['answer'];

/** What happens outside the app, for tests and for the control panel: a seller ships, an auditor decides. */
export interface Control {
  title: string;
  /** Names of the values that it needs. */
  needs?: string[];
  run(mall: Mall, values: Record<string, string>): unknown;
}

/**
 * A part of the mall: its requests as the app's table has them ("GET /goods/:id"), checked against what they send and
 * hold. What a row returns is the answer's `context`.
 * PUT and DELETE are written as what they are, however they arrive.
 */
export interface Area {
  /** Only for customers who are logged in. */
  customers?: { [E in Endpoint as PathOf<E>]?: Row<E, Asked<BodyFor<E>, PathNames<PathOf<E>>>> };
  /** For guests too. */
  everybody?: { [E in Endpoint as PathOf<E>]?: Row<E, Visit<BodyFor<E>, PathNames<PathOf<E>>>> };
  /** Requests to other hosts, which the sandbox stands in for. They answer without code and message. */
  elsewhere?: Record<string, (question: Visit<never>) => unknown>;
  controls?: Record<string, Control>;
  /** What the clock alone has brought about, before anybody asks for anything. */
  passTime?(mall: Mall): void;
  /** Gives a customer what somebody has who has used the mall for a while, so that no screen shows him as new. */
  liveIn?(mall: Mall, me: Customer): void;
}

/** One page of a list, as the server's two page records have it. */
export function pageOf<T>(all: readonly T[], { pageNum = 0, pageSize = 20 }: { pageNum?: number; pageSize?: number }) {
  const content = all.slice(pageNum * pageSize, (pageNum + 1) * pageSize);
  return {
    content,
    number: pageNum,
    size: pageSize,
    numberOfElements: content.length,
    total: all.length,
    totalElements: all.length,
    totalPages: Math.ceil(all.length / pageSize),
    first: pageNum === 0,
    last: (pageNum + 1) * pageSize >= all.length,
    empty: content.length === 0,
  };
}

/** The address of a picture that the sandbox serves, by the code points of an emoji. */
export const picture = (emoji: string): string =>
  `/pictures/${[...emoji].map((character) => character.codePointAt(0)?.toString(16).padStart(4, '0')).join('-')}.webp`;
