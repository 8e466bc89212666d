import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { emitted, world } from '~/test/world';
import GrouponSelection from '../groupon-selection';
import GrouponCenter from './index';

const TISSUES = /原生木浆抽纸/;
const lists = () =>
  world.sandbox.calls.flatMap(({ url, body }) => (url === '/groupon/center/list' ? (body as object) : []));
const page = { pageNum: 0, pageSize: 20 };

test('goods are listed by category, and the mall’s own selection has no category id', async () => {
  openScreen(GrouponCenter, {}, 'GrouponCenter');
  await waitFor(() => expect(screen.getAllByLabelText(TISSUES)).toHaveLength(2));
  expect(lists()).toEqual(expect.arrayContaining([page, { pageNum: 0, pageSize: 15 }]));
  fireEvent.press(screen.getByLabelText('精选'));
  await waitFor(() =>
    expect(lists().at(-1)).toMatchObject({ ...page, grouponCateId: '', goodsName: '', sticky: true }),
  );
  fireEvent.press(screen.getByLabelText('个护清洁'));
  await waitFor(() => expect(lists().at(-1)).toMatchObject({ ...page, grouponCateId: '12', sticky: false }));
  const [goods] = await screen.findAllByLabelText(TISSUES);
  if (goods) fireEvent.press(goods);
  expect(world.opened).toEqual([{ routeName: 'SpellGroupDetail', skuId: known.groupon }]);
});

test('goods are listed without the categories too, and a visitor only has to log in for his own groups', async () => {
  world.sandbox.fail('/groupon/cate/list', 'no connection');
  openScreen(GrouponSelection, {}, 'GrouponSelection');
  await screen.findByLabelText(TISSUES);
  fireEvent.press(screen.getByLabelText('玩法介绍'));
  fireEvent.press(screen.getByLabelText('我的拼购'));
  expect(world.opened).toEqual([{ routeName: 'GrouponRule' }]);
  emitted('loginModal:toggleVisible')[0]?.callBack?.();
  expect(world.opened[1]).toEqual({ routeName: 'GroupOrderList' });
  fireEvent.press(screen.getByLabelText('返回'));
  expect(world.opened[2]).toEqual({ by: 'replace', routeName: 'Main' });
});
