import { useEffect, useRef, useState } from 'react';
import { succeeded } from '../../../core/request/answer';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { checkRecommendAuth } from '../statistics/services';
import { getRecommendation, getUnLoginRecommendation, type Recommendation, type RecommendConfig } from './webapi';

/** What is asked for: entries for a place in the app. */
export interface Question {
  /** The place: "0" the cart, "1" a group purchase, "6" an order of the points mall, "7" a category. */
  type: string;
  /** The first row wanted, as the screen around the block counts it. A fraction asks for the last page once more. */
  pageIndex: number;
  pageSize: number;
  /** 0 goods, 1 categories. */
  recommendType: number;
  relationCateIdList?: readonly (string | number)[];
  relationGoodsIdList?: readonly (string | number)[];
}

/** What the screen around the block is told. */
export interface Host {
  setPageIndex?: (pageIndex: number) => void;
  /** True: the last page was short. */
  getCurrentPageDataIsComplete?: (isShort: boolean) => void;
  /** True while the block shows rows. */
  setHideComponent?: (isShown: boolean) => void;
}

interface Shown<Row> {
  rows: readonly Row[];
  config: RecommendConfig;
  /** There was no full page any more. */
  noMore: boolean;
}

/**
 * The rows that the server recommends for a place, page after page. Asks again when the question changes; of the
 * related ids, `related` says when they count as changed.
 */
export function useRecommendation<Row>(
  question: Question,
  host: Host,
  rowsOf: (answer: Recommendation) => readonly Row[] | null | undefined,
  related: string | number,
): Shown<Row> {
  const [shown, setShown] = useState<Shown<Row>>({ rows: [], config: {}, noMore: false });
  const held = useRef(shown);
  const told = useRef(host);
  told.current = host;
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
    const before = held.current.rows.slice(0, offset);
    // A page before this one did not come.
    if (before.length < offset) return told.current.setPageIndex?.(before.length);
    const ask = isLoginOrNotOpen() ? getRecommendation : getUnLoginRecommendation;
    const answer = await ask({ ...question, pageIndex: offset });
    if (!succeeded(answer) || !isMounted.current) return;
    const page = rowsOf(answer.context ?? {}) ?? [];
    const config = answer.context?.recommendPositionConfigurationVO ?? {};
    const isOpen = config.isOpen === 1;
    const noMore = page.length < question.pageSize;
    held.current = { rows: isOpen ? [...before, ...page] : [], config, noMore };
    setShown(held.current);
    told.current.setHideComponent?.(held.current.rows.length > 0);
    if (isOpen) told.current.getCurrentPageDataIsComplete?.(noMore);
  };

  /** Pages are fetched one after the other, so that they join in order. */
  const last = useRef<Promise<void>>(Promise.resolve());
  const { type, pageIndex, pageSize, recommendType } = question;
  useEffect(() => {
    last.current = last.current.then(load).catch(() => undefined);
  }, [type, pageIndex, pageSize, recommendType, related]);

  return shown;
}
