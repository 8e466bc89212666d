import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert, ScrollView } from 'react-native';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { catalogue } from '~/sandbox/goods/catalogue';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, world } from '~/test/world';
import UserStore from './index';

const TEA = '高山云雾绿茶 特级明前手采 250g礼盒装';
const GUITAR = '入门电吉他 初学者套装 附弹奏视频';

async function open(...skuIds: string[]) {
  for (const goodsInfoId of skuIds) await ask('POST /goods/goodsFollow', { body: { goodsInfoId } });
  const opened = openScreen(UserStore, {}, 'UserStore');
  await screen.findByText(`我的收藏(${skuIds.length})`);
  return opened;
}

beforeEach(async () => {
  // Confirms every dialog.
  jest.spyOn(Alert, 'alert').mockImplementation((_title, _text, buttons) => buttons?.at(-1)?.onPress?.());
  await logIn();
});

test('deleted favourites disappear at once and stay away', async () => {
  await open(known.plain, known.video);
  fireEvent.press(screen.getByText('编辑'));
  fireEvent.press(screen.getByLabelText(TEA));
  world.sandbox.fail('/goods/goodsFollow', { code: 'K1', message: '不行' }, 1);
  fireEvent.press(screen.getByText('删除1'));
  await waitFor(() => expect(world.tips).toEqual(['不行']));
  screen.getByText('删除1');

  world.sandbox.fail('/goods/goodsFollows/new', { late: 50 }, 1);
  fireEvent.press(screen.getByText('删除1'));
  await waitFor(() => expect(world.tips).toEqual(['不行', '删除成功']));
  expect(screen.queryByLabelText(TEA)).toBeNull();
  await screen.findByText('我的收藏(1)');
  await screen.findByLabelText(GUITAR);
  expect([screen.queryByLabelText(TEA), screen.queryByText('全选')]).toEqual([null, null]);
});

test('goods that are no longer favourites disappear at the return', async () => {
  const { leave, comeBack } = await open(known.plain, known.video);
  leave();
  await ask('DELETE /goods/goodsFollow', { body: { goodsInfoIds: [known.plain] } });
  await comeBack();
  await screen.findByText('我的收藏(1)');
  expect(screen.queryByLabelText(TEA)).toBeNull();
  fireEvent.press(screen.getByText('编辑'));
  fireEvent.press(screen.getByText('全选'));
  screen.getByText('删除1');
});

test('"select all" covers the loaded goods, and ends when more are loaded', async () => {
  await open(...catalogue.goods.slice(0, 31).flatMap(({ skus }) => skus[0]?.goodsInfoId ?? []));
  fireEvent.press(screen.getByText('编辑'));
  const all = () => screen.getByRole('checkbox', { name: '全选' });
  const isAll = () => all().props.accessibilityState.checked;
  fireEvent.press(screen.getByText('全选'));
  screen.getByText('删除30');
  expect(isAll()).toBe(true);
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), {
    nativeEvent: {
      contentOffset: { x: 0, y: 2_100 },
      contentSize: { width: 400, height: 3_000 },
      layoutMeasurement: { width: 400, height: 900 },
    },
  });
  fireEvent.press(await screen.findByLabelText(TEA));
  screen.getByText('删除31');
  expect(isAll()).toBe(true);
  fireEvent.press(screen.getByLabelText(TEA));
  screen.getByText('删除30');
  expect(isAll()).toBe(false);
});

test('goods that are no longer sold do not open, and can be cleared together', async () => {
  await open(known.offShelf, known.groupon, known.closedStore);
  await waitFor(() => expect(screen.getAllByText('失效')).toHaveLength(2));
  for (const row of screen.getAllByTestId(/^goods-list-jump/)) fireEvent.press(row);
  expect(world.opened).toEqual([{ routeName: 'SpellGroupDetail', skuId: known.groupon }]);
  fireEvent.press(screen.getByText('编辑'));
  fireEvent.press(await screen.findByText('清除失效商品'));
  await screen.findByText('我的收藏(1)');
  expect(world.tips).toEqual(['清除成功']);
});

test('a distributor can share a favourite, and adds it to his shop only with a tick', async () => {
  session.isDistributor = '1';
  const resold = catalogue.goods.find(({ traits }) => traits.commission)?.skus[0]?.goodsInfoId ?? '';
  await open(resold);
  const share = async () => {
    fireEvent.press(await screen.findByText('分享赚'));
    screen.getByText(/^赚 /);
  };
  const added = () => asked().filter((request) => request.includes('/distributor-goods/add')).length;
  await share();
  fireEvent.press(screen.getByText('图文分享'));
  fireEvent.press(await screen.findByLabelText('关闭'));
  expect(added()).toBe(0);
  await share();
  fireEvent.press(screen.getByText('分享此商品后添加至我的店铺'));
  fireEvent.press(screen.getByText('图文分享'));
  await waitFor(() => expect(added()).toBe(1));
});
