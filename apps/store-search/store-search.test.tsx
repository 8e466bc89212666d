import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, world } from '~/test/world';
import StoreSearch from './index';

const open = () => openScreen(StoreSearch, { storeId: 1101, queryString: ' 绿茶 ' });

test('a customer’s searches in a store are stored, the latest first', async () => {
  await logIn();
  open();
  await screen.findByText('暂无搜索记录');
  fireEvent.press(screen.getByLabelText('搜本店'));
  fireEvent.changeText(screen.getByLabelText('搜索商品'), '红茶 礼盒 ');
  fireEvent(screen.getByLabelText('搜索商品'), 'submitEditing');
  fireEvent.changeText(screen.getByLabelText('搜索商品'), '  ');
  fireEvent.press(screen.getByLabelText('搜本店'));
  // The searches drop the category that the list below may show.
  expect(world.opened).toMatchObject(
    ['绿茶', '红茶 礼盒', ''].map((queryString) => ({ queryString, storeCateId: null })),
  );
  screen.unmount();
  open();
  await screen.findByLabelText('绿茶');
  expect(screen.getAllByTestId(/^search-history/).map((word) => word.props.accessibilityLabel)).toEqual([
    '红茶 礼盒',
    '绿茶',
  ]);
  fireEvent.press(screen.getByLabelText('清空搜索历史'));
  expect(await screen.findByText('暂无搜索记录')).toBeTruthy();
});

test('a visitor’s search sends no request for a history', () => {
  open();
  fireEvent.press(screen.getByLabelText('搜本店'));
  expect(world.opened).toHaveLength(1);
  expect(asked()).toEqual([]);
});
