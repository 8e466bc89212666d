import { act, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Linking } from 'react-native';
import type { WeChatDetail } from '~/api/records/messages';
import { config } from '~/core/config';
import { session } from '~/core/session';
import { openScreen } from '~/test/openScreen';
import { emitted, holdClock, pass, world } from '~/test/world';
import { chooseCustomerService } from './customerService';
import { VexoWebview } from './VexoWebview';

const mockPost = jest.fn();
const mockReload = jest.fn();
jest.mock('react-native-webview', () => ({
  WebView: function WebView({ ref }: { ref: { current: unknown } }) {
    require('react').useImperativeHandle(ref, () => ({ postMessage: mockPost, reload: mockReload }));
    return null;
  },
}));

const mockService = jest.fn();
jest.mock('~/platform/wechat', () => ({
  wechat: { customerService: (service: object) => mockService(service) },
}));

const frame = () => screen.UNSAFE_getByType(jest.requireMock('react-native-webview').WebView).props;
const load = (url = frame().source.uri) => act(() => frame().onLoadEnd({ nativeEvent: { url } }));
const say = (data: unknown, url = config.VEXO_HOST) =>
  act(() => frame().onMessage({ nativeEvent: { url, data: JSON.stringify(data) } }));
const show = (props: Partial<ComponentProps<typeof VexoWebview>> = {}) => (
  <VexoWebview source={`${config.VEXO_HOST}/home/loader.html`} model="duv" {...props} />
);

beforeEach(() => {
  holdClock();
  mockPost.mockClear();
  mockReload.mockClear();
});

test('the loader leads to the page, and only the page gets the login', () => {
  session.token = 'a&b="c';
  render(show({ customerId: 'c1' }));
  load();
  expect(frame().source.uri).toBe(
    `${config.VEXO_HOST}/home/index.html?token=a%26b%3D%22c&model=duv&o2oStoreId=&customerId=c1`,
  );
  expect(frame().injectedJavaScript).not.toContain(session.token);

  screen.rerender(show({ source: 'https://elsewhere.example/loader.html' }));
  load();
  expect(frame().source.uri).toBe('https://elsewhere.example/loader.html');
});

test('each view gets its configuration once and each page the tip bar’s state, on the mall’s own host only', async () => {
  const page = { source: `${config.VEXO_HOST}/page/1`, hasTip: true };
  render(show(page));
  load('https://elsewhere.example/');
  expect(mockPost).not.toHaveBeenCalled();
  load();
  load();
  const tip = ['{"type":"update_tips","value":true}'];
  expect(mockPost.mock.calls).toEqual([['"none"'], tip, tip]);

  session.token = 'new';
  screen.rerender(show(page));
  load();
  await pass(2_000);
  expect(mockPost.mock.calls.slice(3)).toEqual([['"none"'], tip, tip]);
});

test('a changed page is reloaded before `vexoLoad` is called', async () => {
  const order: string[] = [];
  const owner = {
    source: `${config.VEXO_HOST}/page/1`,
    isVexoReload: true,
    vexoReload: async () => void order.push('reload'),
    vexoLoad: () => order.push('load'),
  };
  render(show(owner));
  screen.rerender(show({ ...owner, hasTip: true }));
  await act(async () => undefined);
  expect(mockReload).toHaveBeenCalledTimes(1);
  expect(order).toEqual(['reload', 'load']);
});

test.each([
  [{ routeName: 'UserCenter' }, { routeName: 'UserCenterWithoutBottom' }],
  [{ routeName: 'PurchaseOrder' }, { routeName: 'PurchaseOrder' }],
  [{ routeName: 'GoodsList' }, { routeName: 'GoodsListWithoutBottom', showGoBack: true }],
  [{ routeName: 'StoreMain' }, { routeName: 'GoodsListWithoutBottom', showGoBack: true, storeId: '7' }],
  [
    { routeName: 'GoodsDetail', params: { skuId: 's1' } },
    { routeName: 'GoodsDetail', skuId: 's1' },
  ],
  // A shop's page must not link the buyer to a stranger's WeChat account, or announce a new version of the app.
  [{ routeName: 'WechatLogin', params: { id: 'strangers' } }, { routeName: 'WechatLogin' }],
  [{ routeName: 'GoodsDetail', params: { routeName: 'WechatLogin', id: 'strangers' } }, { routeName: 'WechatLogin' }],
  [{ routeName: 'Version', params: { upgradeInfo: { dotShow: true } } }, { routeName: 'Version' }],
])('a link to %j opens %j', (app, expected) => {
  session.routerList = ['cart'];
  render(show());
  const link = { type: 'goLink', content: { app, wechat: { pathname: '/store?storeId=7' } } };
  say(link, 'https://elsewhere.example/');
  expect(world.opened).toEqual([]);
  say(link);
  expect(world.opened).toEqual([expected]);
});

const tries = (url: string, more = {}) => frame().onShouldStartLoadWithRequest({ url, isTopFrame: true, ...more });

test('a covered page opens no screen and no other app, even after it has opened the screen above it', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  const { leave, comeBack } = openScreen(() => show());
  const link = { type: 'goLink', content: { app: { routeName: 'GoodsDetail', params: { skuId: 's1' } } } };
  say(link);
  expect(world.opened).toHaveLength(1);
  leave();
  say(link);
  say({ type: 'openLoginModal' });
  tries('tel:10086');
  expect([world.opened.length, emitted('loginModal:toggleVisible'), open.mock.calls]).toEqual([1, [], []]);
  await comeBack();
  tries('tel:10086');
  expect(open.mock.calls).toEqual([['tel:10086']]);
  open.mockRestore();
});

test('a frame inside a page can open only payment apps without a tap', () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  render(show());
  const inside = { isTopFrame: false, navigationType: 'other' };
  expect(tries('https://advert.example/', inside)).toBe(true);
  expect(tries('taobao://goods', inside)).toBe(false);
  tries('weixin://wap/pay', inside);
  tries('tel:10086', { ...inside, navigationType: 'click' });
  expect(open.mock.calls).toEqual([['weixin://wap/pay'], ['tel:10086']]);
  open.mockRestore();
});

test.each<[string, WeChatDetail['weChatOnlineServerRop'], boolean]>([
  ['one WeChat service', { status: 1, groupStatus: 0, serviceUrl: 'https://kf.example/', enterpriseId: 'ww' }, true],
  ['several', { status: 1, groupStatus: 1, serviceUrl: 'https://kf.example/', enterpriseId: 'ww' }, false],
  ['no address', { status: 1, groupStatus: 0, enterpriseId: 'ww' }, false],
  ['no settings', undefined, false],
])('customer service with %s', (_title, weChatOnlineServerRop, isWeChat) => {
  mockService.mockClear();
  chooseCustomerService({ weChatOnlineServerRop });
  expect(mockService.mock.calls).toEqual(isWeChat ? [[{ corpId: 'ww', url: 'https://kf.example/' }]] : []);
  expect(world.opened).toEqual(isWeChat ? [] : [{ routeName: 'ChoseService' }]);
});
