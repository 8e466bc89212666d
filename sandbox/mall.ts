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

/** Gives each mall its own piece of state, made when it is first asked for. */
export function held<T>(make: (mall: Mall) => T): (mall: Mall) => T {
  const pieces = new WeakMap<Mall, { piece: T }>();
  return (mall) => {
    const known = pieces.get(mall) ?? { piece: make(mall) };
    pieces.set(mall, known);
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

export interface Asked<Body = Record<string, unknown>> {
  mall: Mall;
  /** The customer whom the token names, never one whom the body names. */
  me: Customer;
  /** Values of the path's ":name" parts. */
  params: Record<string, string>;
  query: URLSearchParams;
  /** An empty record when nothing was sent. */
  body: Body;
  headers: Record<string, string>;
}
export type Visit<Body = Record<string, unknown>> = Omit<Asked<Body>, 'me'> & { me: Customer | undefined };

/** The login token that came with a request; empty without one. */
export const tokenOf = ({ headers }: Pick<Visit, 'headers'>): string =>
  (headers.authorization ?? '').replace(/^Bearer /, '');

// Methods, so that each row may name the body that it expects.
type Row<Question> = { answer(question: Question): unknown }['answer'];

/** What happens outside the app, for tests and for the control panel: a seller ships, an auditor decides. */
export interface Control {
  title: string;
  /** Names of the values that it needs. */
  needs?: string[];
  run(mall: Mall, values: Record<string, string>): unknown;
}

/**
 * A part of the mall: its requests by method and path ("GET /goods/:id"). What a row returns is the answer's `context`.
 * PUT and DELETE are written as what they are, however they arrive.
 */
export interface Area {
  /** Only for customers who are logged in. */
  customers?: Record<string, Row<Asked<never>>>;
  /** For guests too. */
  everybody?: Record<string, Row<Visit<never>>>;
  controls?: Record<string, Control>;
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
