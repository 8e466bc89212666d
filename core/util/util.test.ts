import { holdClock, pass } from '~/test/world';
import { Base64 } from './base64';
import { formatBy, formatDate, toDate } from './date';
import { add, div, mul, sub } from './decimal';
import { deepEqual, keepSame } from './equal';
import {
  addZero,
  addZeroFloor,
  calcEvaluateNum,
  calcFavorableRate,
  countInTenths,
  fmoney,
  goodsSalesNum,
  parseNumber,
  toFixed2,
} from './format';
import { withExtras } from './inTime';
import { pause } from './pause';
import { checkPasswordType, isOlderVersion, lxStr, safeMobile, safeNameAndMobile, sameStr } from './text';

test('decimals are exact', () => {
  expect([add(0.1, 0.2), sub(1, 0.9), mul(0.1, 3), div(0.3, 0.1), mul(19.9, 100), add(1e-7, 1)]).toEqual([
    0.3, 0.1, 0.3, 3, 1990, 1.0000001,
  ]);
  expect([add(undefined, 2), sub(null, 2), mul(undefined, 2)]).toEqual([2, -2, 0]);
});

test.each([
  [addZero(1.239), '1.24'],
  [addZero(1.005), '1.01'],
  [addZero(-1.005), '-1.01'],
  [addZero(), '0.00'],
  [addZeroFloor(1.239), '1.23'],
  [toFixed2(1.239), '1.23'],
  [toFixed2('5'), '5.00'],
  [parseNumber(2.5), '3'],
  [fmoney('¥1,234.5'), '1234.50'],
  [fmoney('¥1,234.5', 2, true), '1,234.50'],
  [fmoney(-123, 2, true), '-123.00'],
  [fmoney('暂无'), '0.00'],
  [fmoney(0.3 - 0.2 - 0.1), '0.00'],
  [goodsSalesNum(9_999), 9_999],
  [goodsSalesNum(10_000), '1万+'],
  [goodsSalesNum(99_999), '9.9万+'],
  [goodsSalesNum(100_000), '10万+'],
  [goodsSalesNum(10_000_000), '999万+'],
  [countInTenths(0), '暂无'],
  [countInTenths(9_999), 9_999],
  [countInTenths(10_000), '1.0万+'],
  [calcEvaluateNum(0), '暂无'],
  [calcEvaluateNum(12_345), '1.2万+'],
  [calcFavorableRate(0, 0), '100'],
  [calcFavorableRate(4, 3), '75'],
])('%s', (written, expected) => expect(written).toBe(expected));

test('dates are written by their pattern, in the mall’s time zone', () => {
  const time = Date.UTC(2023, 3, 5, 1, 7, 3);
  expect(formatDate(time)).toBe('2023-04-05 09:07:03');
  expect(formatDate('2023-04-05 09:07:03.0')).toBe('2023-04-05 09:07:03');
  expect(toDate('2023-04-05 09:07:03').getTime()).toBe(time);
  expect(formatBy(time, 'yy/M/d')).toBe('23/4/5');
  expect(formatBy('没有日期', 'yyyy')).toBe('');
});

test('numbers and names are masked', () => {
  expect([safeMobile('13812345678'), safeMobile('1234'), safeMobile(undefined)]).toEqual([
    '138****5678',
    '1234',
    undefined,
  ]);
  expect([safeNameAndMobile('13812345678'), safeNameAndMobile('林小满的小店铺真好')]).toEqual([
    '138****5678',
    '林小满的小店铺真好',
  ]);
});

test.each([
  ['aab1122!', true, true, true],
  ['aaab1234', false, false, true],
  ['abcx9175', true, false, true],
  ['97531acegi', true, true, true],
  ['onlyletter', true, true, false],
  ['a1', true, true, false],
])('password %s', (password, noRepeat, noRun, mixed) => {
  expect([sameStr(password), lxStr(password), checkPasswordType(password)]).toEqual([noRepeat, noRun, mixed]);
});

test('versions are compared number by number', () => {
  expect([
    isOlderVersion('1.9.0', '1.10.0'),
    isOlderVersion('1.10.0', '1.9.0'),
    isOlderVersion('2.1', '2.1.0'),
  ]).toEqual([true, false, false]);
});

test('absent equals null, but a list is no record', () => {
  expect(deepEqual({ a: undefined }, { a: null })).toBe(true);
  expect(deepEqual([1], { 0: 1 })).toBe(false);
  expect(deepEqual({ a: [1, { b: 2 }] }, { a: [1, { b: 3 }] })).toBe(false);
  expect(deepEqual({ a: 1 }, { b: 1 })).toBe(false);
  expect(deepEqual({ a: undefined }, { b: 1 })).toBe(false);
});

test('Base64 gives every text back', () => {
  const base64 = new Base64();
  for (const text of ['a', '密码?>~', '13812345678']) {
    expect(base64.decode(base64.encode(text))).toBe(text);
    expect(base64.urlDecode(base64.urlEncode(text))).toBe(text);
  }
  expect([base64.urlEncode('a'), base64.urlEncode('~~~???')]).toEqual(['YQ==', 'fn5-Pz8_']);
});

test('unchanged parts of a new value are the same objects as before', () => {
  const before = { lines: [{ id: 1, tags: ['a'] }, { id: 2 }], total: 3 };
  const after = keepSame(before, {
    lines: [
      { id: 1, tags: ['a'] },
      { id: 2, count: 1 },
    ],
    total: 4,
  });
  expect(after).toEqual({
    lines: [
      { id: 1, tags: ['a'] },
      { id: 2, count: 1 },
    ],
    total: 4,
  });
  expect(after.lines[0]).toBe(before.lines[0]);
  expect(keepSame(before, structuredClone(before))).toBe(before);
  expect(keepSame({ a: 1, b: 2 }, { a: 1 })).toEqual({ a: 1 });
});

test('data that only adds to a page is not missing on a slow line, and holds the page up for a moment only', async () => {
  holdClock();
  const late = (milliseconds: number) => pause(milliseconds).then(() => milliseconds);
  const all = withExtras(late(5_000), late(5_100), late(60_000));
  await pass(8_000);
  expect(await Promise.race([all, 'still waits'])).toEqual([5_000, 5_100, undefined]);
});
