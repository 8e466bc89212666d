import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, world } from '~/test/world';
import DistributionShopIndex from './index';

const LIST = '/goods/shop/sku-list';
const CODE = '/distribution/miniProgram-code/distributionMiniProgramQrCode';

beforeEach(async () => {
  await logIn();
  world.sandbox.control('make a distributor');
});

const questions = () =>
  world.sandbox.calls.filter(({ url }) => url === LIST).map(({ body }) => body as Record<string, unknown>);
const press = (label: string) => fireEvent.press(screen.getAllByLabelText(label).at(-1) as never);

test('the shop shows its goods with the commission, and opens their pages', async () => {
  world.sandbox.control('fill a shop', { count: '2' });
  openScreen(DistributionShopIndex);
  const [first] = await screen.findAllByTestId(/^goods-list-jump/);
  expect(screen.getAllByText(/^赚\d+\.\d\d$/).length).toBeGreaterThan(0);
  await screen.findByText('林小满的福利小店');
  expect(screen.queryByLabelText('筛选')).toBeNull();

  fireEvent.press(screen.getAllByLabelText('分享赚')[0] as never);
  screen.getByText(/^赚 ￥\d+\.\d\d$/);
  press('图文分享');
  await waitFor(() => expect(asked()).toContain(`POST ${CODE}`));
  const { body } = world.sandbox.calls.find(({ url }) => url === CODE) ?? {};
  expect(body).toMatchObject({ channel: 'shop', inviteeId: 'c1001', spuId: expect.any(String) });

  fireEvent.press(first as never);
  expect(world.opened).toMatchObject([{ routeName: 'DistributionGoodsDetail', skuId: expect.any(String) }]);
});

test('with split payments the shop can be searched, sorted and filtered at once', async () => {
  world.sandbox.control('open the split-account gateway');
  openScreen(DistributionShopIndex);
  await screen.findByText('店主比较懒没有添加商品哦~');
  fireEvent.changeText(await screen.findByPlaceholderText('搜索商品'), ' 茶 ');
  expect(questions()).toMatchObject([{ keywords: null, sortFlag: 0 }]);
  fireEvent.press(screen.getByText('搜索'));
  await waitFor(() => expect(questions()[1]).toMatchObject({ keywords: '茶', sortFlag: 0 }));
  for (const [at, sortFlag] of [2, 3, 2].entries()) {
    press('价格');
    await waitFor(() => expect(questions()[at + 2]).toMatchObject({ sortFlag }));
  }

  press('筛选');
  fireEvent.changeText(screen.getByLabelText('最低价'), '50');
  fireEvent.changeText(screen.getByLabelText('最高价'), '10.05');
  press('确定');
  await waitFor(() => expect(questions()[5]).toMatchObject({ salePriceLow: 10.05, salePriceHigh: 50 }));
  press('筛选');
  press('重置');
  press('确定');
  await waitFor(() => expect(questions()[6]).toMatchObject({ salePriceLow: null, salePriceHigh: null }));
});

test('the shop’s poster masks a phone number used as a name, and needs its code to open', async () => {
  world.sandbox.fail('/distribute/distributor-info', {
    code: 'K000000',
    context: { distributionCustomerVO: { customerName: '13812345678' } },
  });
  world.sandbox.fail(CODE, { code: 'K000001' }, 1);
  openScreen(DistributionShopIndex);
  await screen.findByText('13812345678的福利小店');
  const share = async () => act(async () => press('分享店铺'));
  await share();
  await waitFor(() => expect(world.tips).toEqual(['功能不可用']));
  expect(screen.queryByText('长按识别小程序码')).toBeNull();
  await share();
  await screen.findByText('138****5678的福利小...');
});

test('another try at the list also loads the shop’s owner', async () => {
  for (const path of [LIST, '/distribute/distributor-info']) world.sandbox.fail(path, 'no connection', 1);
  openScreen(DistributionShopIndex);
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('林小满的福利小店');
});

test('a shop whose name failed to load shows its owner’s', async () => {
  world.sandbox.fail('/distribute/setting-invitor', 'no connection');
  openScreen(DistributionShopIndex);
  await screen.findByText('林小满');
});
