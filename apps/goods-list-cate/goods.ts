import type { Id } from '~/api/records/common';
import type { ListedSku } from '~/api/records/discovery';
import { type ApiResponse, succeeded, TIME_OUT } from '~/core/request/answer';
import { inTime } from '~/core/util/inTime';
import { pause } from '~/core/util/pause';
import { Runs } from '~/core/util/runs';
import type { CardCategory } from '~/tykit/biz/cards/cardCategories';
import { isSameFamily } from './categories';

/** Goods with the category whose request brought them. */
export interface CateGoodsItem extends ListedSku {
  categoryId: Id;
}

export type CateSort = '' | 'sales' | 'dearest' | 'cheapest';
/** The server's codes. Without a code the server uses its own order. */
const FLAGS: Record<CateSort, number | undefined> = { '': undefined, sales: 4, dearest: 2, cheapest: 3 };

/** The order after a tap. Prices start with the highest, and repeated taps return to the usual order. */
export function nextOrder(current: CateSort, type: 'sales' | 'price'): CateSort {
  if (type === 'sales') return current === 'sales' ? '' : 'sales';
  return current === 'dearest' ? 'cheapest' : current === 'cheapest' ? '' : 'dearest';
}

export interface Question {
  cateId: Id;
  pageNum: number;
  pageSize: number;
  sortFlag?: number;
}
export interface Page {
  rows: readonly ListedSku[];
  total: number;
}

export interface Shown {
  goods: readonly CateGoodsItem[];
  /** The request under way: for the first goods, more of the same category, or those of the next one. */
  loading?: 'first' | 'more' | 'next';
  /** The number of goods that have loaded already, but are shown only together with the following ones. */
  waiting: number;
  /** What the next request would load: more of the category, or the next one. Absent at the end. */
  follows?: 'more' | 'next';
  /** The answer of the last request, if it failed. */
  failure?: ApiResponse;
  sort: CateSort;
}

const PAGE_SIZE = 20;
/** This many goods fill the screen of any phone. */
const ENOUGH = 8;
/** Milliseconds between automatic requests. */
const REST = 300;
/** Milliseconds after which a request counts as stuck. */
const PATIENCE = 10_000;
/** Milliseconds before a stuck page is asked for again. */
const SECOND_TRY = 500;

interface Place {
  cateId: Id;
  pageNum: number;
  isSecondTry?: boolean;
}

/**
 * The goods of neighbouring categories as one list: it starts with one category and continues with the next ones. A new
 * start drops all answers that are still due.
 */
export class CategoryRun {
  shown: Shown = { goods: [], waiting: 0, sort: '' };
  /** The category that the list begins with. */
  #first: Id = '';
  /** The page that is asked for next. */
  #next: Place | undefined;
  readonly #loads = new Runs();

  constructor(
    readonly categories: readonly CardCategory[],
    readonly ask: (question: Question) => Promise<ApiResponse<Page>>,
    readonly draw: (shown: Shown) => void,
  ) {}

  #show(change: Partial<Shown>): void {
    this.shown = { ...this.shown, ...change };
    this.draw(this.shown);
  }

  /** Starts the list anew with this category. */
  start = (cateId: Id): void => {
    this.#first = cateId;
    this.#next = { cateId, pageNum: 0 };
    this.#show({ goods: [] });
    void this.#load('first');
  };
  /** Loads more when the end of the list is near, or repeats a failed request. */
  more = (): void => {
    if (this.shown.loading || !this.#next) return;
    void this.#load(this.shown.goods.length ? this.#kind(this.#next) : 'first');
  };
  sortBy = (type: 'sales' | 'price'): void => {
    this.#show({ sort: nextOrder(this.shown.sort, type) });
    this.start(this.#first);
  };
  /** The category before the first one of the list. */
  get previous(): Id | undefined {
    return this.#beside(this.#first, -1)?.cateId;
  }
  /** Drops all answers that are still due. */
  stop = (): void => this.#loads.end();

  #kind = ({ pageNum }: Place): 'more' | 'next' => (pageNum ? 'more' : 'next');
  #beside = (id: Id, step: -1 | 0 | 1): CardCategory | undefined =>
    this.categories[this.categories.findIndex(({ cateId }) => cateId === id) + step];
  #after({ cateId, pageNum }: Place, { rows, total }: Page): Place | undefined {
    if (rows.length && (pageNum + 1) * PAGE_SIZE < total) return { cateId, pageNum: pageNum + 1 };
    const next = this.#beside(cateId, 1);
    return next && { cateId: next.cateId, pageNum: 0 };
  }

  /**
   * The page to try after `place` got stuck. A further page of a category is tried once more. A category's first page
   * is skipped for the next category with the same parent, but only while the screen isn't full.
   */
  #wayRound({ cateId, pageNum, isSecondTry }: Place, goods: readonly CateGoodsItem[]): Place | undefined {
    if (pageNum) return isSecondTry ? undefined : { cateId, pageNum, isSecondTry: true };
    const [stuck, next] = [this.#beside(cateId, 0), this.#beside(cateId, 1)];
    const isNeeded = cateId !== this.#first && goods.length < ENOUGH;
    return isNeeded && stuck && next && isSameFamily(stuck, next) ? { cateId: next.cateId, pageNum: 0 } : undefined;
  }

  #ask({ cateId, pageNum }: Place): Promise<ApiResponse<Page>> {
    const question = { cateId, pageNum, pageSize: PAGE_SIZE, sortFlag: FLAGS[this.shown.sort] };
    return inTime(this.ask(question), PATIENCE, TIME_OUT);
  }

  /** Loads pages until there are enough new goods, then shows them together. */
  async #load(loading: NonNullable<Shown['loading']>): Promise<void> {
    const isLate = this.#loads.begin();
    const before = this.shown.goods;
    let goods = before;
    let place = this.#next;
    this.#show({ loading, waiting: 0, failure: undefined });
    if (loading !== 'first') await pause(REST);
    while (place && !isLate()) {
      // If this request fails, `more` repeats it.
      this.#next = place;
      const answer = await this.#ask(place);
      if (isLate()) return;
      if (!succeeded(answer)) {
        place = answer === TIME_OUT ? this.#wayRound(place, goods) : undefined;
        if (!place) return this.#end(goods, answer);
      } else {
        goods = joined(goods, answer.context.rows, place.cateId);
        place = this.#next = this.#after(place, answer.context);
        if (!place || goods.length - before.length >= ENOUGH) return this.#end(goods);
      }
      this.#show({ loading: this.#kind(place), waiting: goods.length - before.length });
      await pause(place.isSecondTry ? SECOND_TRY : REST);
    }
  }

  #end(goods: readonly CateGoodsItem[], failure?: ApiResponse): void {
    this.#show({ goods, loading: undefined, waiting: 0, failure, follows: this.#next && this.#kind(this.#next) });
  }
}

/** Adds rows to the goods. A SKU that several categories hold stays where it came first. */
function joined(goods: readonly CateGoodsItem[], rows: readonly ListedSku[], categoryId: Id): CateGoodsItem[] {
  const ids = new Set(goods.map(({ goodsInfoId }) => goodsInfoId));
  return [...goods, ...rows.flatMap((row) => (ids.has(row.goodsInfoId) ? [] : { ...row, categoryId }))];
}
