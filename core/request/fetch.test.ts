import { asked, holdClock, pass, world } from '~/test/world';
import { followFront } from '../errand';
import { msg } from '../msg';
import { session } from '../session';
import { cache } from '../storage/keys';
import { storage } from '../storage/storage';
import { succeeded, tipFailure } from './answer';
import { Fetch, requestPool, WHOLE_ADDRESS } from './fetch';

const BUSY = '/mobile/config/busyImage';
const events: unknown[][] = [];
const watched = ['app:tip', 'router: goToNext', 'loginModal:toggleVisible', 'purchaseNum:refresh'] as const;
const offs = watched.map((name) => msg.on(name, (payload: unknown) => events.push([name, payload])));
afterAll(() => offs.forEach((off) => off()));
beforeEach(() => events.splice(0));

describe('answers', () => {
  const tipped = (text: string) => ['app:tip', { text, icon: '' }];
  const INSIDE = 'java.lang.Exception: null';
  const SORRY = '系统繁忙，请稍后再试';
  test.each([
    ['a failing code is left for the caller to tell', { code: 'K1', message: '不行' }, undefined, 'K1', '不行', []],
    [
      'a failing code that is not on the ignore list',
      { code: 'K1', message: '不行' },
      [],
      'K1',
      undefined,
      [tipped('不行')],
    ],
    ['a failing code on the ignore list', { code: 'K1', message: '不行' }, ['K1'], 'K1', '不行', []],
    ['K999996', { code: 'K999996', message: '请稍候' }, undefined, 'K999996', undefined, [tipped('请稍候')]],
    ['HTTP 500', { code: 'K1', message: '坏了', status: 500 }, undefined, 'K1', undefined, [tipped('坏了')]],
    ['an internal error text', { code: 'K1', message: INSIDE }, undefined, 'K1', SORRY, []],
    [
      'HTTP 500 with an internal error text',
      { code: 'K1', message: INSIDE, status: 500 },
      undefined,
      'K1',
      undefined,
      [tipped('您的网络不给力:(')],
    ],
    [
      'HTTP 500, K000001',
      { code: 'K000001', status: 500 },
      undefined,
      'K000001',
      undefined,
      [tipped('您的网络不给力:(')],
    ],
    [
      'HTTP 502 without a code',
      { code: undefined as never, message: 'Bad Gateway', status: 502 },
      undefined,
      'K000001',
      undefined,
      [tipped('您的网络不给力:(')],
    ],
    [
      'HTTP 404 without a code',
      { code: undefined as never, message: 'Not Found', status: 404 },
      undefined,
      'HTTP 404',
      undefined,
      [tipped(SORRY)],
    ],
    ['nonsense', 'nonsense', undefined, 'K000001', '网络错误', []],
    ['no connection', 'no connection', undefined, 'K000001', '网络错误', []],
  ] as const)('%s', async (_name, fault, ignoreCode, code, message, told) => {
    world.sandbox.fail(BUSY, fault);
    const answer = await Fetch(BUSY, { ignoreCode });
    expect([answer.code, answer.message, events]).toEqual([code, message, told]);
    // The caller may tell the reason as well, but the user sees only one message.
    tipFailure(answer);
    expect(events).toHaveLength(1);
  });

  test('a failed request that only adds to a page shows no message', async () => {
    world.sandbox.fail(BUSY, { code: 'K1', message: '坏了', status: 500 });
    await Fetch(BUSY, { isExtra: true });
    expect(events).toEqual([]);
  });

  test('null fields are absent, also in the rows of a list', async () => {
    const context = { list: [{ id: 0, name: null }, null], none: null, no: false, text: '' };
    world.sandbox.fail(BUSY, { code: 'K000000', context });
    expect((await Fetch(BUSY)).context).toEqual({ list: [{ id: 0 }], no: false, text: '' });
  });

  test('kinds, states, switches and amounts that come as texts are read as numbers; ids and codes stay texts', async () => {
    const rows = (one: (n: number) => unknown) => [
      { saleType: one(0), isOpen: one(-1), thirdPlatformTypes: [one(12)], goodsNum: one(1000), price: one(9.5) },
    ];
    const texts = {
      skuId: '12',
      cardNo: '7',
      goodsBuyTypes: '0',
      type: '007',
      flowState: 'PAID',
    };
    world.sandbox.fail(BUSY, { code: 'K000000', context: { ...texts, rows: rows(String) } });
    expect((await Fetch(BUSY)).context).toEqual({ ...texts, rows: rows(Number) });
  });

  test('HTTP 429 closes the login modal and opens the rate-limit screen', async () => {
    world.sandbox.fail(BUSY, { code: 'K1', status: 429 });
    await Fetch(BUSY);
    expect(events.slice(0, 2)).toEqual([
      ['loginModal:toggleVisible', { visible: false }],
      ['router: goToNext', { routeName: 'Sentinel' }],
    ]);
  });

  test.each([
    ['busy', { code: 'K1', status: 429 }, 'Sentinel'],
    ['stopped', { code: 'K1', status: 'STOP_1' }, 'Notice'],
  ])(
    'a %s mall opens its notice also after the user has left the screen that asked',
    async (_what, fault, routeName) => {
      let front = 'goods';
      followFront({ screen: () => front, isInFront: (screen) => screen === front });
      world.sandbox.fail(BUSY, fault as never);
      const answer = Fetch(BUSY);
      front = 'home';
      await answer;
      followFront({ screen: () => undefined, isInFront: () => true });
      expect(events).toContainEqual(['router: goToNext', { routeName }]);
    },
  );

  test.each(['K1', undefined])('a stopped service’s notice is stored and opened, with the code %s', async (code) => {
    world.sandbox.fail(BUSY, { code, message: ['维护中', '请稍后'], status: 'STOP_1' } as never);
    expect(await Fetch(BUSY)).toMatchObject({ status: 'STOP_1', isTold: true });
    expect(await storage.getJson('app:notice')).toEqual(['维护中', '请稍后']);
    expect(events).toEqual([['router: goToNext', { routeName: 'Notice' }]]);
  });

  test.each(['STOP_1', 500, 404])('the code of a success counts for nothing with the status %s', async (status) => {
    world.sandbox.fail(BUSY, { code: 'K000000', status } as never);
    const answer = await Fetch(BUSY, { method: 'POST' });
    expect([succeeded(answer), answer.isTold]).toEqual([false, true]);
  });

  test('a request times out, also for callers that share it; a photo has longer', async () => {
    holdClock();
    requestPool.beginCache('test');
    world.sandbox.fail(BUSY, 'no answer');
    const send = jest.spyOn(globalThis, 'fetch');
    const answers = [Fetch(BUSY), Fetch(BUSY)];
    world.sandbox.fail('/common/uploadResource', { late: 100_000 });
    const photo = Fetch('/common/uploadResource', { method: 'POST', body: new FormData() });
    await pass(20_000);
    const late = { code: 'S-000002', message: '网络超时', undecided: 'unclear' };
    expect(await Promise.all(answers)).toEqual([late, late]);
    // A hanging read frees its connection. An upload is not aborted, as it may have changed something.
    expect(send.mock.calls.map(([, request]) => request?.signal?.aborted)).toEqual([true, undefined]);
    requestPool.stopCache('test');
    await pass(80_000);
    expect((await photo).code).not.toBe('S-000002');
  });

  test.each([
    ['the newer one', { code: 'K000000', context: 'new' }, true],
    ['his own if the newer request has failed', { code: 'K1', context: 'new' }, false],
  ])('of two equal requests the first is answered last: its caller gets %s', async (_what, second, isNew) => {
    holdClock();
    world.sandbox.fail(BUSY, { late: 9_000 }, 1);
    const first = Fetch(BUSY);
    await pass(1_000);
    world.sandbox.fail(BUSY, second, 1);
    void Fetch(BUSY);
    await pass(9_000);
    expect((await first).context === 'new').toBe(isNew);
  });
});

