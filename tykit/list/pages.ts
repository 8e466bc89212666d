import { mergeDeep } from 'immutable';
import { ask, type ListPath } from '~/api/ask';
import { readServerClock, serverNow } from '~/api/serverClock';
import { hooks } from '~/core/hooks';
import { type ApiResponse, isDecided, succeeded, tipFailure } from '~/core/request/answer';
import { deepEqual } from '~/core/util/equal';
import { Runs } from '~/core/util/runs';
import { type Listed, mergeRes, type OtherProps, readRows } from './rows';
import { selectOptions } from './selectOptions';

/** `lacksOptions`: the answer with the filter options was lost, which does not mean that there are none. */
export type Reached<Context> = ApiResponse<Context> & { lacksOptions?: true };

/** A list's request and its callbacks. */
export interface PageProps<Context> {
  /** The request that loads the pages. Without it the list shows its owner's `dataSource`. */
  url?: ListPath;
  /** The owner's fields, sent with every request. The list starts again when their values change. */
  params?: Record<string, unknown>;
  pageSize?: number;
  /** Dotted path to the rows, from the answer's top: "context.goodsInfoPage.content". */
  dataPropsName?: string;
  /** Dotted paths into the answer's context, whose values the rows receive. */
  otherProps?: readonly string[];
  /** Load further pages on scrolling. */
  isPagination?: boolean;
  /** `onDataReached` gets the answer without filter options, because there are none or the owner has them. */
  isOrder?: boolean;
  /** Reads the server's clock with each first page. */
  getServerTime?: boolean;
  /** "community": when a later page repeats a row, its earlier place is removed. */
  type?: string;
  /** Called with every page's answer, merged with the goods' filter options, which are requested only for this. */
  onDataReached?: (answer: Reached<Context>) => void;
  /** False once the first page is drawn; true and then false around each further page. */
  loadingStatus?: (isLoading: boolean) => void;
  /** Called with the number of each further page. */
  saveCurrentPageNum?: (pageNum: number) => void;
}

export interface Shown<Row> {
  rows: Listed<Row>[];
  /** The request that the rows answer. */
  asked: unknown;
  others: OtherProps;
  serverTime: number;
  noMore: boolean;
  refreshing: boolean;
  /** True until the first load has ended, successfully or not. */
  isFirstLoading: boolean;
  /** The server has answered the present request. */
  answered: boolean;
  /** The failed answer to the last request. */
  failure?: ApiResponse;
}

/** The request for comparisons. Visitors use other paths (`/unLogin/`); a login alone doesn't make it a new one. */
export const questionOf = <Asked extends Pick<PageProps<never>, 'url' | 'params'>>({ url, params }: Asked) => ({
  url: url?.replace('/unLogin/', '/'),
  params,
});

/** A list only reads, whatever its row in `api/records` says, so the cached answers of other screens stay valid. */
const askPage = (url: ListPath, body: object): Promise<ApiResponse> => ask(`POST ${url}`, { body }, { reads: true });

/** The rows of a list, page by page. */
export class Pages<Row extends object, Context> {
  shown: Shown<Row> = {
    rows: [],
    asked: undefined,
    others: {},
    serverTime: 0,
    noMore: false,
    refreshing: false,
    isFirstLoading: true,
    answered: false,
  };
  /** The loads from the first page on. Further pages belong to the latest of them. */
  readonly #loads = new Runs();
  #pageNum = 0;
  /** There are no further pages: the server has said so, or the last page brought no new rows. */
  #isLast = false;
  /** The server caps the page size below what was asked for, and has more rows. */
  #isCut = false;
  #isLoading = false;
  #isPaging = false;
  /** The end came into view while the first page was still loading. */
  #isWanted = false;
  #options: ApiResponse | undefined;

  constructor(
    readonly props: () => PageProps<Context>,
    readonly draw: (shown: Shown<Row>) => void,
  ) {}

