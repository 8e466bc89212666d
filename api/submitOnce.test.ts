import { getNetworkStateAsync } from 'expo-network';
import { beginLogin, endLogin } from '../core/login';
import { session } from '../core/session';
import { storage } from '../core/storage/storage';
import { answerAlert, emitted, logIn, pass, world } from '../test/world';
import { forgetOldTries } from './lostTries';
import * as clock from './serverClock';
import { noteServerTime, serverNow } from './serverClock';
import { known, type Submission, submitOnce } from './submitOnce';

jest.mock('expo-network', () => ({ getNetworkStateAsync: jest.fn(async () => ({ isConnected: true })) }));

const DONE = { code: 'K000000', context: 'new' };
const LOST = { code: 'K000001', message: '网络错误', undecided: 'unclear' };
const REFUSED = { code: 'K1', message: '库存不足' };

/** After a minute the mall can no longer be working on a request, and it may be sent again. */
const aMinuteLater = () => noteServerTime(serverNow() + 60_000);

/** Submits an order. `sent` are the answers to the submission, `seen` those to the search for it; `log` lists the calls. */
function order(
  sent: object[],
  seen: object[] = [],
  what: Submission<string, string[]>['what'] = ['order', 1],
  other: Partial<Submission<string, string[]>> = {},
) {
  const log: string[] = [];
  const next = (name: string, answers: object[]) => async () => {
    log.push(name);
    await pass(1);
    return answers.shift() as never;
  };
  const press = () =>
    submitOnce<string, string[]>({
      what,
      send: next('send', sent),
      lookUp: next('look', seen),
      find: ([made]) => made,
      place: '订单',
      route: { routeName: 'OrderList' },
      done: (made) => log.push(`done ${made}`),
      ...other,
    });
  return { press, log };
}
const found = (...context: string[]) => ({ code: 'K000000', context });
const UNKNOWN = '没有收到结果，可能已经成功，请先查看订单';

test('quick presses send one order; a refused one can be sent again', async () => {
  const { press, log } = order([REFUSED, DONE]);
  await Promise.all([press(), press()]);
  expect(log).toEqual(['send']);
  expect(world.tips).toEqual(['正在提交，请稍候', '库存不足']);
  await press();
  expect(log).toEqual(['send', 'send', 'done new']);
});

test.each([
  ['was carried out', found('old'), ['look', 'done old'], 1],
  ['was not carried out', found(), ['look', 'send', 'done new'], 1],
  ['can’t be looked up', LOST, ['look'], 2],
  ['may not be looked up', REFUSED, ['look'], 2],
])(
  'without an answer the user is told at once; the next attempt finds that the order %s',
  async (_name, seen, then, times) => {
    await order([LOST]).press();
    expect(world.alerts).toEqual([UNKNOWN]);
    await answerAlert('查看订单');
    expect(world.opened).toEqual([{ by: 'push', routeName: 'OrderList' }]);
    // This stands for another screen, or for the app after a restart.
    const { press, log } = order([DONE], [seen]);
    aMinuteLater();
    await press();
    expect(log).toEqual(then);
    expect(world.alerts).toHaveLength(times);
  },
);

test('a request that the mall may still be working on is not sent again, unless it never left the phone or does no harm', async () => {
  const { press, log } = order([LOST, DONE], [found()]);
  await press();
  await press();
  expect([log, world.alerts.at(-1)]).toEqual([['send', 'look'], '上次的提交还没有结果，请一分钟后再试，或先查看订单']);
  jest.mocked(getNetworkStateAsync).mockResolvedValueOnce({ isConnected: false });
  const unsent = order([LOST, DONE], [found()], ['order', 2]);
  await unsent.press();
  await unsent.press();
  expect(unsent.log).toEqual(['send', 'look', 'send', 'done new']);
  const change = order([LOST, DONE], [], ['address', 1], { isHarmless: true });
  await change.press();
  await change.press();
  expect(change.log).toEqual(['send', 'send', 'done new']);
});

test('the mall’s own reason for a failure is told, and the result is looked up before anything is sent again', async () => {
  const { press, log } = order([{ ...LOST, message: '余额支付维护中' }], [found('old')]);
  await press();
  expect([world.tips, world.alerts]).toEqual([['余额支付维护中'], []]);
  await press();
  expect(log).toEqual(['send', 'look', 'done old']);
});

test.each([
  ['a time', { find: ([time]: string[], isNew: (time?: string) => boolean) => (isNew(time) ? 'old' : undefined) }],
  ['a list', { find: () => known<string>(undefined) }],
  ['a record', { find: ([made]: string[]) => (made as string).trim() }],
])('if the look-up lacks %s that would show the result, nothing is sent again', async (_name, lacking) => {
  jest.spyOn(console, 'error').mockReturnValue();
  await order([LOST]).press();
  const { press, log } = order([DONE], [found()], undefined, lacking);
  await press();
  expect([log, world.alerts]).toEqual([['look'], [UNKNOWN, UNKNOWN]]);
});

