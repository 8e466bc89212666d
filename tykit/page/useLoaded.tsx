import { type ReactElement, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import type { Id } from '~/api/records/common';
import { type ApiResponse, isRefused, succeeded } from '~/core/request/answer';
import { session } from '~/core/session';
import { keepSame } from '~/core/util/equal';
import { Runs } from '~/core/util/runs';
import { LoadFailed } from '../list/LoadFailed';
import { Loading } from './Loading';
import { useReturn } from './onReturn';

/** The content of a page. Until it has loaded, `standIn` is the loading sign or the retry button. */
export type Loaded<Context> = (
  | { standIn: ReactElement; context?: undefined }
  | { standIn?: undefined; context: Context }
) & {
  /** Loads from the beginning, with the loading sign. */
  reload: () => Promise<void>;
  /** Loads again and keeps the old content on show until the new one has come. Returns the answer. */
  renew: () => Promise<ApiResponse<Context>>;
};

export interface LoadedOptions {
  /** Identifies the user's choice (a tab, a month). Content loaded for another choice is never shown. */
  question?: Id;
  /** Shown until the content has loaded, instead of the spinner. */
  waiting?: ReactElement;
  /** Called if the mall has refused, the user hasn't been told, and nothing is on show. Says why, and may lead away. */
  refused?: (answer: ApiResponse) => unknown;
}

/**
 * Loads a page's content when the page opens and whenever the user returns to it. `load` only asks the server: it may
 * put answers into a store, and returns the one that the page needs. What to do after a refusal belongs into `refused`.
 * `load` receives the content on show, so that it can keep parts that fail to load again.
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
  /**
   * The customer for whom the content was loaded. If he logs in again after his login has expired, the page renews in
   * place and keeps what he was writing.
   */
  const owner = useRef(session.customerId);
  const ask = useCallback(
    async (keeps: boolean) => {
      const isLate = runs.begin();
      const { question: asked } = latest.current;
      owner.current = session.customerId;
      if (!keeps) setShown({ question: asked });
      const fresh = await latest.current.load(keeps ? latest.current.onShow?.context : undefined);
      if (isLate()) return fresh;
      setShown((now) =>
        // Keep an equal record: lists that start again with other records then keep their scroll position.
        now.answer && !succeeded(fresh) ? now : { question: asked, answer: keepSame(now.answer, fresh) },
      );
      if (isRefused(fresh) && !(keeps && latest.current.onShow)) latest.current.refused?.(fresh);
      return fresh;
    },
    [runs],
  );
  const reload = useCallback(async () => void (await ask(false)), [ask]);
  const renew = useCallback(() => ask(true), [ask]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new `question` loads at once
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
  /** `renew` keeps the old content on show until the new one has come. */
  children: (context: Context, reload: Loaded<Context>['reload'], renew: Loaded<Context>['renew']) => ReactNode;
}

/** `LoadedPage` without its title bar, for pages with a head of their own or a class as root. */
export function LoadedPart<Context>({ load, children, ...options }: LoadedPartProps<Context>) {
  const { standIn, context, reload, renew } = useLoaded(load, options);
  return standIn ?? children(context as Context, reload, renew);
}