  /** Loads from the first page on. The rows on show stay until the new ones have come. */
  first = async (given?: Partial<PageProps<Context>>): Promise<void> => {
    const props = { ...this.props(), ...given };
    const { url } = props;
    const isNew = !deepEqual(questionOf(props), this.shown.asked);
    const asked = isNew ? questionOf(props) : this.shown.asked;
    const isLate = this.#loads.begin();
    const wasPaging = this.#isPaging;
    this.#endPaging();
    this.#isLoading = true;
    this.#isWanted = false;
    this.#show({ refreshing: true, answered: this.shown.answered && !isNew });

    if (!url) {
      this.#isLoading = false;
      return this.#show({ rows: [], refreshing: false, isFirstLoading: false });
    }

    const question = this.#question(props, 0);
    const clock = props.getServerTime && readServerClock();
    const answer: ApiResponse = await askPage(url, question);
    await clock;
    if (isLate()) return;
    if (!isDecided(answer)) {
      this.#isLoading = false;
      const kept = !isNew && this.shown.rows.length > 0;
      if (kept) tipFailure(answer);
      else this.#show({ rows: [], failure: answer });
      this.#show({ refreshing: false, isFirstLoading: false });
      // The old rows stay, so go on loading their next page if that was under way.
      if (kept && (wasPaging || this.#isWanted)) void this.next();
      return;
    }
    const page = this.#read(props, answer, 0);
    this.#pageNum = 0;
    // A refusal must not look like an empty list.
    const failure = succeeded(answer) || page.rows.length ? undefined : answer;
    const now = { asked, serverTime: serverNow(), answered: true, failure };
    this.#show({ ...page, ...now, refreshing: false, isFirstLoading: false });

    if (props.onDataReached && !props.isOrder) {
      const { pageNum, pageSize, ...filters } = question;
      this.#options = await selectOptions({ ...filters, isGoods: false });
      if (isLate()) return;
    }
    this.#isLoading = false;
    this.#hand(answer);
    if (this.#isWanted) void this.next();
  };

  /** Reloads all rows on show in place. If that fails, they stay as they are. */
  renew = async (): Promise<void> => {
    const props = this.props();
    if (!props.url || !this.shown.rows.length || this.shown.refreshing) return this.first();
    const whole = { ...props, pageSize: (props.pageSize ?? 0) * (this.#pageNum + 1) };
    const isLate = this.#loads.begin();
    this.#isWanted = this.#isPaging;
    this.#endPaging();
    this.#isLoading = true;
    const answer: ApiResponse = await askPage(props.url, this.#question(whole, 0));
    if (isLate()) return;
    this.#isLoading = false;
    if (succeeded(answer)) {
      const page = this.#read(whole, answer, 0);
      const rest = this.#isCut ? this.shown.rows.slice(page.rows.length) : [];
      this.#show({ ...page, rows: [...page.rows, ...rest], serverTime: serverNow(), failure: undefined });
      this.#hand(answer);
    }
    if (this.#isWanted) void this.next();
  };

  /** Loads the next page, unless a request is under way or there is none. */
  next = async (): Promise<void> => {
    const props = this.props();
    this.#isWanted = this.#isLoading;
    if (this.#isLoading || this.#isLast || !props.isPagination || !props.url || !this.shown.rows.length) return;
    const isLate = this.#loads.join();
    const pageNum = this.#pageNum + 1;
    this.#isLoading = true;
    // A short page doesn't prove the end: the server may have left out some of its rows. One more page is requested to
    // be sure, but without a loading sign.
    this.#isPaging = !this.shown.noMore;
    if (this.#isPaging) props.loadingStatus?.(true);

    const answer: ApiResponse = await askPage(props.url, this.#question(props, pageNum));
    if (isLate()) return;
    this.#isLoading = false;
    const page = succeeded(answer) ? this.#read(props, answer, pageNum) : undefined;
    if (!page) {
      this.#show({ failure: answer });
    } else if (this.#isOnShow(page.rows)) {
      this.#isLast = true;
      this.#show({ noMore: true, failure: undefined });
    } else {
      this.#pageNum = pageNum;
      const others = mergeDeep(this.shown.others, page.others);
      this.#show({ ...page, rows: this.#join(props, page.rows), others, failure: undefined });
      this.#hand(answer);
      this.props().saveCurrentPageNum?.(pageNum);
    }
    this.#endPaging();
  };

  /** Drops all answers that still arrive. */
  stop = (): void => this.#loads.end();

  #show(change: Partial<Shown<Row>>): void {
    this.shown = { ...this.shown, ...change };
    this.draw(this.shown);
  }

  #endPaging(): void {
    if (!this.#isPaging) return;
    this.#isPaging = false;
    this.props().loadingStatus?.(false);
  }

  #question({ params, pageSize }: PageProps<Context>, pageNum: number): Record<string, unknown> {
    const extra = hooks.o2oIsCouponCenter() ?? hooks.o2oIsMyCoupon();
    return { ...params, ...(extra as object | null), pageNum, pageSize };
  }

  #read(props: PageProps<Context>, answer: ApiResponse, pageNum: number) {
    const { dataPropsName = '', otherProps = [], pageSize = 0 } = props;
    const { rows, others, totalPages, size = pageSize } = readRows<Row>(answer, dataPropsName, otherProps);
    this.#isLast = Boolean(totalPages) && pageNum + 1 >= Number(totalPages);
    this.#isCut = size < pageSize && pageNum + 1 < Number(totalPages);
    const noMore = this.#isLast || rows.length < Math.min(size, pageSize);
    return { rows, others, noMore };
  }

  /** Whether a page is empty or repeats the last rows on show, as servers without paging do for every page number. */
  #isOnShow(rows: Listed<Row>[]): boolean {
    const last = this.shown.rows.slice(-rows.length);
    return rows.every((row, at) => deepEqual({ ...row, _readAt: 0 }, { ...last[at], _readAt: 0 }));
  }

  #join({ type }: PageProps<Context>, rows: Listed<Row>[]): Listed<Row>[] {
    if (type !== 'community') return [...this.shown.rows, ...rows];
    const idOf = (row: Row) => (row as { activityId?: unknown }).activityId;
    const again = new Set(rows.map(idOf));
    return [...this.shown.rows.filter((row) => !again.has(idOf(row))), ...rows];
  }

  #hand(answer: ApiResponse): void {
    const { isOrder, onDataReached } = this.props();
    const options = isOrder ? undefined : this.#options;
    const isLost = options && !isDecided(options);
    const whole = options && !isLost ? mergeRes(answer, options) : answer;
    onDataReached?.({ ...(whole as ApiResponse<Context>), ...(isLost && { lacksOptions: true }) });
  }
}
