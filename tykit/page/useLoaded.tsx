import { type ReactElement, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import type { Id } from '~/api/records/common';
import { type ApiResponse, isRefused, succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { keepSame } from '~/core/util/equal';
import { Runs } from '~/core/util/runs';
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

export interface LoadedOptions {
  /** Names what the user has chosen to see (a tab, a month): what answers another choice is never on show. */
  question?: Id;
  /** Keeps its place until it comes. */
  waiting?: ReactElement;
  /** The mall has said no, nobody has been told, and nothing is on show: tells why, and may lead away. */
  refused?: (answer: ApiResponse) => unknown;
}

/**
 * Loads what a page shows, when it opens and whenever somebody comes back to it. So `load` only asks: it may keep what it
 * finds in a store, and gives the answer that the page can't do without. What follows when there is none says `refused`. What
 * else the page shows stays if it can't be had again: `load` is given what is on show.
 */
export function useLoaded<Context>(
  load: (shown?: Context) => Promise<ApiResponse<Context>>,
  { question = '', waiting = <Loading />, refused }: LoadedOptions = {},
): Loaded<Context> {
  const [shown, setShown] = useState<{ question: Id; answer?: ApiResponse<Context> }>({ question });
  const answer = shown.question === question ? shown.answer : undefined;
  const onShow = answer && succeeded(answer) ? answer : undefined;
  const latest = useRef({ load, question, refused, onShow });
  latest.current = { load, question, refused, onShow };
  const [runs] = useState(() => new Runs());
  /** Whose login had only expired goes on with what he was writing. */
  const owner = useRef(session.customerId);
  const ask = useCallback(
    async (keeps: boolean) => {
      const isLate = runs.begin();
      const { question: asked } = latest.current;
      owner.current = session.customerId;
      if (!keeps) setShown({ question: asked });
      const come = await latest.current.load(keeps ? latest.current.onShow?.context : undefined);
      if (isLate()) return come;
      setShown((now) =>
        // What is the same as before stays the same record: a list that begins anew with others keeps its place.
        now.answer && !succeeded(come) ? now : { question: asked, answer: keepSame(now.answer, come) },
      );
      if (isRefused(come) && !(keeps && latest.current.onShow)) latest.current.refused?.(come);
      return come;
    },
    [runs],
  );
  const reload = useCallback(async () => void (await ask(false)), [ask]);
  const renew = useCallback(() => ask(true), [ask]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another question is asked at once
  useEffect(() => {
    void reload();
    return () => runs.end();
  }, [question, reload, runs]);
  useReturn(() => (onShow && owner.current === session.customerId ? renew() : reload()));
  if (onShow) return { context: onShow.context as Context, reload, renew };
  const standIn = answer ? <LoadFailed answer={answer} onRetry={reload} /> : waiting;
  return { standIn, reload, renew };
}

export interface LoadedPartProps<Context> extends Pick<LoadedOptions, 'question' | 'refused'> {
  load: (shown?: Context) => Promise<ApiResponse<Context>>;
  /** `renew` leaves what is on show until there is something newer. */
  children: (context: Context, reload: Loaded<Context>['reload'], renew: Loaded<Context>['renew']) => ReactNode;
}

/** The same below a head of the page's own, and for pages whose root is a class. */
export function LoadedPart<Context>({ load, children, ...options }: LoadedPartProps<Context>) {
  const { standIn, context, reload, renew } = useLoaded(load, options);
  return standIn ?? children(context as Context, reload, renew);
}
