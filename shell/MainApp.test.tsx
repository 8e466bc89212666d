import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import type { LoginRecord } from '../api/records/account';
import type { Events } from '../core/events';
import type { InFront } from '../core/events/router';
import { beginLogin, expireLogin } from '../core/login';
import { msg } from '../core/msg';
import { session } from '../core/session';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import { splash } from '../platform/splash';
import { asked, emitted, holdClock, logIn, pass, world } from '../test/world';
import { askDetails } from '../tykit/biz/account/incomplete';
import { pageReplace } from '../tykit/biz/pages/pageReplace';
import MainApp from './MainApp';
import { container } from './navigation/container';
import { getActiveRoute } from './navigation/state';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
// The overlays have tests of their own.
jest.mock('./overlays', () => ({ Overlays: () => null }));
const mockStarted: string[] = [];
// Screens that only show their name, and note when they start.
jest.mock('./routes', () => {
  const { Text } = jest.requireActual('react-native');
  const { useEffect } = jest.requireActual('react');
  const Screen = ({ route: { name } }: { route: { name: string } }) => {
    useEffect(() => void mockStarted.push(name), [name]);
    return <Text>{name}</Text>;
  };
  const screen = async () => ({ default: Screen });
  const { routes } = jest.requireActual('./routes');
  return { routes: Object.fromEntries(Object.keys(routes).map((name) => [name, screen])) };
});

type Sent = { [Name in keyof Events]-?: [name: Name, payload?: Events[Name]] }[keyof Events];
const send = async (...events: Sent[]) => {
  for (const [name, payload] of events) await act(async () => msg.emit(name, payload as never));
};
const goods = (skuId: string): Sent => ['router: goToNext', { routeName: 'GoodsDetail', skuId }];
const page: Sent = ['router: goToNext', { routeName: 'PageLink', pageCode: 'p1' }];
const orders: Sent = ['router: goToNext', { routeName: 'OrderList' }];
const order: Sent = ['router: goToNext', { routeName: 'OrderDetail', oId: 'o1' }];
const login: Sent = ['router: goToNext', { routeName: 'Login' }];
const home: Sent = ['router: replace', { routeName: 'Main' }];
const loggedIn: Sent = ['router: afterLogin', { isAwaited: false }];
const cart: Sent = ['router: goToNext', { routeName: 'PurchaseOrder' }];

const state = () => container.getRootState();
const names = () => state()?.routes.map(({ name }) => name) ?? [];
const front = () => getActiveRoute(state());

/** Sets the server's tabs, which follow the home tab. */
function setBar(...bottomNavItems: { link: string; title: unknown }[]): void {
  const context = { bottomNavMobileVO: { bottomNavItems } };
  world.sandbox.fail('/hoverNavMobile/bottomNav', { code: 'K000000', context });
}

async function open() {
  render(<MainApp />);
  await screen.findAllByText('Main');
}

