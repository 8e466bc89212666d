import { isSameId } from '~/core/util/sameId';
import type { CardCategory } from '~/tykit/biz/cards/cardCategories';

/** Whether two categories have the same parent. Without known parents their ids must share the first two thirds. */
export function isSameFamily(one: CardCategory, other: CardCategory): boolean {
  for (const key of ['parentId', 'secondCateId'] as const)
    if (one[key] && other[key]) return isSameId(one[key], other[key]);
  const [id, otherId] = [String(one.cateId), String(other.cateId)];
  const begin = Math.floor((id.length * 2) / 3);
  return id.length === otherId.length && id.slice(0, begin) === otherId.slice(0, begin);
}

/** A name for a round button: two lines of two characters. `isCut` tells that the name is longer. */
export function shortName(name = ''): { text: string; isCut: boolean } {
  const characters = [...name];
  const text = [characters.slice(0, 2), characters.slice(2, 4)].map((line) => line.join('')).filter(Boolean);
  return { text: text.join('\n'), isCut: characters.length > 4 };
}
