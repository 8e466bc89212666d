import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import EvaluateCenter from './index';

beforeEach(logIn);

test('each tab opens its own kind of review, also when the numbers fail to load', async () => {
  const tid = String(world.sandbox.control('place an order'));
  for (const step of ['pay', 'ship', 'receive']) world.sandbox.control(`${step} an order`, { tid });
  world.sandbox.fail('/goodsTobeEvaluate/getGoodsTobeEvaluateNum', 'no connection');
  openScreen(EvaluateCenter, {}, 'EvaluateCenter');
  fireEvent.press(await screen.findByText('评价'));
  fireEvent.press(screen.getByLabelText('待评店铺'));
  fireEvent.press(await screen.findByText('评分'));
  fireEvent.press(screen.getByLabelText('已评价'));
  await screen.findByText('您还没有写过评价');
  expect(world.opened).toMatchObject([
    { routeName: 'EvaluateSubmit', queryType: 0, goodInfo: { skuId: known.promotions, tid } },
    { routeName: 'EvaluateSubmit', queryType: 1, goodInfo: { tid } },
  ]);
  await waitFor(() => expect(screen.queryAllByText('1')).toHaveLength(1));
});
