import type { ListPath } from '~/api/ask';
import type { AnswerTo } from '~/api/records';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import type { At } from '~/core/util/at';
import { jdImage } from '../image/jdImage';

export type OtherProps = Record<string, unknown>;
/** A loaded row, with the `otherProps` of its answer and the time when it arrived. */
export type Listed<Row> = Row & { _otherProps?: OtherProps; _readAt?: number };

/** Paths at which a context may hold its rows; the first that exists is used. */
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
/** The type of the rows that `Url` returns at `Place`, taken from the table of requests. */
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
  const content = follow(answer, place);
  const page = follow(answer, place.replace(/\.?[^.]*$/, '')) as
    | { totalPages?: number; size?: number }
    | null
    | undefined;
  const others = Object.fromEntries(context ? otherProps.map((path) => [path, follow(context, path) ?? {}]) : []);
  const rows = (Array.isArray(content) ? content : []).map((row: Row & { goodsInfoImg?: string | null }) => ({
    ...row,
    ...(row.goodsInfoImg && { goodsInfoImg: jdImage(row.goodsInfoImg, 's380x380_') }),
    _otherProps: others,
    _readAt: Date.now(),
  }));
  return { rows, others, totalPages: page?.totalPages, size: page?.size };
}

/** Merges the answers of a page and of its filter options. It is a success only if both are. */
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
