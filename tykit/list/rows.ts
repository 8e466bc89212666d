import type { ListPath } from '~/api/ask';
import type { AnswerTo } from '~/api/records';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import type { At } from '~/core/util/at';
import { jdImage } from '../image/jdImage';

export type OtherProps = Record<string, unknown>;
/** A row that the list loaded carries what `otherProps` named in the answer that brought it, and when that came. */
export type Listed<Row> = Row & { _otherProps?: OtherProps; _readAt?: number };

/** Where a context may hold its rows; the first that is there counts. */
const PLACES = [
  'esGoodsInfoPage.content',
  'content',
  'goodsInfos.content',
  'couponViews.content',
  'goodsInfoPage.content',
  'esGoodsInfoResponse.esGoodsInfoPage.content',
  'couponCodeVos.content',
  'grouponCenterVOList.content',
  'communityActivityPage.content',
  'pointsGoodsVOPage.content',
  'pointsCouponVOPage.content',
  'tradePage.content',
] as const;

type Context<Url> = Url extends ListPath ? AnswerTo<`POST ${Url}`> : unknown;
type RowsAt<Answer, Place extends string> = NonNullable<At<Answer, Place>> extends readonly (infer Row)[] ? Row : never;
type FirstRows<Answer, Places> = Places extends readonly [infer Place extends string, ...infer Rest]
  ? [RowsAt<Answer, Place>] extends [never]
    ? FirstRows<Answer, Rest>
    : RowsAt<Answer, Place>
  : never;
/** What the rows are of a list that asks `Url` and finds them at `Place`, as the table of requests has it. */
export type RowOf<Url, Place> = [Url] extends [undefined]
  ? object
  : Place extends `context.${infer Path}`
    ? RowsAt<Context<Url>, Path>
    : FirstRows<Context<Url>, typeof PLACES>;

function follow(record: unknown, path: string): unknown {
  return path
    .split('.')
    .reduce<unknown>((at, step) => (at as Record<string, unknown> | null | undefined)?.[step], record);
}

export function readRows<Row extends object>(
  answer: ApiResponse,
  dataPropsName: string,
  otherProps: readonly string[],
): { rows: Listed<Row>[]; others: OtherProps; totalPages?: number; size?: number } {
  const { context } = answer;
  const place = dataPropsName || PLACES.map((path) => `context.${path}`).find((path) => follow(answer, path)) || '';
  const found = follow(answer, place);
  const page = follow(answer, place.replace(/\.?[^.]*$/, '')) as
    | { totalPages?: number; size?: number }
    | null
    | undefined;
  const others = Object.fromEntries(context ? otherProps.map((path) => [path, follow(context, path) ?? {}]) : []);
  const rows = (Array.isArray(found) ? found : []).map((row: Row & { goodsInfoImg?: string | null }) => ({
    ...row,
    ...(row.goodsInfoImg && { goodsInfoImg: jdImage(row.goodsInfoImg, 's380x380_') }),
    _otherProps: others,
    _readAt: Date.now(),
  }));
  return { rows, others, totalPages: page?.totalPages, size: page?.size };
}

/** One answer out of a page's and the filter options' for the same question: a success only if both are. */
export function mergeRes(page: ApiResponse, options: ApiResponse): ApiResponse {
  if (!page.code || !options.code) return { code: '' };
  const failed = [page, options].find((answer) => !succeeded(answer));
  return {
    code: (failed ?? page).code,
    message: failed?.message,
    errorData: failed?.errorData,
    context: { ...(page.context as object), ...(options.context as object) },
  };
}
