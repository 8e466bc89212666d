import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { firstCustomer } from '~/sandbox/people';
import { wishes } from '~/sandbox/wishes';
import { openScreen } from '~/test/openScreen';
import { answerAlert, logIn, world } from '~/test/world';
import WishAdd from './index';

const LINK = 'https://item.example.com/1.html';
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const submit = () => fireEvent.press(screen.getByText('提交'));
const filed = async () => (await ask('POST /wishlist/page', { body: {} })).context?.wishListVOPage?.content ?? [];

beforeEach(logIn);

test('missing fields are reported, and a wish is filed once however often the button is pressed', async () => {
  openScreen(WishAdd, {}, 'WishAdd');
  await screen.findByText('提交');
  for (const [label, text] of [
    ['商品名称', ' '],
    ['商品名称', '耳机'],
    ['商品链接', 'http://a'],
    ['商品链接', LINK],
    ['预期价格', '1.2.3'],
  ] as const) {
    type(label, text);
    const before = world.tips.length;
    if (text !== LINK) submit();
    if (text !== LINK) await waitFor(() => expect(world.tips).toHaveLength(before + 1));
  }
  expect(world.tips).toEqual([
    '请输入商品名称',
    '请输入商品链接',
    '请输入正确的京东商城链接，获取方式请查看“如何获取商品链接“',
    '请输入正确的预期价格',
  ]);
  type('预期价格', '0');
  world.sandbox.fail('/wishlist/add', { late: 100 }, 1);
  submit();
  submit();
  await waitFor(() => expect(world.alerts).toEqual(['创建成功 心愿单将于10个工作日内进行审核，请耐心等待']));
  expect(await filed()).toMatchObject([{ wishGoodsName: '耳机', expectPrice: 0, platformType: 0 }]);
  await answerAlert('我知道了');
  expect(world.opened).toEqual([{ routeName: 'WishList' }]);
});

test('a wish whose answer was lost is not filed again', async () => {
  openScreen(WishAdd, {}, 'WishAdd');
  await screen.findByText('提交');
  type('商品名称', '耳机');
  type('商品链接', LINK);
  world.sandbox.fail('/wishlist/add', 'lost answer', 1);
  submit();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  submit();
  await waitFor(() => expect(world.alerts).toHaveLength(2));
  expect([world.alerts[1]?.slice(0, 4), (await filed()).length]).toEqual(['创建成功', 1]);
});

test('a wish that was deleted meanwhile is not overwritten with an empty one', async () => {
  world.sandbox.fail('/wishlist/7', { code: 'K000000', context: {} });
  openScreen(WishAdd, { wishIdNo: 7 }, 'WishAdd');
  await screen.findByText('心愿单不存在');
  expect(screen.queryByText('提交')).toBeNull();
});

test('a saved wish can be changed, and the entries survive a visit to another screen', async () => {
  wishes.liveIn?.(world.sandbox.mall, firstCustomer(world.sandbox.mall));
  const [rejected] = await filed();
  const wishIdNo = rejected?.id;
  world.sandbox.fail('/wishlist/:id', 'no connection', 1);
  const { leave, comeBack } = openScreen(WishAdd, { wishIdNo }, 'WishAdd');
  const retry = await screen.findByText('刷新重试');
  expect(screen.queryByText('提交')).toBeNull();
  fireEvent.press(retry);
  await screen.findByText('提交');
  type('商品品牌', '晨间');
  leave();
  await comeBack();
  expect(screen.getByLabelText('商品品牌').props.value).toBe('晨间');
  submit();
  await waitFor(() => expect(world.alerts[0]).toContain('修改成功'));
  expect((await filed())[0]).toMatchObject({
    ...{ id: wishIdNo, wishGoodsName: '便携咖啡机', wishGoodsBrand: '晨间', expectPrice: 399, platformType: 0 },
    ...{ status: 0, imageList: rejected?.imageList },
  });
});