test.each([
  [
    'a user who may have wanted one more is told that it was the one before',
    '上次的提交已成功，没有重复提交',
    '2099-01-01',
  ],
  ['something that can be done only once needs no message', undefined, undefined],
])('the earlier try has succeeded: %s', async (_what, told, time) => {
  await order([LOST]).press();
  const find = ([made]: string[], isNew: (time: string) => boolean) => (!time || isNew(time) ? made : undefined);
  await order([], [found('old')], undefined, { find }).press();
  expect(world.tips).toEqual(told ? [told] : []);
});

test('after a refusal, and after an unknown result, the screen loads again', async () => {
  const { press } = order([REFUSED, LOST]);
  await press();
  expect(emitted('router: renewFront')).toHaveLength(1);
  await press();
  await answerAlert('知道了');
  expect(emitted('router: renewFront')).toHaveLength(2);
});

test('a day later the same order is a new one, also if the result of the first is unknown', async () => {
  await order([LOST]).press();
  noteServerTime(Date.now() + 25 * 3_600_000);
  const { press, log } = order([DONE], [REFUSED]);
  await press();
  expect(log).toEqual(['send', 'done new']);
});

test('an order is found again on a phone whose date is days ahead, before the mall’s time is known', async () => {
  const { press, log } = order([LOST], [found('old')]);
  await press();
  const now = serverNow();
  noteServerTime(now + 2 * 24 * 3_600_000);
  jest.spyOn(clock, 'ensureServerClock').mockImplementationOnce(async () => noteServerTime(now));
  await press();
  expect(log).toEqual(['send', 'look', 'done old']);
});

test('a start of the app deletes old notes about lost answers, but no new one because the phone is days ahead', async () => {
  await order([LOST]).press();
  noteServerTime(Date.now() + 2 * 24 * 3_600_000);
  await forgetOldTries();
  expect(await storage.keys()).toEqual(['unanswered@@order@1']);
  noteServerTime(Date.now() + 31 * 24 * 3_600_000);
  await forgetOldTries();
  expect(await storage.keys()).toEqual([]);
});

test('a lost answer holds back neither another order nor another customer', async () => {
  await order([LOST]).press();
  const other = order([DONE], [], ['order', 2]);
  await other.press();
  session.customerId = 'c2';
  const another = order([DONE]);
  await another.press();
  expect([other.log, another.log]).toEqual([
    ['send', 'done new'],
    ['send', 'done new'],
  ]);
});

test.each(['order', 'points coupon'])(
  'who logs out and in again after a lost answer does not buy his %s twice',
  async (kind) => {
    await logIn();
    await order([LOST], [], [kind, 1]).press();
    const login = { token: session.token, customerId: session.customerId };
    endLogin();
    beginLogin(login);
    const { press, log } = order([DONE], [found('old')], [kind, 1]);
    await press();
    expect(log).toEqual(['look', 'done old']);
  },
);

test('a customer who logs out while his order is being sent leaves no message, and a note only if the result is unknown', async () => {
  for (const answer of [LOST, DONE]) {
    await logIn();
    const send = async () => {
      endLogin();
      beginLogin({ token: 'another', customerId: 'c2' });
      return answer as never;
    };
    await order([], [], ['order', answer.code], { send }).press();
  }
  expect(world.alerts).toEqual([]);
  const notes = (await storage.keys()).filter((key) => key.startsWith('unanswered'));
  expect(notes).toEqual([`unanswered@c1001@order@${LOST.code}`]);
});

test('an order is found again on a phone whose clock is fast, although the app was started without a network', async () => {
  const mallsTime = Date.now() - 10 * 60_000;
  world.sandbox.fail('GET /system/queryServerTime', { code: 'K000000', context: mallsTime });
  const log: string[] = [];
  // A new start of the app, which doesn't know the server's time yet.
  let app = {} as typeof import('./submitOnce');
  jest.isolateModules(() => {
    app = require('./submitOnce');
  });
  const press = () =>
    app.submitOnce<string, number>({
      what: ['order', 1],
      send: async () => ({ ...LOST, undecided: 'unclear' }),
      lookUp: async () => ({ code: 'K000000', context: mallsTime }),
      find: (time, isNew) => isNew(time) && 'old',
      place: '订单',
      done: (made) => log.push(made),
    });
  await press();
  await press();
  expect(log).toEqual(['old']);
});
