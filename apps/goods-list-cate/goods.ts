import type { Id } from '~/api/records/common';
import type { ListedSku } from '~/api/records/discovery';
import { type ApiResponse, succeeded, TIME_OUT } from '~/core/request/answer';
import { inTime } from '~/core/util/inTime';
import { pause } from '~/core/util/pause';
import { Runs } from '~/core/util/runs';
import type { CardCategory } from '~/tykit/biz/cards/cardCategories';
import { isSameFamily } from './categories';

/** Goods, with the category that they were asked for under. */
export interface CateGoodsItem extends ListedSku {
  categoryId: Id;
}

export type CateSort = '' | 'sales' | 'dearest' | 'cheapest';
/** The server's codes. Without one it keeps its own order. */
const FLAGS: Record<CateSort, number | undefined> = { '': undefined, sales: 4, dearest: 2, cheapest: 3 };

/** What a tap on an order leads to: prices begin with the highest, and each order ends where it began. */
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
  /** What is on its way: the first goods, more of the same category, or those of the next ones. */
  loading?: 'first' | 'more' | 'next';
  /** Goods that are there already and will be shown together with what is on its way. */
  waiting: number;
  /** What comes after these goods: more of their category, the next one, or nothing. */
  follows?: 'more' | 'next';
  /** What came instead of the last goods that were asked for. */
  failure?: ApiResponse;
  sort: CateSort;
}

const PAGE_SIZE = 20;
/** So many goods fill any phone's screen. */
const ENOUGH = 8;
/** Milliseconds between requests that follow each other by themselves. */
const REST = 300;
/** What has not come after so long is stuck. */
const PATIENCE = 10_000;
/** Before a page that was stuck is asked for again. */
const SECOND_TRY = 500;

interface Place {
  cateId: Id;
  pageNum: number;
  isSecondTry?: boolean;
}

/**
 * The goods of categories that lie side by side, as one list: it begins with one of them and runs on into the next ones. A
 * new start makes everything that is still on its way worthless.
 */
export class CategoryRun {
  shown: Shown = { goods: [], waiting: 0, sort: '' };
  /** The category that the list begins with. */
  #first: Id = '';
  /** What is asked for next. */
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

  /** Begins anew with a category. */
  start = (cateId: Id): void => {
    this.#first = cateId;
    this.#next = { cateId, pageNum: 0 };
    this.#show({ goods: [] });
    void this.#load('first');
  };
  /** The end is near, or the last answer is asked for again. */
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
  /** Whatever still arrives is dropped. */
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
   * How it goes on when a place is stuck. More of a category is asked for once again. A category that gives nothing is left
   * out for the next one of its family, unless the screen is full without it.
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

  /** Asks until there is enough that is new, then shows it all at once. */
  async #load(loading: NonNullable<Shown['loading']>): Promise<void> {
    const isLate = this.#loads.begin();
    const before = this.shown.goods;
    let goods = before;
    let place = this.#next;
    this.#show({ loading, waiting: 0, failure: undefined });
    if (loading !== 'first') await pause(REST);
    while (place && !isLate()) {
      // If it does not come, it is what is asked for again.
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

/** Every SKU stands once, where it came first. */
function joined(goods: readonly CateGoodsItem[], rows: readonly ListedSku[], categoryId: Id): CateGoodsItem[] {
  const known = new Set(goods.map(({ goodsInfoId }) => goodsInfoId));
  return [...goods, ...rows.flatMap((row) => (known.has(row.goodsInfoId) ? [] : { ...row, categoryId }))];
}