describe('login', () => {
  test('an expired login is cleared, and the modal asks for a new one', async () => {
    Object.assign(session, { token: 'dead', accountToken: 'as dead' });
    await storage.setJson(cache.LOGIN_DATA, { token: 'dead' });
    world.sandbox.fail(BUSY, { code: 'K000015', message: '失效' });
    expect(await Fetch(BUSY)).toEqual({ code: 'K000015', isTold: true, undecided: 'not done' });
    expect([session.token, session.accountToken, await storage.get(cache.LOGIN_DATA)]).toEqual(['', '', '']);
    expect(events).toEqual([
      ['purchaseNum:refresh', undefined],
      ['loginModal:toggleVisible', { needLogin: false }],
    ]);
  });

  test('a request without a token leaves the stored login alone', async () => {
    await storage.set(cache.LOGIN_DATA, 'kept');
    world.sandbox.fail(BUSY, { code: 'K000015' });
    await Fetch(BUSY);
    expect(await storage.get(cache.LOGIN_DATA)).toBe('kept');
    expect(events.map(([name]) => name)).toEqual(['loginModal:toggleVisible']);
  });

  test('a late answer to an old login leaves the new one alone', async () => {
    session.token = 'old';
    world.sandbox.fail(BUSY, { code: 'K000015' });
    const late = Fetch(BUSY);
    session.token = 'new';
    await late;
    expect([session.token, events]).toEqual(['new', []]);
  });

  test.each([
    ['a customer who has logged out', 'c1', '', { code: 'K000001', isTold: true }],
    ['a customer after whom another one has logged in', 'c1', 'c2', { code: 'K000001', isTold: true }],
    ['a visitor who has logged in', '', 'c1', { code: 'K000000', context: '林小满' }],
    ['a customer who is still logged in', 'c1', 'c1', { code: 'K000000', context: '林小满' }],
  ])('an answer for %s', async (_who, before, now, expected) => {
    world.sandbox.fail(BUSY, { code: 'K000000', context: '林小满' });
    session.customerId = before;
    const answer = Fetch(BUSY);
    session.customerId = now;
    const { code, context, isTold } = await answer;
    expect({ code, context, isTold }).toEqual(expected);
  });

  test('another server gets no token, and its answer has no effect on the app', async () => {
    session.token = 'secret';
    world.sandbox.fail(BUSY, { code: 'K000015', status: 429 });
    await Fetch(`http://elsewhere${BUSY}`, {}, WHOLE_ADDRESS);
    expect(world.sandbox.calls[0]?.headers).not.toHaveProperty('Authorization');
    expect([session.token, events]).toEqual(['secret', []]);
  });
});

