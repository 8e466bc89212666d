import type { AnswerTo, BodyOf, Endpoint, PathNames } from '../api/records';
import type { Customer } from './people';

/** One mall: its clock and its log. The areas hold all other state. */
export interface Mall {
  /** The server's time in milliseconds. */
  now(): number;
  /** Moves the clock. Deadlines, phases and validity follow. */
  pass(milliseconds: number): void;
  /** Output for the developer who runs the sandbox, such as SMS codes. No answer contains it. */
  readonly log: string[];
}

/** Undo functions for all state that the running request has read. */
let before: Map<object, () => void> | undefined;

function remember(value: unknown, undo: Map<object, () => void>): void {
  if (typeof value === 'function')
    throw new Error('state must be plain data: changes inside a function could not be undone');
  if (typeof value !== 'object' || value === null || undo.has(value)) return;
  if (value instanceof Map) {
    const entries = [...value];
    undo.set(value, () => {
      value.clear();
      for (const [key, one] of entries) value.set(key, one);
    });
    for (const [, one] of entries) remember(one, undo);
  } else if (value instanceof Set) {
    const members = [...value];
    undo.set(value, () => {
      value.clear();
      for (const member of members) value.add(member);
    });
  } else {
    const fields = { ...value };
    const length = Array.isArray(value) ? value.length : undefined;
    undo.set(value, () => {
      for (const name of Object.keys(value)) if (!(name in fields)) Reflect.deleteProperty(value, name);
      Object.assign(value, fields, length !== undefined && { length });
    });
    for (const field of Object.values(fields)) remember(field, undo);
  }
}

/** Runs `work` completely or not at all: if it throws, the mall's state is put back. */
export function transaction<T>(work: () => T): T {
  const undo = new Map<object, () => void>();
  before = undo;
  try {
    return work();
  } catch (error) {
    for (const putBack of undo.values()) putBack();
    throw error;
  } finally {
    before = undefined;
  }
}

/**
 * Declares a piece of state that each mall holds for itself, created on first use. It must be plain data, and refers to
 * goods by id. A refused request leaves it unchanged, unless `countsRefusals` is set.
 */
export function held<T>(make: (mall: Mall) => T, { countsRefusals = false } = {}): (mall: Mall) => T {
  const pieces = new WeakMap<Mall, { piece: T }>();
  return (mall) => {
    const entry = pieces.get(mall) ?? { piece: make(mall) };
    pieces.set(mall, entry);
    if (before && !countsRefusals) remember(entry.piece, before);
    return entry.piece;
  };
}

/** Thrown to refuse a request. It becomes an answer with this code. */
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
  /** The customer of the login token. Never taken from the body. */
  me: Customer;
  /** Values of the path's parameters, by name. */
  params: { [Name in Names]: string };
  query: URLSearchParams;
  /** An empty record if the request has no body. */
  body: Body;
  headers: Record<string, string>;
}
export type Visit<Body = Record<string, unknown>, Names extends string = string> = Omit<Asked<Body, Names>, 'me'> & {
  me: Customer | undefined;
};

/** The login token of a request; empty for guests. */
export const tokenOf = ({ headers }: Pick<Visit, 'headers'>): string =>
  (headers.authorization ?? '').replace(/^Bearer /, '');

type BodyFor<E extends Endpoint> = BodyOf<E> extends undefined ? Record<string, unknown> : BodyOf<E>;
type PathOf<E> = E extends `${infer Path}?${string}` ? Path : E;
/** The server writes null for missing values. */
type WithNulls<T> = T extends readonly (infer Item)[]
  ? readonly WithNulls<Item>[]
  : T extends object
    ? { [Key in keyof T]: WithNulls<T[Key]> | null }
    : T;
type Given<E extends Endpoint> = WithNulls<AnswerTo<E>> | null | undefined;
// Declared as a method, so that a row can narrow the type of its question.
type Row<E extends Endpoint, Question> = { answer(question: Question): Given<E> }['answer'];

/** An event outside the app, such as a shipment or an auditor's decision. Tests and the control panel trigger it. */
export interface Control {
  title: string;
  /** Names of its values. */
  needs?: string[];
  run(mall: Mall, values: Record<string, string>): unknown;
}

/**
 * A part of the mall. Its rows are named as in the app's table of requests ("GET /goods/:id") and checked against it. A
 * row returns the answer's `context`. PUT and DELETE may arrive as POST with a header; rows always name the real
 * method.
 */
export interface Area {
  /** Requests that need a login. */
  customers?: { [E in Endpoint as PathOf<E>]?: Row<E, Asked<BodyFor<E>, PathNames<PathOf<E>>>> };
  /** Requests that guests may send too. */
  everybody?: { [E in Endpoint as PathOf<E>]?: Row<E, Visit<BodyFor<E>, PathNames<PathOf<E>>>> };
  /** Requests to other hosts, which the sandbox stands in for. Their answers have no code and message. */
  elsewhere?: Record<string, (question: Visit<never>) => unknown>;
  controls?: Record<string, Control>;
  /** Carries out what is due by the clock. Runs before each request. */
  passTime?(mall: Mall): void;
  /** Gives a customer the data of some days of use, so that screens have content to show. */
  liveIn?(mall: Mall, me: Customer): void;
}

/** A page of a list. It has the fields of both page records that the server uses. */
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

/** The address of a picture that the sandbox serves: named by the code points of an emoji. */
export const picture = (emoji: string): string =>
  `/pictures/${[...emoji].map((character) => character.codePointAt(0)?.toString(16).padStart(4, '0')).join('-')}.webp`;