describe('moving', () => {
  beforeEach(logIn);

  test.each<[string, Sent[], string[], string?]>([
    ['an open screen is returned to', [goods('1'), orders, goods('1')], ['Main', 'GoodsDetail']],
    ['other goods get a screen of their own', [goods('1'), goods('2')], ['Main', 'GoodsDetail', 'GoodsDetail']],
    ['a page link always opens a new screen', [page, page], ['Main', 'PageLink', 'PageLink']],
    ['push', [orders, ['router: push', { routeName: 'OrderList' }]], ['Main', 'OrderList', 'OrderList']],
    ['replace', [orders, ['router: replace', { routeName: 'Login' }]], ['Main', 'Login']],
    [
      'replace by the screen below',
      [orders, page, ['router: replace', { routeName: 'OrderList' }]],
      ['Main', 'OrderList'],
    ],
    [
      'replace by the list below, after a payment',
      [orders, page, ['router: replace', { routeName: 'OrderList', orderPay: true }]],
      ['Main', 'OrderList'],
    ],
    ['back', [orders, page, ['router: back']], ['Main', 'OrderList']],
    ['back from the bottom', [['router: back']], ['Main']],
    ['to the bottom', [orders, page, ['router: backToTop']], ['Main']],
    ['a tab lies at the bottom', [orders, page, cart], ['Main'], 'PurchaseOrder'],
    ['back from a submitted order to the cart', [page, orders, ['router: backKey']], ['Main'], 'PurchaseOrder'],
    [
      'back from a submitted order to the goods',
      [goods('1'), orders, page, ['router: backKey']],
      ['Main', 'GoodsDetail'],
    ],
    ['back from a submitted order with nothing below it', [orders, ['router: backKey']], ['Main']],
    ['a reset opens the login', [orders, ['router: reset']], ['Main', 'Login']],
    ['after an account was cancelled', [orders, ['router: cancellation']], ['CancellationSuccess']],
    ['a login returns to the screen below it', [orders, login, loggedIn], ['Main', 'OrderList']],
    ['a login over a tab that nothing waits for leads home', [cart, login, loggedIn], ['Main'], 'Main'],
    ['home after an account was cancelled', [['router: cancellation'], home], ['Main']],
    ['home instead of the screen in front', [orders, page, home], ['Main']],
    ['a customer logs out', [orders, ['router: clear']], ['Main']],
    ['a customer changes while logging in', [orders, login, ['router: clear']], ['Main', 'Login']],
  ])('%s', async (_name, events, expected, inFront = expected.at(-1)) => {
    await open();
    await send(...events);
    expect([names(), session.currentRouteName]).toEqual([expected, inFront]);
  });

  test.each<[string, Sent[], Sent, string[]]>([
    ['the screen in front', [orders, order], ['router: refresh'], ['OrderDetail']],
    ['a tab in front', [cart], ['router: refresh'], ['PurchaseOrder']],
    ['the cart, on the way back from an order', [cart, page, orders], ['router: backKey'], ['PurchaseOrder']],
  ])('starts again: %s', async (_name, before, event, expected) => {
    await open();
    await send(...before);
    mockStarted.splice(0);
    await send(event);
    expect(mockStarted).toEqual(expected);
  });

  test('a covered screen whose data has changed restarts when the user returns to it', async () => {
    await open();
    await send(order, orders);
    mockStarted.splice(0);
    await send(['order:refresh']);
    expect(mockStarted).toEqual([]);
    await send(['router: back']);
    expect(mockStarted).toEqual(['OrderDetail']);
  });

  test('after an expired login only screens without any input restart', async () => {
    await open();
    await send(orders);
    fireEvent(screen.getByText('OrderList'), 'focus');
    await send(order);
    mockStarted.splice(0);
    const { customerId } = session;
    expireLogin(session.token);
    await act(async () => void beginLogin({ token: 'new', customerId }));
    await send(['router: back']);
    expect(mockStarted).toEqual(['OrderDetail']);
  });

  test('after a login a visitor’s screens restart, each when it comes to the front', async () => {
    Object.assign(session, { token: '', customerId: '' });
    await storage.set(cache.LOGIN_DATA, '');
    await open();
    await send(goods('1'), goods('2'));
    fireEvent(screen.getByText('GoodsDetail'), 'focus');
    mockStarted.splice(0);
    await act(async () => void beginLogin({ token: 'lin', customerId: 'c1' }));
    expect(mockStarted).toEqual(['GoodsDetail']);
    await send(['router: back']);
    expect(mockStarted).toEqual(['GoodsDetail', 'GoodsDetail']);
  });

  test('a screen that renews itself is told to do so, and never restarts', async () => {
    await open();
    await send(orders);
    mockStarted.splice(0);
    const news: InFront[] = [];
    const off = msg.on('router: inFront', (told) => {
      told.isRenewed = true;
      news.push(told);
    });
    await send(['router: refreshRoute', { routeName: 'OrderList' }], order, ['router: back']);
    await act(async () => void beginLogin({ token: 'new', customerId: 'c1001' }));
    off();
    expect(news.map(({ isAnother }) => isAnother)).toEqual([false, false, true]);
    expect(mockStarted).toEqual(['OrderDetail']);
  });

  test.each<[string, Sent[], string[]]>([
    ['in front', [], ['Main', 'ImproveInformation']],
    ['left for home', [['router: back']], ['Main']],
    ['covered', [page], ['Main', 'OrderList', 'PageLink']],
  ])('late navigation by a screen that is %s', async (_where, meanwhile, expected) => {
    await open();
    await send(orders);
    // `askDetails` waits until its message has been read.
    const late = askDetails({ customerId: 'c1' } as LoginRecord);
    await pass(0);
    await send(...meanwhile);
    await act(() => late);
    expect(names()).toEqual(expected);
  });

  test('the screens of an earlier customer can’t be reached by going back', async () => {
    await open();
    await send(orders);
    const before = state();
    await send(['router: clear']);
    // Restores the old state, as a browser's history does.
    await act(async () => container.resetRoot(before));
    expect(names()).toEqual(['Main']);
  });

  test('`setParams` changes the tab in front', async () => {
    await open();
    await send(cart, ['router: setParams', { from: 'home' }]);
    expect(front()).toMatchObject({ name: 'PurchaseOrder', params: { from: 'home' } });
  });
});

