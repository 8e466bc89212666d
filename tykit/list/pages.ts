import { mergeDeep } from 'immutable';
import { ask, type ListPath } from '~/api/ask';
import { readServerClock, serverNow } from '~/api/serverClock';
import { hooks } from '~/core/hooks';
import { type ApiResponse, isDecided, succeeded, tipFailure } from '~/core/request/answer';
import { deepEqual } from '~/core/util/equal';
import { Runs } from '~/core/util/runs';
import { type Listed, mergeRes, type OtherProps, readRows } from './rows';
import { selectOptions } from './selectOptions';

/** What a list asks for, and whom it tells. */
export interface PageProps<Context> {
  /** The request that brings the pages. Without it the list shows its owner's `dataSource`. */
  url?: ListPath;
  /** The owner's fields of every request. The list starts again when they change in value. */
  params?: Record<string, unknown>;
  pageSize?: number;
  /** Dotted path to the rows, from the answer's top: "context.goodsInfoPage.content". */
  dataPropsName?: string;
  /** Dotted paths into the answer's context, for the rows. */
  otherProps?: readonly string[];
  /** Loads further pages on scrolling. */
  isPagination?: boolean;
  /** `onDataReached` gets the plain answer: there are no filter options, or the owner has them. */
  isOrder?: boolean;
  /** Reads the server's clock with each first page. */
  getServerTime?: boolean;
  /** "community": a row that comes again leaves its earlier place. */
  type?: string;
  /** Gets every page's answer, merged with what goods can be filtered by, which is asked for only then. */
  onDataReached?: (answer: ApiResponse<Context>) => void;
  /** False once the first page is drawn; true and then false around each further page. */
  loadingStatus?: (isLoading: boolean) => void;
  /** The number of the last page, after each further one. */
  saveCurrentPageNum?: (pageNum: number) => void;
}

export interface Shown<Row> {
  rows: Listed<Row>[];
  /** What they answer. */
  asked: unknown;
  others: OtherProps;
  serverTime: number;
  noMore: boolean;
  refreshing: boolean;
  /** Until the first load has ended, whatever came of it. */
  isFirstLoading: boolean;
  /** The server has answered what is asked now. */
  answered: boolean;
  /** What came instead of the last page. */
  failure?: ApiResponse;
}

/** What is asked. Visitors have a door of their own: who logs in goes on with the same question. */
export const questionOf = <Asked extends Pick<PageProps<never>, 'url' | 'params'>>({ url, params }: Asked) => ({
  url: url?.replace('/unLogin/', '/'),
  params,
});

/** A list's question changes nothing, whatever its row in `api/records` says: answers kept by other screens stay good. */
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
  /** Loads from the first page on. Further pages belong to the latest one. */
  readonly #loads = new Runs();
  #pageNum = 0;
  /** There are no further pages: the server has said so, or the last one brought no new rows. */
  #isLast = false;
  /** It gives no more rows at once than came, and has others. */
  #isCut = false;
  #isLoading = false;
  #isPaging = false;
  /** The end came into view while the first page's load was not yet over. */
  #isWanted = false;
  #options: ApiResponse | undefined;

  constructor(
    readonly props: () => PageProps<Context>,
    readonly draw: (shown: Shown<Row>) => void,
  ) {}

  /** Loads from the first page on. The rows stay until the new ones are there. */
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
      // The rows that stay go on where they were.
      if (kept && (wasPaging || this.#isWanted)) void this.next();
      return;
    }
    const page = this.#read(props, answer, 0);
    this.#pageNum = 0;
    // A refusal is no empty list.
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

  /** Brings all that is on show up to date, in its place. Without an answer it stays as it is. */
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

  /** Loads the page after the last one, unless something is loading or there is none. */
  next = async (): Promise<void> => {
    const props = this.props();
    this.#isWanted = this.#isLoading;
    if (this.#isLoading || this.#isLast || !props.isPagination || !props.url || !this.shown.rows.length) return;
    const isLate = this.#loads.join();
    const pageNum = this.#pageNum + 1;
    this.#isLoading = true;
    // A page that came short is no sure end, since the server may have left out some of its rows. Making sure of that is
    // nothing to wait for.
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

  /** Whatever still arrives is dropped. */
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

  /** Whether a page is empty or repeats the last rows on show, as answers without paging do for every page number. */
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
    const whole = isOrder || !this.#options || !isDecided(this.#options) ? answer : mergeRes(answer, this.#options);
    onDataReached?.(whole as ApiResponse<Context>);
  }
}
