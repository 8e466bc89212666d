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

/** What a list is loading. */
type Phase =
  /** Its first answer: there is nothing on show yet. */
  | 'opening'
  /** The first page of another request. The rows on show are out of date. */
  | 'changing'
  /** The first page of the same request again. */
  | 'refreshing'
  /** All rows on show, in place and without a loading sign. */
  | 'renewing'
  /** The page after the rows on show. */
  | 'paging'
  | 'idle';

export interface Shown<Row> {
  phase: Phase;
  rows: Listed<Row>[];
  /** The request that the rows answer. */
  asked?: unknown;
  others: OtherProps;
  serverTime: number;
  /** Whether further pages follow. "perhaps": the page was short, but the server may have left out some of its rows. */
  more: 'yes' | 'perhaps' | 'no';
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
  shown: Shown<Row> = { phase: 'opening', rows: [], others: {}, serverTime: 0, more: 'yes' };
  /** The loads from the first page on. Further pages belong to the latest of them. */
  readonly #loads = new Runs();
  #pageNum = 0;
  /** The filter options, which may arrive later than further pages. */
  #options: Promise<ApiResponse> | undefined;

  constructor(
    readonly props: () => PageProps<Context>,
    readonly draw: (shown: Shown<Row>) => void,
  ) {}

  /** Loads from the first page on. The rows on show stay until the new ones have come. */
  first = async (changes?: Partial<PageProps<Context>>): Promise<void> => {
    const props = { ...this.props(), ...changes };
    const { phase, asked } = this.shown;
    const isNew = !deepEqual(questionOf(props), asked);
    const isLate = this.#loads.begin();
    if (!props.url) return this.#show({ phase: 'idle', rows: [], asked: undefined, failure: undefined });
    this.#show({ phase: phase === 'opening' ? phase : isNew ? 'changing' : 'refreshing' });

    const question = this.#question(props, 0);
    const clock = props.getServerTime && readServerClock();
    const answer: ApiResponse = await askPage(props.url, question);
    await clock;
    if (isLate()) return;
    if (!isDecided(answer)) {
      if (isNew || !this.shown.rows.length)
        return this.#show({ phase: 'idle', rows: [], asked: undefined, failure: answer });
      tipFailure(answer);
      return this.#keepRows();
    }
    const { page } = this.#read(props, answer, 0);
    this.#pageNum = 0;
    this.#show({
      ...page,
      phase: 'idle',
      asked: isNew ? questionOf(props) : asked,
      serverTime: serverNow(),
      // A refusal must not look like an empty list.
      failure: succeeded(answer) || page.rows.length ? undefined : answer,
    });
    if (props.onDataReached && !props.isOrder) {
      const { pageNum, pageSize, ...filters } = question;
      this.#options = selectOptions({ ...filters, isGoods: false });
    }
    return this.#hand(answer);
  };

  /** Reloads all rows on show in place. If that fails, they stay as they are. */
  renew = async (): Promise<void> => {
    const props = this.props();
    const { phase, rows } = this.shown;
    if (!props.url || !rows.length || phase === 'changing' || phase === 'refreshing') return this.first();
    const whole = { ...props, pageSize: (props.pageSize ?? 0) * (this.#pageNum + 1) };
    const isLate = this.#loads.begin();
    this.#show({ phase: 'renewing' });
    const answer: ApiResponse = await askPage(props.url, this.#question(whole, 0));
    if (isLate()) return;
    if (!succeeded(answer)) return this.#keepRows();
    const { page, isCut } = this.#read(whole, answer, 0);
    const rest = isCut ? rows.slice(page.rows.length) : [];
    const renewed = { ...page, rows: [...page.rows, ...rest], serverTime: serverNow() };
    this.#show({ ...renewed, phase: 'idle', failure: undefined });
    return this.#hand(answer);
  };

  /**
   * Loads the next page, if there is one and nothing else is loading. The list calls this whenever its end is in view
   * after a scroll or a change of its rows, so what comes too early is made up for.
   */
  next = async (): Promise<void> => {
    const props = this.props();
    const { phase, rows, more } = this.shown;
    if (phase !== 'idle' || more === 'no' || !props.isPagination || !props.url || !rows.length) return;
    const isLate = this.#loads.join();
    const pageNum = this.#pageNum + 1;
    this.#show({ phase: 'paging' });
    const answer: ApiResponse = await askPage(props.url, this.#question(props, pageNum));
    if (isLate()) return;
    if (!succeeded(answer)) return this.#show({ phase: 'idle', failure: answer });
    const { page } = this.#read(props, answer, pageNum);
    if (this.#isOnShow(page.rows)) return this.#show({ phase: 'idle', more: 'no', failure: undefined });
    this.#pageNum = pageNum;
    const others = mergeDeep(this.shown.others, page.others);
    this.#show({ ...page, phase: 'idle', rows: this.#join(props, page.rows), others, failure: undefined });
    this.props().saveCurrentPageNum?.(pageNum);
    return this.#hand(answer);
  };

  /** Drops all answers that still arrive. */
  stop = (): void => this.#loads.end();

  #show(change: Partial<Shown<Row>>): void {
    this.shown = { ...this.shown, ...change };
    this.draw(this.shown);
  }

  /** After a failure. The rows become a new array, so that the list looks again whether its end is in view. */
  #keepRows = (): void => this.#show({ phase: 'idle', rows: [...this.shown.rows] });

  #question({ params, pageSize }: PageProps<Context>, pageNum: number): Record<string, unknown> {
    const extra = hooks.o2oIsCouponCenter() ?? hooks.o2oIsMyCoupon();
    return { ...params, ...(extra as object | null), pageNum, pageSize };
  }

  #read(props: PageProps<Context>, answer: ApiResponse, pageNum: number) {
    const { dataPropsName = '', otherProps = [], pageSize = 0 } = props;
    const { rows, others, totalPages = 0, size = pageSize } = readRows<Row>(answer, dataPropsName, otherProps);
    const isLast = totalPages > 0 && pageNum + 1 >= totalPages;
    const isShort = rows.length < Math.min(size, pageSize);
    const more: Shown<Row>['more'] = isLast ? 'no' : isShort ? 'perhaps' : 'yes';
    // The server caps the page size below what was asked for, and has more rows.
    const isCut = size < pageSize && pageNum + 1 < totalPages;
    return { page: { rows, others, more }, isCut };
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

  /** Gives an answer to the owner, together with the filter options. */
  async #hand(answer: ApiResponse): Promise<void> {
    const isLate = this.#loads.join();
    const options = this.props().isOrder ? undefined : await this.#options;
    if (isLate()) return;
    const isLost = options && !isDecided(options);
    const whole = options && !isLost ? mergeRes(answer, options) : answer;
    this.props().onDataReached?.({ ...(whole as ApiResponse<Context>), ...(isLost && { lacksOptions: true }) });
  }
}
