import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { WebView } from 'react-native-webview';
import { config } from '~/core/config';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, pass, world } from '~/test/world';
import { arAddress } from './arAddress';
import WebPage from './index';

const mockGoBack = jest.fn();
jest.mock('react-native-webview', () => {
  const { useImperativeHandle } = jest.requireActual('react');
  return {
    WebView: ({ ref }: { ref: unknown }) => {
      useImperativeHandle(ref, () => ({ goBack: () => mockGoBack() }));
      return null;
    },
  };
});

const frames = () => screen.UNSAFE_queryAllByType(WebView);
const shown = async () => {
  await waitFor(() => expect(frames()).toHaveLength(1));
  return frames()[0]?.props.source.uri as string;
};
const move = (url: string, canGoBack = false) =>
  act(() => frames()[0]?.props.onNavigationStateChange({ url, canGoBack }));
const left = () => emitted('router: back').length;

beforeEach(async () => {
  mockGoBack.mockClear();
  await logIn();
});

test.each([
  ['https://ar.example/try', 'https://ar.example/try?lang=zh-CN&no-footer=1'],
  ['https://ar.example/try?lang=en&x=1', 'https://ar.example/try?lang=zh-CN&x=1&no-footer=1'],
  ['https://ar.example/try?no-footer=1&a&lang=zh-CN', 'https://ar.example/try?no-footer=1&a&lang=zh-CN'],
])('%s is tried on at %s', (address, expected) => expect(arAddress(address)).toBe(expected));

test('the chat’s customer comes from the login, not from the link, and the page can end the chat', async () => {
  openScreen(WebPage, { customerId: 'stranger', storeId: 0, skuId: 's1' } as object, 'QiYuKeFu');
  const address = `${config.UNIVERSAL_LINK}/mobile/pages/package-E/qiyu-kefu/index`;
  expect(await shown()).toBe(`${address}?terminal=app&customerId=c1001&storeId=0&skuId=s1`);
  const say = (data: string, url = address) => frames()[0]?.props.onMessage({ nativeEvent: { url, data } });
  for (const word of ['{"isBack":false}', 'no JSON']) say(word);
  say('{"isBack":true}', 'https://elsewhere.example/');
  expect(left()).toBe(0);
  say('{"isBack":true}');
  expect(left()).toBe(1);
});

test.each(['javascript:alert(1)', 'file:///data/secret', undefined])('%s is never opened', async (url) => {
  openScreen(WebPage, { title: '评价列表', url }, 'CustomLink');
  await screen.findByText('没有找到这个页面');
  expect(frames()).toEqual([]);
});

test.each([
  ['DgssOrder', { type: 1 }, '暂无蛋糕叔叔1.0系统账号'],
  ['DgssOrder', { type: 2 }, '暂无蛋糕叔叔2.0系统账号'],
  ['JlMovie', {}, '暂无可用余额'],
])('if the partner has nothing (%s %j), the buyer is told and led back', async (name, params, text) => {
  openScreen(WebPage, params, name);
  await waitFor(() => expect(world.tips).toEqual([text]));
  expect(left()).toBe(1);
});

test('a partner’s page opens even if its answer has a success code of its own', async () => {
  world.sandbox.fail('/pinucLogin', { code: '200', context: 'https://pn.example/home' });
  openScreen(WebPage, {}, 'PinNuo');
  expect(await shown()).toBe('https://pn.example/home');
});

test('without a connection the page can be tried again, and the partner is not blamed', async () => {
  world.sandbox.control('open a cake account', { version: '1' });
  world.sandbox.fail('/dangaoss/queryCustomerBeilingOrderListH5', 'no connection', 1);
  openScreen(WebPage, { type: 1 }, 'DgssOrder');
  fireEvent.press(await screen.findByText('刷新重试'));
  expect(await shown()).toContain('/partner/cake-orders?');
  expect([left(), world.tips]).toEqual([0, []]);
});

test('the back button goes through a partner’s pages to the first one, and then closes the screen', async () => {
  const { leave, comeBack } = openScreen(WebPage, {}, 'PinNuo');
  const first = await shown();
  leave();
  await comeBack();
  expect(await shown()).toBe(first);
  const back = () => fireEvent.press(screen.getByLabelText('返回'));
  move('https://pn.example/gate?reurl=home');
  move('https://pn.example/home/', true);
  move('https://pn.example/film', true);
  back();
  expect([mockGoBack.mock.calls.length, left()]).toEqual([1, 0]);
  move('https://pn.example/home', true);
  back();
  expect([mockGoBack.mock.calls.length, left()]).toEqual([1, 1]);
});

test('a blank page ends the visit only after the login', async () => {
  world.sandbox.control('give out film tickets', {});
  openScreen(WebPage, {}, 'JlMovie');
  await shown();
  move('about:blank');
  expect(left()).toBe(0);
  move('https://film.example/?loginCode=1');
  move('about:blank');
  expect(left()).toBe(1);
});

test('an order of an outside source is tracked by the source’s number', async () => {
  openScreen(WebPage, { outOrderId: 'J1' }, 'LogisticLink');
  await screen.findByText('暂无物流信息');
  await pass(0);
  expect(asked()).toEqual(['POST /vop/component/logisticsMap']);
  expect(world.sandbox.calls[0]?.body).toEqual({ orderId: 'J1' });
});
