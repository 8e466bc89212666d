import { asked, world } from '../../test/world';
import { msg } from '../msg';
import { session } from '../session';
import { cache } from '../storage/keys';
import { storage } from '../storage/storage';
import { Fetch, requestPool, WHOLE_ADDRESS } from './fetch';

const BUSY = '/mobile/config/busyImage';
const events: unknown[][] = [];
const watched = ['app:tip', 'router: goToNext', 'loginModal:toggleVisible', 'purchaseNum:refresh'] as const;
const offs = watched.map((name) => msg.on(name, (payload: unknown) => events.push([name, payload])));
afterAll(() => offs.forEach((off) => off()));
beforeEach(() => events.splice(0));

const outcome = (promise: Promise<unknown>) =>
  promise.then(
    (answer) => ['resolves', (answer as { code: string }).code],
    (answer) => ['rejects', (answer as { code: string }).code],
  );

describe('answers', () => {
  const tipped = (text: string) => ['app:tip', { text, icon: '' }];
  test.each([
    ['a failing code', { code: 'K1', message: '不行' }, false, ['resolves', 'K1'], []],
    ['a failing code, to be told', { code: 'K1', message: '不行' }, [], ['resolves', 'K1'], [tipped('不行')]],
    ['a failing code on the list', { code: 'K1', message: '不行' }, ['K1'], ['resolves', 'K1'], []],
    ['a failing code, strict', { code: 'K1', message: '不行' }, true, ['rejects', 'K1'], [tipped('不行')]],
    ['K999996', { code: 'K999996', message: '请稍候' }, false, ['resolves', 'K999996'], [tipped('请稍候')]],
    ['HTTP 500', { code: 'K1', message: '坏了', status: 500 }, false, ['rejects', 'K1'], [tipped('坏了')]],
    [
      'HTTP 500, K000001',
      { code: 'K000001', status: 500 },
      false,
      ['rejects', 'K000001'],
      [tipped('您的网络不给力:(')],
    ],
    ['nonsense', 'nonsense', false, ['rejects', 'K000001'], []],
    ['no connection', 'no connection', false, ['rejects', 'K000001'], []],
  ] as const)('%s', async (_name, fault, ignoreCode, expected, told) => {
    world.sandbox.fail(BUSY, fault);
    expect(await outcome(Fetch(BUSY, {}, undefined, ignoreCode))).toEqual(expected);
    expect(events).toEqual(told);
  });

  test('HTTP 429 closes the login modal and opens the rate-limit screen', async () => {
    world.sandbox.fail(BUSY, { code: 'K1', status: 429 });
    expect(await outcome(Fetch(BUSY))).toEqual(['rejects', 'K1']);
    expect(events.slice(0, 2)).toEqual([
      ['loginModal:toggleVisible', { visible: false }],
      ['router: goToNext', { routeName: 'Sentinel' }],
    ]);
  });

  test('a stopped service keeps its notice and opens it', async () => {
    world.sandbox.fail(BUSY, { code: 'K1', message: ['维护中', '请稍后'], status: 'STOP_1' } as never);
    expect(await outcome(Fetch(BUSY))).toEqual(['resolves', 'K1']);
    expect(await storage.getJson('app:notice')).toEqual(['维护中', '请稍后']);
    expect(events).toEqual([['router: goToNext', { routeName: 'Notice' }]]);
  });

  test('the sender stops waiting after the time-out, without a tip', async () => {
    jest.useFakeTimers();
    world.sandbox.fail(BUSY, 'no answer');
    const answer = outcome(Fetch(BUSY));
    await jest.advanceTimersByTimeAsync(20_000);
    expect(await answer).toEqual(['resolves', 'S-000002']);
    expect(events).toEqual([]);
    jest.useRealTimers();
  });
});

describe('login', () => {
  test('an expired login is cleared, and the modal asks for a new one', async () => {
    Object.assign(session, { token: 'dead', accountToken: 'as dead' });
    await storage.setJson(cache.LOGIN_DATA, { token: 'dead' });
    world.sandbox.fail(BUSY, { code: 'K000015', message: '失效' });
    expect(await outcome(Fetch(BUSY))).toEqual(['resolves', 'K000015']);
    expect([session.token, session.accountToken, await storage.get(cache.LOGIN_DATA)]).toEqual(['', '', '']);
    expect(events).toEqual([
      ['purchaseNum:refresh', undefined],
      ['loginModal:toggleVisible', { callBack: expect.any(Function), needLogin: false }],
    ]);
  });

  test('a late answer to an old login leaves the new one alone', async () => {
    session.token = 'old';
    world.sandbox.fail(BUSY, { code: 'K000015' });
    const late = Fetch(BUSY);
    session.token = 'new';
    await late;
    expect([session.token, events]).toEqual(['new', []]);
  });

  test('another server gets no token, and its answer steers nothing', async () => {
    session.token = 'secret';
    world.sandbox.fail(BUSY, { code: 'K000015', status: 429 });
    await outcome(Fetch(`http://elsewhere${BUSY}`, {}, WHOLE_ADDRESS));
    expect(world.sandbox.calls[0]?.headers).not.toHaveProperty('Authorization');
    expect([session.token, events]).toEqual(['secret', []]);
  });
});

describe('sharing requests', () => {
  afterEach(() => requestPool.stopCache('test'));

  test('outside a window every call sends its own request', async () => {
    await Promise.all([Fetch(BUSY), Fetch(BUSY)]);
    expect(asked()).toHaveLength(2);
  });

  test('inside a window equal calls share one request, then one recent answer, each with its own copy', async () => {
    requestPool.beginCache('test');
    const [first, second] = await Promise.all([Fetch(BUSY), Fetch(BUSY)]);
    const third = await Fetch(BUSY);
    expect(asked()).toHaveLength(1);
    expect([second, third]).toEqual([first, first]);
    expect(second).not.toBe(first);
    requestPool.stopCache('test');
    requestPool.beginCache('test');
    await Fetch(BUSY);
    expect(asked()).toHaveLength(2);
  });

  test('a kept answer is replayed for less than 5 seconds', async () => {
    requestPool.beginCache('test');
    const clock = jest.spyOn(Date, 'now').mockReturnValue(10_000);
    await Fetch(BUSY);
    clock.mockReturnValue(14_999);
    await Fetch(BUSY);
    expect(asked()).toHaveLength(1);
    clock.mockReturnValue(15_000);
    await Fetch(BUSY);
    expect(asked()).toHaveLength(2);
    clock.mockRestore();
  });

  test('neither another login nor another verb is served the answer', async () => {
    requestPool.beginCache('test');
    world.sandbox.fail(BUSY, { code: 'K1' });
    session.token = 'one';
    await Fetch(BUSY, { method: 'POST', body: '{}' });
    await Fetch(BUSY, { method: 'DELETE', body: '{}' });
    session.token = 'two';
    await Fetch(BUSY, { method: 'POST', body: '{}' });
    expect(world.sandbox.calls.map(({ headers }) => [headers?.originalmethod, headers?.Authorization])).toEqual([
      [undefined, 'Bearer one'],
      ['delMethod', 'Bearer one'],
      [undefined, 'Bearer two'],
    ]);
  });

  test('every upload is sent', async () => {
    requestPool.beginCache('test');
    world.sandbox.fail(BUSY, { code: 'K000000' });
    const upload = () => Fetch(BUSY, { method: 'POST', body: new FormData() });
    await Promise.all([upload(), upload()]);
    await upload();
    expect(asked()).toHaveLength(3);
  });
});
