import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { WebView } from 'react-native-webview';
import { ask } from '~/api/ask';
import { config } from '~/core/config';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, world } from '~/test/world';
import { guestLines } from '~/tykit/biz/cart/guestCart';
import TopicPage from './index';

const frame = () => screen.UNSAFE_getByType(WebView).props;
const address = async () => {
  await waitFor(() => expect(screen.UNSAFE_queryAllByType(WebView)).toHaveLength(1));
  return frame().source.uri as string;
};
const say = (...messages: object[]) =>
  act(async () => {
    const url = `${config.VEXO_HOST}/topic/t1`;
    for (const message of messages) frame().onMessage({ nativeEvent: { url, data: JSON.stringify(message) } });
  });

test('the page gets the customer and the delivery address, again after each login', async () => {
  await storage.setJson(cache.LOCATE_INFO, { deliveryAddress: '文三路 9', storeId: 7 });
  const { leave, comeBack } = openScreen(TopicPage, { pageType: 'article', pageCode: 't1', storeId: 1000 });
  const place = 'address=%u6587%u4E09%u8DEF%209&model=duv&o2oStoreId=7&customerId=';
  expect(await address()).toBe(`${config.VEXO_HOST}/article/t1/1000?${place}`);
  expect(asked()).toEqual(['GET /hoverNavMobile/5']);
  leave();
  await logIn();
  await comeBack();
  await waitFor(() => expect(frame().source.uri).toContain(`?token=${session.token}&model=duv&address=`));
  expect(frame().source.uri).toMatch(/customerId=c1001$/);
});

test.each([
  { pageType: 'uploads', pageCode: '1.svg' },
  { pageType: 'topic', pageCode: '../evil' },
  { pageType: 'topic', pageCode: 't1', storeId: '1?x=' },
])('a link to %j does not send the login anywhere', async (params) => {
  await logIn();
  openScreen(TopicPage, params);
  await screen.findByText('没有找到这个页面');
  expect(screen.UNSAFE_queryAllByType(WebView)).toEqual([]);
});

test('a partner’s page can open a payment app, and does not get the buyer’s address', async () => {
  const outside = jest.spyOn(Linking, 'openURL').mockResolvedValue(true);
  openScreen(TopicPage, { pageType: 'topic', pageCode: 't1' });
  await address();
  expect(frame().geolocationEnabled).toBe(true);
  const url = 'https://partner.example/pay';
  const stays = (to: string) => frame().onShouldStartLoadWithRequest({ url: to, isTopFrame: true });
  expect([url, 'about:blank', 'weixin://wap/pay?prepayid=1', 'alipays://platformapi/startApp'].map(stays)).toEqual([
    true,
    true,
    false,
    false,
  ]);
  await waitFor(() => expect(frame().geolocationEnabled).toBe(false));
  expect(outside.mock.calls).toEqual([['weixin://wap/pay?prepayid=1'], ['alipays://platformapi/startApp']]);
  outside.mockRejectedValueOnce(new Error('no app'));
  stays('weixin://');
  await waitFor(() => expect(world.tips).toEqual(['没有找到可以打开它的应用']));
  outside.mockRestore();
});

test('a tab shows the page that the server has set, without a back button', async () => {
  session.pageLink = { pageType: 'topic', pageCode: 'tab' };
  openScreen(TopicPage);
  expect(await address()).toContain('/topic/tab?');
  await say({ type: 'pageTitle', title: '', content: '春日上新' });
  screen.getByText('春日上新');
  expect(screen.queryByLabelText('返回')).toBeNull();
  fireEvent.press(await screen.findByLabelText('更多'));
  fireEvent.press(screen.getByText('品牌中心'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'BrandCenter' }]));
});

test('a visitor’s cart stays on the device, and goods of a nearby store keep their kind', async () => {
  openScreen(TopicPage, { pageType: 'topic', pageCode: 't1' });
  await address();
  const count = (num: number) => ({ type: 'cartNum', content: { goodsId: 's1', num, businessModel: 'o2o' } });
  await say(count(1), count(3));
  await waitFor(() => expect(world.tips).toContain('加入成功'));
  expect(await guestLines()).toEqual([{ businessModel: 'o2o', goodsInfoId: 's1', goodsNum: 3 }]);
});

test('the last of two quick changes counts, and goods without a price stay out of the cart', async () => {
  await logIn();
  openScreen(TopicPage, { pageType: 'topic', pageCode: 't1' });
  await address();
  const count = (num: number, goodsId: string = known.plain) => ({ type: 'cartNum', content: { goodsId, num } });
  world.sandbox.fail('PUT /site/purchase', { late: 40 }, 1);
  await say(count(5), count(2));
  await waitFor(() => expect(world.tips).toEqual(['加入成功']));
  const cart = await ask('POST /site/purchases', { body: {} });
  expect(cart.context?.goodsInfos).toMatchObject([{ goodsInfoId: known.plain, buyCount: 2 }]);

  world.sandbox.fail('/goods/new/sku/:skuId', { code: 'K000000', context: { goodsInfo: {} } });
  await say(count(1, known.video));
  await waitFor(() => expect(world.tips).toEqual(['加入成功', '商品不存在']));
});
