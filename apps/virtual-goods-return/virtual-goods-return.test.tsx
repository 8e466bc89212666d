import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { logIn, pass, world } from '~/test/world';
import VirtualGoodsReturn from './index';

const WECHAT = '/customerService/weChat/detail';
const ONLINE = '/customerService/qiYu/detail';
const CHAT_PAGE = '/system/aliyun/detail';

/** Switches on these services, and all others off. */
function offer(...services: string[]): void {
  const on = { status: 1 };
  for (const storeId of ['1000', '0']) {
    const answer = (path: string, context: object) =>
      world.sandbox.fail(`${path}/${storeId}`, { code: 'K000000', context });
    answer(WECHAT, { weChatOnlineServerRop: services.includes(`${WECHAT}/${storeId}`) ? on : {} });
    answer(ONLINE, { qiYuOnlineServerRop: services.includes(`${ONLINE}/${storeId}`) ? on : {} });
  }
  const context = services.includes(CHAT_PAGE) ? 'https://chat' : '';
  world.sandbox.fail(CHAT_PAGE, { code: 'K000000', context });
}

test.each([
  ['the store’s chat', [`${WECHAT}/1000`, CHAT_PAGE], { routeName: 'ChoseService', storeId: 1000 }],
  ['the chat page', [`${WECHAT}/0`, CHAT_PAGE], { routeName: 'OnlineService', aliChatUrl: 'https://chat' }],
  ['the mall’s chat', [`${WECHAT}/0`], { routeName: 'ChoseService' }],
  ['the mall’s online service', [`${WECHAT}/1000`, `${ONLINE}/0`], { routeName: 'QiYuKeFu', storeId: 0, orderId: '' }],
])('the buyer is led to %s', async (_, services, destination) => {
  await logIn();
  offer(...services);
  openScreen(VirtualGoodsReturn, { storeId: 1000 }, 'VirtualGoodsReturn');
  await screen.findByText('联系商家');
  await pass(50);
  fireEvent.press(screen.getByText('联系商家'));
  await waitFor(() => expect(world.opened).toEqual([destination]));
});

test('without any customer service there is no button', async () => {
  offer();
  openScreen(VirtualGoodsReturn, { storeId: 1000 }, 'VirtualGoodsReturn');
  await pass(200);
  screen.getByText('该商品暂不支持申请退款');
  expect(screen.queryByText('联系商家')).toBeNull();
});
