import { holdClock, world } from '~/test/world';
import { TYkit } from './TYkit';

describe('taps', () => {
  beforeEach(holdClock);

  /** Calls the wrapped function at these times. Returns when it ran, and with which call's time. */
  function runs(wrap: (run: (asked: number) => void) => (asked: number) => void, times: number[]) {
    const ran: [asked: number, at: number][] = [];
    const start = Date.now();
    const tap = wrap((asked) => ran.push([asked, Date.now() - start]));
    for (const time of times) {
      jest.advanceTimersByTime(time - (Date.now() - start));
      tap(time);
    }
    jest.runAllTimers();
    return ran;
  }

  test('`onceFunc` runs the first tap only, until there was a pause', () => {
    expect(runs(TYkit.onceFunc, [0, 500, 1_000, 1_900])).toEqual([
      [0, 0],
      [1_900, 1_900],
    ]);
  });
  test('`delayFunc` runs only the last call of a burst, after a pause', () => {
    expect(runs(TYkit.delayFunc, [0, 100, 200])).toEqual([[200, 500]]);
  });
});

test.each([
  ['23812345678', '无效的手机号', TYkit.testTel],
  [undefined, '请填写手机号', TYkit.testTel],
  ['pass【1】', undefined, TYkit.testPass],
  ['short', '密码仅限6-16位字母、数字或特殊字符', TYkit.testPass],
  ['12345', '验证码必须为6位数字', TYkit.testVerificationCode],
  ['abcd1234', '请填写正确的邀请码', TYkit.testInviteCode],
  ['', '请输入密码', TYkit.testLoginPass],
  [undefined, undefined, TYkit.testLoginPass],
])('typed %p: %p', (text, fault, check) => {
  expect([check(text), world.tips]).toEqual([!fault, fault ? [fault] : []]);
});

test('descriptions fit the page', () => {
  expect(
    TYkit.formatRichText('<p style="width:900px;"><img src="a" width="900" style=\'height:1px\' height="9"></p>'),
  ).toBe(
    '<p style="max-width:100%;"><img style="max-width:calc(100% - 24px);height:auto;margin-top:0;margin-bottom:0;" src="a"></p>',
  );
  const module = '.ssd-module-wrap .M7{width:750px;height:301px}.ssd-module-wrap .W7I2{left:10px;font-size:25px}';
  expect(TYkit.formatRichText(module)).toBe(
    '.ssd-module-wrap .M7{width: 365px;height:151px}.ssd-module-wrap .W7I2{left: 5.00px;font-size: 12.50px}',
  );
  const outside = '<style>.ssd-module-mobile-wrap{width:750px; height:300px}';
  expect(TYkit.formatRichText(outside)).toBe('<style>.ssd-module-mobile-wrap{width:726px;height:290px}');
});
