import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { Recommendation, RecommendationRequest, RecommendConfig } from '~/api/records/recommendations';
import { succeeded } from '~/core/request/answer';
import { checkRecommendAuth } from '../statistics/services';
import { getRecommendation } from './webapi';

/** Callbacks of the surrounding screen. */
export interface Host {
  setPageIndex?: (pageIndex: number) => void;
  /** Called with true if the last page was short. */
  getCurrentPageDataIsComplete?: (isShort: boolean) => void;
  /** Called with true if the block has rows to show. */
  setHideComponent?: (isShown: boolean) => void;
}

/** `pageIndex` is the index of the first row. Its fraction is ignored: a new one requests the same page again. */
export type Question = RecommendationRequest & { pageIndex: number; pageSize: number };

interface Shown<Row> {
  rows: readonly Row[];
  config: RecommendConfig;
  /** The last page was short. */
  noMore: boolean;
}

/**
 * Loads recommendations page by page, and again when the request changes. `related` is compared in place of the related
 * ids.
 */
export function useRecommendation<Row>(
  question: Question,
  host: Host,
  rowsOf: (answer: Recommendation) => readonly Row[] | undefined,
  related: string | number,
): Shown<Row> {
  const [shown, setShown] = useState<Shown<Row>>({ rows: [], config: {}, noMore: false });
  const latest = useRef(shown);
  const latestHost = useRef(host);
  latestHost.current = host;
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  const load = async () => {
    if (!(await checkRecommendAuth()) || !isMounted.current) return;
    const offset = Math.floor(question.pageIndex);
    const before = latest.current.rows.slice(0, offset);
    // An earlier page is missing, so load that one first.
    if (before.length < offset) return latestHost.current.setPageIndex?.(before.length);
    const answer = await getRecommendation({ ...question, pageIndex: offset });
    if (!succeeded(answer) || !isMounted.current) return;
    const page = rowsOf(answer.context) ?? [];
    const config = answer.context.recommendPositionConfigurationVO ?? {};
    const isOpen = config.isOpen === 1;
    const noMore = page.length < question.pageSize;
    latest.current = { rows: isOpen ? [...before, ...page] : [], config, noMore };
    setShown(latest.current);
    latestHost.current.setHideComponent?.(latest.current.rows.length > 0);
    if (isOpen) latestHost.current.getCurrentPageDataIsComplete?.(noMore);
  };

  /** Pages are loaded one after the other, so that their rows stay in order. */
  const last = useRef<Promise<void>>(Promise.resolve());
  const { type, pageIndex, pageSize, recommendType } = question;
  const ask = useEffectEvent(() => {
    last.current = last.current.then(load);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs when the request changes
  useEffect(() => ask(), [type, pageIndex, pageSize, recommendType, related]);

  return shown;
}
