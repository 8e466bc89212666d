import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { msg } from '~/core/msg';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import StoreGoodsList from './index';

const TEA = 1101;

beforeEach(logIn);

type Question = Record<string, unknown>;
const questions = (): Question[] =>
  world.sandbox.calls
    .filter(({ url }) => /\/(sku|spu)List$/.test(url))
    .map(({ body }) => body as Question)
    .filter(({ pageNum }) => pageNum === 0);
const rows = () => screen.findAllByTestId(/^goods-list-jump/);

test('a search stays until it is replaced by another or an empty one', async () => {
  const { leave, comeBack } = openScreen(StoreGoodsList, { storeId: TEA, queryString: '绿茶' }, 'StoreGoodsList');
  await rows();
  expect(questions()).toMatchObject([{ storeId: TEA, keywords: '绿茶', storeCateIds: null, sortFlag: null }]);
  leave();
  await comeBack();
  expect(questions()).toHaveLength(1);
  act(() => msg.emit('router: setParams', { queryString: '', storeCateId: 7, cateName: '茗茶' }));
  leave();
  await comeBack();
  await waitFor(() => expect(questions()).toHaveLength(2));
  expect(questions()[1]).toMatchObject({ keywords: '', storeCateIds: [7], sortFlag: 0 });
});

test('goods are listed even if the mall’s settings for lists fail to load', async () => {
  world.sandbox.fail('/config/goodsDisplayDefault', 'no connection');
  openScreen(StoreGoodsList, { storeId: TEA }, 'StoreGoodsList');
  expect(await rows()).not.toHaveLength(0);
  expect(screen.queryByLabelText('筛选')).toBeNull();
  fireEvent.press(screen.getByLabelText('价格'));
  await waitFor(() => expect(questions()[1]).toMatchObject({ sortFlag: 3 }));
});
