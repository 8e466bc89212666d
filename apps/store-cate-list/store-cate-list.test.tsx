import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { emitted, pass, world } from '~/test/world';
import StoreCateList from './index';
import { branchesOf } from './tree';

const open = (storeId = 1101) => openScreen(StoreCateList, { storeId });

test('two levels of categories are shown, whether their ids are numbers or texts', () => {
  const of = (storeCateId: string | number, cateParentId: string | number) => ({ storeCateId, cateParentId });
  const shown = branchesOf([of(1, 0), of(2, '0'), of(11, '1'), of(111, 11), of('3', 0), of(31, 3)]);
  expect(shown.map(({ storeCateId, children }) => [storeCateId, children.map((one) => one.storeCateId)])).toEqual([
    [1, [11]],
    ['3', [31]],
  ]);
});

test('a category and the button for all goods end an earlier search', async () => {
  open();
  fireEvent.press(await screen.findByLabelText('绿茶'));
  fireEvent.press(screen.getByLabelText('全部商品'));
  expect(world.opened).toMatchObject([
    { routeName: 'StoreGoodsList', cateName: '绿茶', queryString: '' },
    { routeName: 'StoreGoodsList', storeCateId: null, queryString: '' },
  ]);
});

test.each([
  ['no connection', [], []],
  [{ code: 'K000015', message: '登录已失效' }, [], []],
  [{ code: 'K010110' }, ['店铺已过期'], []],
  [{ code: 'K010112', message: '店铺不存在' }, [], [true]],
] as const)('a store that answers %j is reported only as what it is', async (fault, tips, closed) => {
  world.sandbox.fail('/store/unLogin/storeInfo', fault);
  open();
  await pass(50);
  expect(world.tips.filter((tip) => tip.includes('店铺'))).toEqual(tips);
  expect(emitted('store-close:visible')).toEqual(closed);
  expect(screen.queryByLabelText('绿茶')).toBeNull();
});
