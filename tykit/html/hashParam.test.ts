/*
 * Pins how a path's query is read: decoded, cut off at a later "#", and empty without a query or a
 * path.
 */
import { getHashParam } from './hashParam';

test.each([
  ['pages/store/index?storeId=12&name=%E8%8C%B6', { storeId: '12', name: '茶' }],
  ['#/store?storeId=12#top', { storeId: '12' }],
  ['pages/store/index', {}],
  [undefined, {}],
])('%s', (path, expected) => expect(getHashParam(path)).toEqual(expected));