describe('sharing answers', () => {
  beforeEach(() => requestPool.beginCache('test'));
  afterEach(() => requestPool.stopCache('test'));

  test('outside a window every request is sent', async () => {
    requestPool.stopCache('test');
    await Promise.all([Fetch(BUSY), Fetch(BUSY)]);
    expect(asked()).toHaveLength(2);
  });

  test('inside a window equal calls share one request, then one recent answer, each with its own copy', async () => {
    const [first, second] = await Promise.all([Fetch(BUSY), Fetch(BUSY)]);
    const third = await Fetch(BUSY);
    expect(asked()).toHaveLength(1);
    expect([second, third]).toEqual([first, first]);
    expect(second).not.toBe(first);
  });

  test('an answer is kept for less than 5 seconds', async () => {
    holdClock();
    await Fetch(BUSY);
    await pass(4_999);
    await Fetch(BUSY);
    expect(asked()).toHaveLength(1);
    await pass(1);
    await Fetch(BUSY);
    expect(asked()).toHaveLength(2);
  });

  test('a window that closes later shares answers until then, and the next window starts empty', async () => {
    holdClock();
    await Fetch(BUSY);
    requestPool.stopCache('test', 1_500);
    await pass(1_499);
    await Fetch(BUSY);
    expect(asked()).toHaveLength(1);
    await pass(1);
    requestPool.beginCache('next');
    await Fetch(BUSY);
    expect(asked()).toHaveLength(2);
    requestPool.stopCache('next');
  });

  test('a request that changes something is always sent, and makes all shared answers out of date', async () => {
    world.sandbox.fail(BUSY, { code: 'K000000' });
    await Fetch(BUSY);
    const late = Fetch(`${BUSY}?late`);
    await Promise.all([Fetch(BUSY, { method: 'PUT' }), Fetch(BUSY, { method: 'put' })]);
    await late;
    await Fetch(BUSY);
    await Fetch(`${BUSY}?late`);
    expect(world.sandbox.calls.map(({ url, headers }) => headers?.originalmethod ?? url.slice(BUSY.length))).toEqual([
      '',
      '?late',
      'putMethod',
      'putMethod',
      '',
      '?late',
    ]);
  });

  test('an answer is not shared with another login', async () => {
    session.token = 'one';
    await Fetch(BUSY);
    session.token = 'two';
    await Fetch(BUSY);
    expect(asked()).toHaveLength(2);
  });
});
