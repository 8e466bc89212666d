import type { ApiResponse } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { parseJson } from '~/core/util/text';

/** A line of the cart that a visitor has on the device. The server is sent these records as they are. */
export interface GuestCartItem {
  /** "o2o": from a store nearby. */
  businessModel?: string;
  goodsInfoId: string;
  /** Absent for one piece. */
  goodsNum?: number;
  /** The goods were no longer available when the count was changed. */
  invalid?: boolean;
}
/** The promotion that a visitor has chosen for a SKU. */
interface GoodsMarketingDTO {
  goodsInfoId: string;
  marketingId: number;
}
type Key = typeof cache.PURCHASE_CACHE | typeof cache.SKU_MARKETING_CACHE;

async function stored<T>(key: Key): Promise<T[]> {
  // `parseJson` turns ids into texts: earlier versions have also stored them as numbers.
  const list = parseJson<T[]>(await storage.get(key));
  return Array.isArray(list) ? list.filter(Boolean) : [];
}

/** Earlier versions could store a SKU twice. Such lines become one, with the pieces of both. */
function oneForEach(lines: GuestCartItem[]): GuestCartItem[] {
  const bySku = new Map<string, GuestCartItem>();
  for (const line of lines) {
    const first = bySku.get(line.goodsInfoId);
    const goodsNum = (first?.goodsNum || 1) + (line.goodsNum || 1);
    bySku.set(line.goodsInfoId, first ? { ...first, goodsNum } : line);
  }
  return [...bySku.values()];
}

let last: Promise<unknown> = Promise.resolve();

/** Writes the changes one after the other. Returns false when the device could not store them. */
function write<T>(key: Key, change: (list: T[]) => T[]): Promise<boolean> {
  const written = last
    .then(async () => {
      await storage.setJson(key, change(await stored<T>(key)));
      return true;
    })
    .catch(() => false);
  last = written;
  return written;
}

type Change = (lines: GuestCartItem[]) => GuestCartItem[];
const changeLines = (change: Change) =>
  write<GuestCartItem>(cache.PURCHASE_CACHE, (lines) => change(oneForEach(lines)));

/** The visitor's cart, newest first, including changes that are still being written. */
export const guestLines = (): Promise<GuestCartItem[]> =>
  last.then(() => stored<GuestCartItem>(cache.PURCHASE_CACHE)).then(oneForEach);
export const guestChoices = (): Promise<GoodsMarketingDTO[]> => last.then(() => stored(cache.SKU_MARKETING_CACHE));

const without =
  (goodsInfoIds: readonly string[]): Change =>
  (lines) =>
    lines.filter(({ goodsInfoId }) => !goodsInfoIds.includes(goodsInfoId));

/** Adds pieces to the line of a SKU, or a new line before the others. */
const withPieces =
  (newLine: GuestCartItem): Change =>
  (lines) => {
    const oldLine = lines.find(({ goodsInfoId }) => goodsInfoId === newLine.goodsInfoId);
    if (!oldLine) return [newLine, ...lines];
    const goodsNum = (oldLine.goodsNum || 1) + (newLine.goodsNum || 1);
    return lines.map((line) => (line === oldLine ? { ...line, goodsNum } : line));
  };

export const postPurchase = (goodsInfoId: string, goodsNum?: number, businessModel = 'duv'): Promise<boolean> =>
  changeLines(withPieces({ businessModel, goodsInfoId, goodsNum }));

/** Sets the count of a SKU, and adds a line for it if there is none. */
export const putPurchase = (
  goodsInfoId: string,
  goodsNum: number,
  { businessModel = 'duv', invalid }: Pick<GuestCartItem, 'businessModel' | 'invalid'> = {},
): Promise<boolean> =>
  changeLines((lines) =>
    lines.some((line) => line.goodsInfoId === goodsInfoId)
      ? lines.map((line) => (line.goodsInfoId === goodsInfoId ? { ...line, goodsNum, invalid } : line))
      : [{ businessModel, goodsInfoId, goodsNum, invalid }, ...lines],
  );

export const delPurchase = (goodsInfoIds: readonly string[]): Promise<boolean> => changeLines(without(goodsInfoIds));

/** Replaces SKUs with another one in a single write: both the deletion and the addition happen, or neither. */
export const replacePurchase = (
  goodsInfoIds: readonly string[],
  goodsInfoId: string,
  goodsNum?: number,
  businessModel = 'duv',
): Promise<boolean> =>
  changeLines((lines) => {
    const place = Math.max(
      0,
      lines.findIndex((line) => goodsInfoIds.includes(line.goodsInfoId)),
    );
    const others = without(goodsInfoIds)(lines);
    const newLine = { businessModel, goodsInfoId, goodsNum };
    if (others.some((line) => line.goodsInfoId === goodsInfoId)) return withPieces(newLine)(others);
    return [...others.slice(0, place), newLine, ...others.slice(place)];
  });

/** Remembers which promotion the visitor has chosen for a SKU. */
export const putSkuMarketingCache = (goodsInfoId: string, marketingId: number): Promise<boolean> =>
  write<GoodsMarketingDTO>(cache.SKU_MARKETING_CACHE, (choices) => [
    ...choices.filter((choice) => choice.goodsInfoId !== goodsInfoId),
    { goodsInfoId, marketingId },
  ]);

/** The result of a change on the device, in the form of a server's answer. */
export const onDevice = async (isKept: Promise<boolean>): Promise<ApiResponse> =>
  (await isKept) ? { code: 'K000000' } : { code: '', message: '操作失败' };

/** Deletes the cart from the device once its goods have moved to a customer's cart. */
export const emptyGuestCart = (): Promise<void> => storage.remove(cache.PURCHASE_CACHE, cache.SKU_MARKETING_CACHE);
