import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Place } from './stock';

/** Provinces, cities, districts and, in the largest cities, streets. */
export interface Region {
  addrId: string;
  addrName: string;
  /** "0" for provinces. */
  addrParentId: string;
  /** 0 province, 1 city, 2 district, 3 street. */
  addrLevel: number;
}

// A line of `regions.txt` holds the code and name of a region, then codes and names of its streets.
function read(line: string): Region[] {
  const [code = '', name = '', ...streets] = line.split(' ');
  const level = code.endsWith('0000') ? 0 : code.endsWith('00') ? 1 : 2;
  const parents = ['0', `${code.slice(0, 2)}0000`, `${code.slice(0, 4)}00`];
  return [
    { addrId: code, addrName: name, addrParentId: parents[level] ?? '0', addrLevel: level },
    ...streets.map((street) => ({
      addrId: code + street.slice(0, 3),
      addrName: street.slice(3),
      addrParentId: code,
      addrLevel: 3,
    })),
  ];
}

let tree: { all: Region[]; byId: Map<string, Region>; below: Map<string, Region[]> } | undefined;
/** The region tree. The file is read on the first call. */
export function regions() {
  if (!tree) {
    const all = readFileSync(join(__dirname, 'regions.txt'), 'utf8').trim().split('\n').flatMap(read);
    const below = new Map<string, Region[]>();
    for (const region of all) below.set(region.addrParentId, [...(below.get(region.addrParentId) ?? []), region]);
    tree = { all, byId: new Map(all.map((region) => [region.addrId, region])), below };
  }
  return tree;
}

/** The regions of an address from the province down. Stops at the first one that doesn't lie in the one before. */
export function chain({ provinceId, cityId, areaId, streetId }: Place): Region[] {
  const path: Region[] = [];
  for (const id of [provinceId, cityId, areaId, streetId]) {
    const region = regions().byId.get(String(id));
    if (!region || region.addrParentId !== (path.at(-1)?.addrId ?? '0')) break;
    path.push(region);
  }
  return path;
}

/** Whether the address names a region of every level that exists there. */
export function isComplete(place: Place): boolean {
  const last = chain(place).at(-1);
  return last !== undefined && last.addrLevel >= 2 && !regions().below.has(last.addrId);
}

// Each letter with the first character that sorts under it, then characters that region names pronounce differently.
const FIRST = [...'A阿B八C嚓D哒E妸F发G旮H哈J讥K咔L垃M妈N拏O噢P妑Q七R呥S仨T它W穵X夕Y丫Z帀'.matchAll(/(.)(.)/gu)].map(
  ([, ...pair]) => pair,
);
const READ: Record<string, string> = { 重: 'C', 长: 'C', 厦: 'X' };
const pinyin = new Intl.Collator('zh-Hans-CN-u-co-pinyin');
const letterOf = ({ addrName }: Region): string => {
  const character = addrName.charAt(0);
  return READ[character] ?? FIRST.findLast(([, first = '']) => pinyin.compare(first, character) <= 0)?.[0] ?? '#';
};

/** Groups regions by the first letter of their pinyin. */
export function byLetter(list: Region[]): Record<string, Region[]> {
  const letters = [...new Set(list.map(letterOf))].sort();
  return Object.fromEntries(letters.map((letter) => [letter, list.filter((region) => letterOf(region) === letter)]));
}
