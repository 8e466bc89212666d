/*
 * Runs the footprint page against the sandbox mall: grouping, deleting, coming back, opening goods
 * and failed loads. Each test first records looks through the API, then opens the screen and works
 * with the texts and labels that a customer would see.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { skuOf } from '~/sandbox/goods/catalogue';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { logIn, pass, world } from '~/test/world';
import Footprint from './index';

const TEA = '高山云雾绿茶 特级明前手采 250g礼盒装';
const DAY = 24 * 3_600_000;
const PAGE = '/customer/goodsfootmark/page';

/** Looks at goods one after the other. The list shows the last one first. */
async function look(...skuIds: string[]) {
  // Awaited one by one, as the order of the looks decides the order of the rows.
  for (const skuId of skuIds) await ask('GET /customer/goodsfootmark/record/:skuId', { skuId });
}

/**
 * Finds headings that read 今天 or end in a month and day; 昨天 would not match.
 */
const days = () => screen.getAllByText(/^今天$|月\d+日$/).map(({ props }) => props.children);

beforeEach(logIn);

test('a day that spans two pages makes one group', async () => {
  await look(...Object.values(known).slice(0, 12));
  world.sandbox.mall.pass(DAY);
  // The 14 looks give 13 rows. With a page size of 10, the first page holds these two and 8 of the
  // earlier rows, and the second page the other 3, so the earlier day crosses the boundary.
  await look(known.plain, known.video);
  openScreen(Footprint);
  await screen.findByText('没有更多了');
  // The newest rows come first, so the dated heading belongs to the two later looks. A second
  // heading for the earlier day would make this list longer.
  expect(days()).toEqual([expect.stringContaining('月'), '今天']);
  fireEvent.press(screen.getByText('编辑'));
  fireEvent.press(screen.getByLabelText('全选'));
  screen.getByText('删除(13)');
});

test('deleted rows disappear, and the others can still be deleted', async () => {
  await look(known.plain, known.video, known.severalSpecs);
  openScreen(Footprint);
  await screen.findByLabelText(TEA);
  fireEvent.press(screen.getByText('编辑'));
  fireEvent.press(screen.getByLabelText(`选择${TEA}`));
  fireEvent.press(screen.getByText('删除(1)'));
  await waitFor(() => expect(world.tips).toEqual(['删除成功']));
  expect(screen.queryByLabelText(TEA)).toBeNull();

  // The button reads 编辑 again, so a successful deletion has ended editing.
  fireEvent.press(screen.getByText('编辑'));
  // Nothing is selected, and the tips checked further down show that this press sends no deletion.
  fireEvent.press(screen.getByText('删除(0)'));
  await waitFor(() => screen.getByText('没有更多了'));
  fireEvent.press(screen.getByLabelText('全选'));
  // Fails one request only. The selection of 2 survives the failure, so the same button works on
  // the second press.
  world.sandbox.fail('/customer/goodsfootmark/delete-by-id-list', 'no connection', 1);
  fireEvent.press(screen.getByText('删除(2)'));
  await waitFor(() => expect(world.tips).toEqual(['删除成功', '删除失败']));
  fireEvent.press(screen.getByText('删除(2)'));
  await screen.findByText('暂无浏览足迹');
});

test('goods that were opened from here can still be deleted', async () => {
  await look(known.plain, known.video);
  const { leave, comeBack } = openScreen(Footprint);
  await screen.findByText('今天');
  // Looks at listed goods again while the page is open. After coming back there must still be 2
  // rows, and both must be deletable.
  await look(known.plain);
  leave();
  await comeBack();
  await pass(50);
  fireEvent.press(screen.getByText('编辑'));
  fireEvent.press(screen.getByLabelText('全选'));
  fireEvent.press(screen.getByText('删除(2)'));
  await screen.findByText('暂无浏览足迹');
});

test("goods open their own kind of page, and goods that are no longer sold don't open", async () => {
  await look(known.offShelf, known.noStock, known.groupon);
  openScreen(Footprint);
  await screen.findByText('失效');
  screen.getByText('缺货');
  for (const skuId of [known.groupon, known.noStock, known.offShelf]) {
    fireEvent.press(screen.getByLabelText(skuOf(skuId).goods.name));
  }
  // Three rows were pressed but two pages opened: goods out of stock still open, those off the
  // shelf don't.
  expect(world.opened).toEqual([
    { routeName: 'SpellGroupDetail', skuId: known.groupon },
    { routeName: 'GoodsDetail', skuId: known.noStock },
  ]);
});

test('a page that fails to load can be loaded again', async () => {
  await look(...Object.values(known).slice(0, 13));
  world.sandbox.fail(PAGE, 'no connection', 1);
  openScreen(Footprint);
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('今天');
});

test('an answer without a page is an empty list', async () => {
  world.sandbox.fail(PAGE, { code: 'K000000', context: null });
  openScreen(Footprint);
  await screen.findByText('暂无浏览足迹');
});