describe('a visitor', () => {
  const asked = () => emitted('loginModal:toggleVisible');

  test('has to log in for a customer’s screen, but not for a tab', async () => {
    await open();
    await send(['router: goToNext', { routeName: 'AllListWithTarBar' }], orders);
    expect([front()?.name, asked().length]).toEqual(['AllListWithTarBar', 1]);
    await logIn();
    await act(async () => asked()[0]?.callBack?.());
    expect(front()?.name).toBe('OrderList');
  });

  test('is asked to log in at the start of a mall that is closed to visitors', async () => {
    await open();
    expect(asked()).toEqual([]);
    screen.unmount();
    world.sandbox.control('visitors must log in');
    await open();
    await waitFor(() => expect(asked()).toMatchObject([{ needLogin: true }]));
    // The login opens again when the user returns from a screen that needs none.
    await send(login);
    expect(asked()).toHaveLength(1);
    await send(['router: back']);
    expect(asked()).toMatchObject([{ needLogin: true }, { needLogin: true }]);
  });

  test('is sent to the login from any tab once the mall is closed to visitors', async () => {
    await open();
    world.sandbox.control('visitors must log in');
    await send(cart);
    expect(names()).toEqual(['Main', 'Login']);
  });

  test.each<[string, string, string]>([
    ['a cart that is no tab', 'PurchaseOrder', 'PurchaseOrderWithoutBottom'],
    ['a user centre that is no tab', 'UserCenter', 'UserCenterWithoutBottom'],
    ['a screen of a later version', 'NewYear', 'Error'],
  ])('opens %s from a message, as a card with a way back', async (_what, router, expected) => {
    setBar({ link: 'category', title: '分类' });
    await open();
    await act(async () => pageReplace({ type: 12, router }));
    expect([names(), asked()]).toEqual([['Main', expected], []]);
  });

  test('stays on his screen if he has logged in before the server reports the mall as closed', async () => {
    await open();
    world.sandbox.control('visitors must log in');
    await act(async () => {
      msg.emit('router: goToNext', { routeName: 'PurchaseOrder' });
      await logIn();
    });
    expect(names()).toEqual(['Main']);
  });
});

test('a service that stops while the app is starting shows the notice', async () => {
  world.sandbox.control('stop', { notice: '维护中' });
  render(<MainApp />);
  await screen.findByText('维护中');
});

/** A customer whose login is still to be read from the device. */
const logInEarlier = async () => {
  await logIn();
  session.token = '';
};

test.each([
  ['a customer', logInEarlier],
  ['a visitor', async () => undefined],
])('%s gets into the mall without a message while its settings for recommendations fail', async (_who, begin) => {
  await begin();
  world.sandbox.fail('GET /recommend/config', { status: 500, code: 'K000001' });
  render(<MainApp />);
  await waitFor(() => expect(session.currentRouteName).toBe('Main'));
  expect(world.tips).toEqual([]);
});

test('a customer gets into the mall while its rule for visitors fails to load', async () => {
  await logInEarlier();
  world.sandbox.fail('POST /userSetting/isVisitWithLogin', { status: 500, code: 'K000001' });
  await open();
});

test('a start without a connection says so, and goes on once there is one', async () => {
  await logInEarlier();
  holdClock();
  const hide = jest.spyOn(splash, 'hide').mockImplementation();
  const { answer } = world.sandbox;
  const hanging: (() => void)[] = [];
  world.sandbox.answer = async (call) => {
    await new Promise<void>((resolve) => hanging.push(resolve));
    return answer(call);
  };
  render(<MainApp />);
  await pass(5_100);
  screen.getByText(/还没有连上商城/);
  expect(hide).toHaveBeenCalled();
  // Requests sent in the tunnel are never answered.
  world.sandbox.answer = answer;
  await pass(5_100);
  screen.getByText('首页');
  // Or their answers come long after the app has started.
  for (const send of hanging) send();
  await pass(1_000);
  expect(asked().filter((request) => request.includes('check-token'))).toHaveLength(1);
  jest.restoreAllMocks();
});

