import { type ReactElement, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import type { Id } from '~/api/records/common';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { keepSame } from '~/core/util/equal';
import { LoadFailed } from '../list/LoadFailed';
import { Loading } from './Loading';
import { useReturn } from './onReturn';

/** What the server sends for a page, or what stands in its place: the sign that it is on its way, or another try. */
export type Loaded<Context> = (
  | { standIn: ReactElement; context?: undefined }
  | { standIn?: undefined; context: Context }
) & {
  /** Begins anew, as another try does. */
  reload: () => Promise<void>;
  /** Brings it up to date: what is on show stays until there is something newer. Gives what came. */
  renew: () => Promise<ApiResponse<Context>>;
};

/**
 * Loads what a page shows, when it opens and whenever somebody comes back to it. `load` may keep what it finds in a store
 * and give the answer that the page can't do without. Where the user chooses what is asked (a tab, a month), `question`
 * names the choice: what answers another one is never on show, however late it comes. `waiting` keeps its place until then.
 */
export function useLoaded<Context>(
  load: () => Promise<ApiResponse<Context>>,
  question: Id = '',
  waiting = <Loading />,
): Loaded<Context> {
  const [shown, setShown] = useState<{ question: Id; answer?: ApiResponse<Context> }>({ question });
  const latest = useRef({ load, question });
  latest.current = { load, question };
  const run = useRef(0);
  /** Whose login had only expired goes on with what he was writing. */
  const owner = useRef(session.customerId);
  const ask = useCallback(async (keeps: boolean) => {
    const mine = ++run.current;
    const { question: asked } = latest.current;
    owner.current = session.customerId;
    if (!keeps) setShown({ question: asked });
    const answer = await latest.current.load();
    if (mine === run.current)
      setShown((now) =>
        // What is the same as before stays the same record: a list that begins anew with others keeps its place.
        now.answer && !succeeded(answer) ? now : { question: asked, answer: keepSame(now.answer, answer) },
      );
    return answer;
  }, []);
  const reload = useCallback(async () => void (await ask(false)), [ask]);
  const renew = useCallback(() => ask(true), [ask]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question is asked at once
  useEffect(() => {
    void reload();
    return () => {
      run.current += 1;
    };
  }, [question, reload]);
  const answer = shown.question === question ? shown.answer : undefined;
  const isShown = Boolean(answer && succeeded(answer));
  useReturn(() => (isShown && owner.current === session.customerId ? renew() : reload()));
  if (answer && succeeded(answer)) return { context: answer.context as Context, reload, renew };
  const standIn = answer ? <LoadFailed answer={answer} onRetry={reload} /> : waiting;
  return { standIn, reload, renew };
}

export interface LoadedPartProps<Context> {
  load: () => Promise<ApiResponse<Context>>;
  question?: Id;
  /** `renew` leaves what is on show until there is something newer. */
  children: (context: Context, reload: Loaded<Context>['reload'], renew: Loaded<Context>['renew']) => ReactNode;
}

/** The same below a head of the page's own, and for pages whose root is a class. */
export function LoadedPart<Context>({ load, question, children }: LoadedPartProps<Context>) {
  const { standIn, context, reload, renew } = useLoaded(load, question);
  return standIn ?? children(context as Context, reload, renew);
}
