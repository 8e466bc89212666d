import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { known } from '~/sandbox/goods/known';
import { firstCustomer } from '~/sandbox/people';
import { wishes } from '~/sandbox/wishes';
import { openScreen } from '~/test/openScreen';
import { answerAlert, logIn, world } from '~/test/world';
import WishList from './index';

const asked = () =>
  world.sandbox.calls
    .filter(({ url }) => url === '/wishlist/page')
    .map(({ body }) => body as { pageNum?: number })
    .filter(({ pageNum }) => pageNum === 0);
const names = () => screen.queryAllByLabelText(/^心愿单 /).map(({ props }) => props.accessibilityLabel.slice(4));

beforeEach(async () => {
  await logIn();
  wishes.liveIn?.(world.sandbox.mall, firstCustomer(world.sandbox.mall));
});

test('wishes are found by state and by name', async () => {
  openScreen(WishList, { tabKey: '0' }, 'WishList');
  await waitFor(() => expect(names()).toEqual(['无线降噪耳机']));
  fireEvent.press(screen.getByRole('tab', { name: '未达成' }));
  await waitFor(() => expect(names()).toEqual(['便携咖啡机', '复古胶片相机']));
  screen.getByText('商品链接无法打开', { exact: false });
  fireEvent.changeText(screen.getByLabelText('输入商品名称搜索'), ' 相机 ');
  await waitFor(() => expect(names()).toEqual(['复古胶片相机']));
  fireEvent.changeText(screen.getByLabelText('输入商品名称搜索'), '相机');
  fireEvent.press(screen.getByRole('tab', { name: '全部' }));
  await waitFor(() => expect(names()).toEqual(['复古胶片相机']));
  expect(asked()).toMatchObject([
    { status: 0 },
    { status: 5 },
    { status: 5, wishGoodsName: '相机' },
    { wishGoodsName: '相机' },
  ]);
});

test('a fulfilled wish can be put into the cart at its price', async () => {
  openScreen(WishList, { tabKey: '2' }, 'WishList');
  fireEvent.press(await screen.findByText('加购'));
  await waitFor(() => expect(world.tips).toEqual(['加购成功']));
  const sent = world.sandbox.calls.find(({ url }) => url.startsWith('/site/purchase?'));
  expect(sent?.body).toMatchObject({ goodsInfoId: known.plain, goodsNum: 1, firstPurchasePrice: expect.any(Number) });
  const cart = await ask('POST /site/purchases', { body: {} });
  expect(cart.context?.goodsInfos).toMatchObject([{ goodsInfoId: known.plain }]);
});

test('a fulfilled wish opens the goods’ page if they are only sold there', async () => {
  world.sandbox.control('achieve a wish', { skuId: known.flashSale });
  openScreen(WishList, { tabKey: '2' }, 'WishList');
  fireEvent.press((await screen.findAllByText('加购')).at(-1) as never);
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'GoodsDetail', skuId: known.flashSale }]));
});

test('a wish is deleted after a confirmation, and a refusal is reported', async () => {
  openScreen(WishList, { tabKey: '0' }, 'WishList');
  fireEvent.press(await screen.findByText('删除'));
  world.sandbox.control('work on a wish', { id: '1' });
  await answerAlert('确认');
  await waitFor(() => expect(world.tips).toEqual(['心愿单已受理，不能删除']));
  await ask('POST /wishlist/add', {
    body: {
      ...{ wishGoodsName: '键盘', wishGoodsUrl: 'https://a.example', expectPrice: 0, platformType: 0 },
      ...{ wishGoodsBrand: '', imageList: [], wishGoodsDetail: '' },
    },
  });
  fireEvent.changeText(screen.getByLabelText('输入商品名称搜索'), '键盘');
  await waitFor(() => expect(names()).toEqual(['键盘']));
  fireEvent.press(screen.getByText('删除'));
  await answerAlert('确认');
  await screen.findByText('查不到心愿单，赶紧去创建吧～');
});