test('an expired stored login opens the login above the home screen', async () => {
  const asked: boolean[] = [];
  const off = msg.on('loginModal:toggleVisible', () => asked.push(container.isReady()));
  await storage.setJson(cache.LOGIN_DATA, { token: 'expired' });
  await open();
  await waitFor(() => expect(asked).toEqual([true]));
  off();
});

test('a tab bar that can’t be drawn is replaced by the app’s own', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  setBar({ link: 'cart', title: { cn: '购物车' } });
  await open();
  await screen.findByText('我的');
  jest.restoreAllMocks();
});

test('a user on the category tab stays there when the server’s tabs come late', async () => {
  const bottomNavItems = [{ link: 'category', title: '分类' }];
  const { answer } = world.sandbox;
  let send: (() => void) | undefined;
  world.sandbox.answer = async (call) => {
    if (!call.url.startsWith('/hoverNavMobile/bottomNav')) return answer(call);
    await new Promise<void>((resolve) => {
      send = resolve;
    });
    return { status: 200, body: { code: 'K000000', context: { bottomNavMobileVO: { bottomNavItems } } } };
  };
  await open();
  fireEvent.press(await screen.findByText('分类'));
  expect(front()?.name).toBe('AllList');
  send?.();
  await waitFor(() => expect(front()?.name).toBe('AllListWithTarBar'));
});

test('pressing the tab with all goods drops a category that it was opened for', async () => {
  setBar({ link: 'allProduct', title: '全部商品' });
  await open();
  await send(['router: goToNext', { routeName: 'GoodsList', cateId: '10101' }], home);
  mockStarted.splice(0);
  const press = async () => act(async () => void fireEvent.press(screen.getByText('全部商品')));
  await press();
  expect([mockStarted, session.routerParams]).toEqual([['GoodsList'], {}]);
  // From here on the tab keeps the state in which the buyer leaves it.
  await send(home);
  await press();
  expect(mockStarted).toEqual(['GoodsList']);
});

test('each screen that is opened is a page view, tabs too, but going back is none', async () => {
  await logIn();
  await open();
  await act(async () => void fireEvent.press(await screen.findByText('分类')));
  await send(orders, goods('1'), ['router: back'], ['router: goToNext', { routeName: 'RewardCenterWithoutBottom' }]);
  const views = () =>
    world.sandbox.calls.flatMap(({ url, body }) => (url === '/ty.gif' ? (body as { url: string }[])[0]?.url : []));
  await waitFor(() => expect(views().slice(-3)).toEqual(['AllListWithTarBar', 'OrderList', 'RewardCenter']));
});

test('the category tab tells its screen of a press', async () => {
  await open();
  fireEvent.press(await screen.findByText('分类'));
  await waitFor(() => expect(emitted('allList:refresh')).toHaveLength(1));
});

test.each<[string, Sent[], boolean]>([
  ['if the chooser belongs to the tab in front', [], true],
  ['but not if a card lies above the tab', [page], false],
])('an open chooser hides the tab bar %s', async (_name, before, isHidden) => {
  await open();
  await send(...before, ['app:bottomVisible', { visible: true }], ['router: back']);
  expect(screen.queryAllByText('分类', { includeHiddenElements: false })).toHaveLength(isHidden ? 0 : 1);
});

test('a cart count requested before a logout is dropped after it', async () => {
  await logIn();
  await open();
  world.sandbox.fail('/site/countGoods', { late: 50 });
  await send(['purchaseNum:refresh']);
  session.token = '';
  await storage.setJson(cache.PURCHASE_CACHE, [{ goodsInfoId: 's1' }]);
  await send(['purchaseNum:refresh']);
  await pass(80);
  expect(await storage.getJson(cache.PURCHASE_NUM)).toEqual({ purchaseNum: 1 });
});

test('the second press of the back key within two seconds leaves the app', async () => {
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  const leave = jest.spyOn(BackHandler, 'exitApp');
  await open();
  holdClock();
  const pressAfter = async (wait: number) => {
    await pass(wait);
    act(() => void listen.mock.calls[0]?.[1]({} as never));
    return leave.mock.calls.length;
  };
  expect(await pressAfter(0)).toBe(0);
  screen.getByText('再次按下返回键退出');
  expect([await pressAfter(2_001), await pressAfter(2_000)]).toEqual([0, 1]);
  jest.restoreAllMocks();
});
