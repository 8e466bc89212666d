import { cache } from '../../../core/storage/keys';
import { storage } from '../../../core/storage/storage';

/** A line of the cart that a visitor has on the device. The server is sent these records as they are. */
interface GuestLine {
  businessModel?: string;
  goodsInfoId: string;
  /** Without a count it is one piece. */
  goodsNum?: number;
}
type Change = (lines: GuestLine[]) => GuestLine[];

export async function guestLines(): Promise<GuestLine[]> {
  const stored = await storage.getJson<GuestLine[]>(cache.PURCHASE_CACHE);
  return Array.isArray(stored) ? stored : [];
}

let last: Promise<unknown> = Promise.resolve();

/** Changes are written one after the other. Gives false when the device could not keep the cart. */
function write(change: Change): Promise<boolean> {
  const written = last
    .then(async () => {
      await storage.setJson(cache.PURCHASE_CACHE, change(await guestLines()));
      return true;
    })
    .catch(() => false);
  last = written;
  return written;
}

const without =
  (goodsInfoIds: readonly string[]): Change =>
  (lines) =>
    lines.filter(({ goodsInfoId }) => !goodsInfoIds.includes(goodsInfoId));

/** More pieces of a SKU that is there, or a new line before the others. */
const withPieces =
  (added: GuestLine): Change =>
  (lines) => {
    const known = lines.find(({ goodsInfoId }) => goodsInfoId === added.goodsInfoId);
    if (!known) return [added, ...lines];
    const goodsNum = (known.goodsNum || 1) + (added.goodsNum || 1);
    return lines.map((line) => (line === known ? { ...line, goodsNum } : line));
  };

export const postPurchase = (goodsInfoId: string, goodsNum?: number, businessModel = 'duv'): Promise<boolean> =>
  write(withPieces({ businessModel, goodsInfoId, goodsNum }));

export const delPurchase = (goodsInfoIds: readonly string[]): Promise<boolean> => write(without(goodsInfoIds));

/** Puts a SKU in the place of others: both happens, or neither. */
export const replacePurchase = (
  goodsInfoIds: readonly string[],
  goodsInfoId: string,
  goodsNum?: number,
  businessModel = 'duv',
): Promise<boolean> =>
  write((lines) => {
    const place = Math.max(
      0,
      lines.findIndex((line) => goodsInfoIds.includes(line.goodsInfoId)),
    );
    const others = without(goodsInfoIds)(lines);
    const added = { businessModel, goodsInfoId, goodsNum };
    if (others.some((line) => line.goodsInfoId === goodsInfoId)) return withPieces(added)(others);
    return [...others.slice(0, place), added, ...others.slice(place)];
  });
